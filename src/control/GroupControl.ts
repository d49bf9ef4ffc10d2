/*
 * Routes five GroupModel messages to the `group` store, with one update method for each message
 * number.
 */
import { GroupModel } from '#net/models/GroupModel';
import { Control } from './Control';

/** The team. */
export class GroupControl extends Control {
  constructor() {
    super();
    this.pass(GroupModel, 'group', {
      2: 'myTeamUpdate',
      5: 'applyUpdate',
      11: 'invitationUpdate',
      13: 'nearTeamUpdate',
      16: 'placeUpdate',
    });
  }
}
