import { ShenmoModel } from '#net/models/ShenmoModel';
import { gd } from '#registry';
import { Control } from './Control';

/** God-demon body tempering. */
export class ShenMoControl extends Control {
  constructor() {
    super();
    this.on(ShenmoModel, {
      2: (info) => gd.shenmo.setInfo(info),
      4: (step) => gd.shenmo.updateInfo(step),
    });
  }
}
