/*
 * Routes messages 3 and 5 of LinggenxilianModel to the `upgrades` store, which StrangeFireControl
 * feeds too.
 */
import { LinggenxilianModel } from '#net/models/LinggenxilianModel';
import { Control } from './Control';

/** The washing of spirit roots. */
export class LingGenXiLianControl extends Control {
  constructor() {
    super();
    this.pass(LinggenxilianModel, 'upgrades', { 3: 'updateLinggen', 5: 'updateAllLingegen' });
  }
}
