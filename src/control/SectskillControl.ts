import { SectskillModel } from '#net/models/SectskillModel';
import { gd } from '#registry';
import { Control } from './Control';

/** Sect skills. */
export class SectskillControl extends Control {
  constructor() {
    super();
    this.on(SectskillModel, {
      2: (ids) => gd.sectSkill.updateData(ids),
    });
  }
}
