import { LonghunModel } from '#net/models/LonghunModel';
import { gd } from '#registry';
import { Control } from './Control';

/** The dragon outfit. */
export class LongZhuangControl extends Control {
  constructor() {
    super();
    this.on(LonghunModel, {
      4: (result) => gd.longzhuangdata.updateLongHunInfo(result),
      5: (suit) => gd.longzhuangdata.updateSuitLv(suit),
    });
  }
}
