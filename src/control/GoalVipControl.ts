/*
 * Routes messages 2, 4 and 5 of FakevipModel to methods of the `goalVipData` store.
 */
import { FakevipModel } from '#net/models/FakevipModel';
import { Control } from './Control';

/** The artifact privilege. */
export class GoalVipControl extends Control {
  constructor() {
    super();
    this.pass(FakevipModel, 'goalVipData', { 2: 'updateData', 4: 'changeRewardState', 5: 'changeGoalInfo' });
  }
}
