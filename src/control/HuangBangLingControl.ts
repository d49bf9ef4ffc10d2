/*
 * Routes message 4 of ImperialedictchallengeModel to `updateData` of the `huangbangling` store,
 * its single subscription.
 */
import { ImperialedictchallengeModel } from '#net/models/ImperialedictchallengeModel';
import { Control } from './Control';

/** Orders of the edict token. */
export class HuangBangLingControl extends Control {
  constructor() {
    super();
    this.pass(ImperialedictchallengeModel, 'huangbangling', { 4: 'updateData' });
  }
}
