/*
 * Routes messages 2 and 4 of InsureequipModel to two methods of the `insure` store.
 */
import { InsureequipModel } from '#net/models/InsureequipModel';
import { Control } from './Control';

/** The insurance of equipment. */
export class InsureControl extends Control {
  constructor() {
    super();
    this.pass(InsureequipModel, 'insure', { 2: 'setInsureInfo', 4: 'changeInsure' });
  }
}
