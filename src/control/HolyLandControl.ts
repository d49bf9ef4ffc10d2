/*
 * Routes messages 1 and 6 to the `bossMaps` store and follows both with a check of the holy land
 * hint.
 */
import { HolyLandModel } from '#net/models/HolyLandModel';
import { Control } from './Control';

/** The holy lands. */
export class HolyLandControl extends Control {
  constructor() {
    super();
    this.pass(HolyLandModel, 'bossMaps', { 1: 'setHolyLandInfo', 6: 'updateHolyLandList' });
    this.after(HolyLandModel, [1, 6], ({ rewardDots }) => rewardDots.checkHolyLandHint());
  }
}
