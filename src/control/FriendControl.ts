/*
 * Hands replies about lists, changes, removals and applications unchanged to the friend data.
 */
import { FriendModel } from '#net/models/FriendModel';
import { Control } from './Control';

/** Friends, enemies and the blacklist. */
export class FriendControl extends Control {
  constructor() {
    super();
    this.pass(FriendModel, 'friend', {
      2: 'setLists',
      3: 'changeFriend',
      6: 'removeFriend',
      8: 'setApplyList',
    });
  }
}
