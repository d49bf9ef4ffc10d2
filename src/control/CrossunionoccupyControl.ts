import { CrossunionoccupyModel } from '#net/models/CrossunionoccupyModel';
import { Control } from './Control';

/** The capture of flags by guilds of several servers. */
export class CrossunionoccupyControl extends Control {
  constructor() {
    super();
    this.pass(CrossunionoccupyModel, 'crossunionoccupy', {
      2: 'updateCrossUnionOccupyInfo',
      4: 'updateAllNpcInfo',
      5: 'updateJiShaRankInfo',
    });
  }
}
