/*
 * Routes message 11 of ShenbingModel to `SetXinTequan` of the `shenbing` store.
 */
import { ShenbingModel } from '#net/models/ShenbingModel';
import { Control } from './Control';

/** The berserk privilege. */
export class ShenBingControl extends Control {
  constructor() {
    super();
    this.pass(ShenbingModel, 'shenbing', { 11: 'SetXinTequan' });
  }
}
