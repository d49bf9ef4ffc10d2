import { LineageModel } from '#net/models/LineageModel';
import { gd } from '#registry';
import { Control } from './Control';

/** The inheritances of the guild lineage. */
export class FourInheritControl extends Control {
  constructor() {
    super();
    this.on(LineageModel, {
      3: (levels) => gd.inherit.updateInheritInfo(levels),
    });
  }
}
