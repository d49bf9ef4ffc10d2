/*
 * Routes messages 2 and 4 of ShenmoModel to two methods of the `shenmo` store.
 */
import { ShenmoModel } from '#net/models/ShenmoModel';
import { Control } from './Control';

/** God-demon body tempering. */
export class ShenMoControl extends Control {
  constructor() {
    super();
    this.pass(ShenmoModel, 'shenmo', { 2: 'setInfo', 4: 'updateInfo' });
  }
}
