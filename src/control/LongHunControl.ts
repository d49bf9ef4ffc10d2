import { LongHunUpModel } from '#net/models/LongHunUpModel';
import { gd } from '#registry';
import { Control } from './Control';

/** Dragon souls. */
export class LongHunControl extends Control {
  constructor() {
    super();
    this.on(LongHunUpModel, {
      1: (souls) => gd.longHunData.updateLongHunData(souls),
    });
  }
}
