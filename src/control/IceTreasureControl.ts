/*
 * Routes messages 4 and 5 of IcetreasureModel to two methods of the `iceTreasure` store.
 */
import { IcetreasureModel } from '#net/models/IcetreasureModel';
import { Control } from './Control';

/** The ice palace. */
export class IceTreasureControl extends Control {
  constructor() {
    super();
    this.pass(IcetreasureModel, 'iceTreasure', { 4: 'updateInfo', 5: 'updateItemInfo' });
  }
}
