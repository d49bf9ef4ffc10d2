import { FuxiModel } from '#net/models/FuxiModel';
import { gd } from '#registry';
import { Control } from './Control';

/** The Fuxi set. */
export class FuXiControl extends Control {
  constructor() {
    super();
    this.on(FuxiModel, {
      3: (levels) => gd.fuxiData.updateFuxiData(levels),
    });
  }
}
