/*
 * Routes message 3 of ShengjieModel to `updateInfo` of the `shizhuangdunpaiup` store.
 */
import { ShengjieModel } from '#net/models/ShengjieModel';
import { Control } from './Control';

/** Steps of fashion and shield. */
export class ShiZhuangDuiPaiUpControl extends Control {
  constructor() {
    super();
    this.pass(ShengjieModel, 'shizhuangdunpaiup', { 3: 'updateInfo' });
  }
}
