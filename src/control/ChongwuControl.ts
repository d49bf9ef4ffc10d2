import { ChongwuModel } from '#net/models/ChongwuModel';
import { gd } from '#registry';
import { Control } from './Control';

/** The pet. */
export class ChongwuControl extends Control {
  constructor() {
    super();
    this.on(ChongwuModel, {
      1: (cfgId) => gd.chongWu.updateChongWu(cfgId),
    });
  }
}
