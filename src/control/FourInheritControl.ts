import { LineageModel } from '#net/models/LineageModel';
import { Control } from './Control';

/** The inheritances of the guild lineage. */
export class FourInheritControl extends Control {
  constructor() {
    super();
    this.pass(LineageModel, 'inherit', { 3: 'updateInheritInfo' });
  }
}
