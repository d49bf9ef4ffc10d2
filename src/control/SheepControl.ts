/*
 * Routes message 5 to the `sheep` store and turns messages 3 and 4 into notifications 825 and 826.
 */
import { YanglegeyangModel } from '#net/models/YanglegeyangModel';
import { Control } from './Control';

/** The tile-matching game. */
export class SheepControl extends Control {
  constructor() {
    super();
    this.pass(YanglegeyangModel, 'sheep', { 5: 'updateReward' });
    this.tell(YanglegeyangModel, 'sheep', { 3: 825, 4: 826 });
  }
}
