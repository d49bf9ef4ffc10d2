/*
 * Hands six replies of ZhenyingModel, from the choice of a camp to the camp's gifts, to the one
 * data object zhenying.
 */
import { ZhenyingModel } from '#net/models/ZhenyingModel';
import { Control } from './Control';

/** The camps that guilds choose. */
export class ZhenYingControl extends Control {
  constructor() {
    super();
    this.pass(ZhenyingModel, 'zhenying', {
      2: 'updateChooseZhenYing',
      4: 'updateZYShiLiInfo',
      6: 'updateZYShiLiDetailInfo',
      10: 'updateBanZhuanInfo',
      12: 'updateBanZhuanTimeInfo',
      14: 'updateZhenYingGiftInfo',
    });
  }
}
