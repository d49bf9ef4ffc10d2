/*
 * Routes four ShoujueModel messages to the `shouJue` store: 4 and 6 for locks, 8 and 9 for what is
 * equipped.
 */
import { ShoujueModel } from '#net/models/ShoujueModel';
import { Control } from './Control';

/** Mount talents. */
export class ShouJueControl extends Control {
  constructor() {
    super();
    this.pass(ShoujueModel, 'shouJue', {
      4: 'changeLock',
      6: 'updateLock',
      8: 'changeEquiped',
      9: 'updateEquiped',
    });
  }
}
