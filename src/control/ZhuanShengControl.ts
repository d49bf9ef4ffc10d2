import { ZhuanshengModel } from '#net/models/ZhuanshengModel';
import { gd } from '#registry';
import { Control } from './Control';

/** Rebirth and the general gifts. */
export class ZhuanShengControl extends Control {
  constructor() {
    super();
    this.on(ZhuanshengModel, {
      2: (info) => gd.zhuansheng.updateZhuanShengInfo(info),
      7: (gifts) => gd.zhuansheng.updateTongYongGiftInfo(gifts),
      8: (result) => gd.zhuansheng.sendNotif(610, result),
    });
  }
}
