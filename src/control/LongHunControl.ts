/*
 * Routes message 1 of LongHunUpModel to `updateLongHunData` of the `longHunData` store.
 */
import { LongHunUpModel } from '#net/models/LongHunUpModel';
import { Control } from './Control';

/** Dragon souls. */
export class LongHunControl extends Control {
  constructor() {
    super();
    this.pass(LongHunUpModel, 'longHunData', { 1: 'updateLongHunData' });
  }
}
