import { ShenweitupoModel } from '#net/models/ShenweitupoModel';
import { gd } from '#registry';
import { Control } from './Control';

/** Divine might. */
export class ShenWeiControl extends Control {
  constructor() {
    super();
    this.on(ShenweitupoModel, {
      1: (might) => {
        gd.shenwei.updateData(might);
        gd.shenwei.sendNotif(642, might);
      },
    });
  }
}
