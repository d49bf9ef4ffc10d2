/*
 * Routes messages 4 and 5 of LonghunModel to two methods of the `longzhuangdata` store.
 */
import { LonghunModel } from '#net/models/LonghunModel';
import { Control } from './Control';

/** The dragon outfit. */
export class LongZhuangControl extends Control {
  constructor() {
    super();
    this.pass(LonghunModel, 'longzhuangdata', { 4: 'updateLongHunInfo', 5: 'updateSuitLv' });
  }
}
