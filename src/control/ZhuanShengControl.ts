/*
 * Splits the replies of ZhuanshengModel: 2 goes to the zhuansheng data, 7 to gifts, and 8 is told
 * as notification 610 of zhuansheng.
 */
import { ZhuanshengModel } from '#net/models/ZhuanshengModel';
import { Control } from './Control';

/** Rebirth and the general gifts. */
export class ZhuanShengControl extends Control {
  constructor() {
    super();
    this.pass(ZhuanshengModel, 'zhuansheng', { 2: 'updateZhuanShengInfo' });
    this.pass(ZhuanshengModel, 'gifts', { 7: 'updateTongYongGiftInfo' });
    this.tell(ZhuanshengModel, 'zhuansheng', { 8: 610 });
  }
}
