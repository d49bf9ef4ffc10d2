/*
 * Splits the messages of one model, HonghuangModel, among three stores. Each message number
 * appears under one store only, so a new number needs to go into the call of the store that owns
 * its method.
 */
import { HonghuangModel } from '#net/models/HonghuangModel';
import { Control } from './Control';

/** The primordial world and its places. */
export class HongHuangControl extends Control {
  constructor() {
    super();
    this.pass(HonghuangModel, 'honghuang', {
      1: 'updateCollectData',
      7: 'updateTiLiTime',
      9: 'setJueXingBossList',
      11: 'setTeHuiGiftData',
      15: 'updatePrivilegeInfo',
      24: 'showHongHuangSaoDangResult',
    });
    this.pass(HonghuangModel, 'fairyRealms', {
      18: 'updateXianLingMiJingMonsterData',
      20: 'updateXianLingMiJingData',
    });
    this.pass(HonghuangModel, 'generalHalls', { 22: 'updateXinMoValue' });
  }
}
