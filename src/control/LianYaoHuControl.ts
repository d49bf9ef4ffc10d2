import { LianyaohuModel } from '#net/models/LianyaohuModel';
import { gd } from '#registry';
import { Control } from './Control';

/** The demon-refining furnace. */
export class LianYaoHuControl extends Control {
  constructor() {
    super();
    this.on(LianyaohuModel, {
      2: (furnace) => gd.lianyaohuData.updateLianYaoHuData(furnace),
    });
  }
}
