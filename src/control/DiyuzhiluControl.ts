/*
 * Brings the replies of two models together in one data object: two from the road to hell, one
 * from the forbidden land.
 */
import { DiyuzhiluModel } from '#net/models/DiyuzhiluModel';
import { WudichengjindiModel } from '#net/models/WudichengjindiModel';
import { Control } from './Control';

/** The road to hell and the forbidden land. */
export class DiyuzhiluControl extends Control {
  constructor() {
    super();
    this.pass(DiyuzhiluModel, 'diyuzhilu', { 4: 'updateDiyuzhiluInfo', 6: 'updateDiyuzhiluRankInfo' });
    this.pass(WudichengjindiModel, 'diyuzhilu', { 2: 'updateWudichengjindiInfo' });
  }
}
