/*
 * Routes message 2 of LianyaohuModel to `updateLianYaoHuData` of the `lianyaohuData` store.
 */
import { LianyaohuModel } from '#net/models/LianyaohuModel';
import { Control } from './Control';

/** The demon-refining furnace. */
export class LianYaoHuControl extends Control {
  constructor() {
    super();
    this.pass(LianyaohuModel, 'lianyaohuData', { 2: 'updateLianYaoHuData' });
  }
}
