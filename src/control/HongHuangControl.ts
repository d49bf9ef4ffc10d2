import { HonghuangModel } from '#net/models/HonghuangModel';
import { Control } from './Control';

/** The primordial world. */
export class HongHuangControl extends Control {
  constructor() {
    super();
    this.pass(HonghuangModel, 'honghuang', {
      1: 'updateCollectData',
      7: 'updateTiLiTime',
      9: 'setJueXingBossList',
      11: 'setTeHuiGiftData',
      15: 'updatePrivilegeInfo',
      18: 'updateXianLingMiJingMonsterData',
      20: 'updateXianLingMiJingData',
      22: 'updateXinMoValue',
      24: 'showHongHuangSaoDangResult',
    });
  }
}
