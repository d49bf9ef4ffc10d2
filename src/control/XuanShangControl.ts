/*
 * Hands six replies of XuanshangModel, among them those on monster numbers, monster times and
 * bosses, to the one data object xuanShang.
 */
import { XuanshangModel } from '#net/models/XuanshangModel';
import { Control } from './Control';

/** Bounties, and how many bosses live where. */
export class XuanShangControl extends Control {
  constructor() {
    super();
    this.pass(XuanshangModel, 'xuanShang', {
      1: 'setXuanShangData',
      4: 'setMapMonsterNumber',
      5: 'setMapMonsterTime',
      7: 'setAllCsNumData',
      9: 'updateshoulingtop',
      12: 'setType4BossData',
    });
  }
}
