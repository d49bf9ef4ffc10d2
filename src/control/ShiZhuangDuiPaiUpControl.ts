import { ShengjieModel } from '#net/models/ShengjieModel';
import { gd } from '#registry';
import { Control } from './Control';

/** Steps of fashion and shield. */
export class ShiZhuangDuiPaiUpControl extends Control {
  constructor() {
    super();
    this.on(ShengjieModel, {
      3: (steps) => gd.shizhuangdunpaiup.updateInfo(steps),
    });
  }
}
