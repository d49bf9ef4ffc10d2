import { CuitiModel } from '#net/models/CuitiModel';
import { gd } from '#registry';
import { Control } from './Control';

/** Body tempering. */
export class CuiTiControl extends Control {
  constructor() {
    super();
    this.on(CuitiModel, {
      2: (pills) => gd.cuitiData.updateDanyao(pills),
      7: (talents) => gd.cuitiData.updateTianfu(talents),
      8: (result) => gd.cuitiData.updateTianfuOne(result),
    });
  }
}
