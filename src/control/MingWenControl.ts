import { MingwenModel } from '#net/models/MingwenModel';
import { gd } from '#registry';
import { Control } from './Control';

/** Inscriptions. */
export class MingWenControl extends Control {
  constructor() {
    super();
    this.on(MingwenModel, {
      2: (slots) => gd.mingwenData.updateMingWenData(slots),
    });
  }
}
