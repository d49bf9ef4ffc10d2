/*
 * Saves messages 2, 4 and 6 in the `shengqi` store and pairs each with its own notification, 754
 * to 756.
 */
import { HallowsModel } from '#net/models/HallowsModel';
import { Control } from './Control';

/** The holy artifacts. */
export class ShengQiControl extends Control {
  constructor() {
    super();
    this.pass(HallowsModel, 'shengqi', { 2: 'saveInfo', 4: 'saveLevelInfo', 6: 'saveShenZhuInfo' });
    this.tell(HallowsModel, 'shengqi', { 2: 754, 4: 755, 6: 756 });
  }
}
