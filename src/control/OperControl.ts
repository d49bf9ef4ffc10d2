/*
 * Routes most PlatformgiftModel messages to the `operData` store and handles 3 and 9 itself.
 * Messages 1 and 10 share `getOperRewardInfo`, so a change to that method affects both.
 */
import { ButtonEvent } from '#logic/states';
import { PlatformgiftModel } from '#net/models/PlatformgiftModel';
import { GameEventCenter } from '#platform/services/GameEventCenter';
import { gd } from '#registry';
import { Control } from './Control';

const PLATFORM_BUTTON = 10020;

/** Privileges and gifts of the platform that the player came from. */
export class OperControl extends Control {
  constructor() {
    super();
    this.pass(PlatformgiftModel, 'operData', {
      1: 'getOperRewardInfo',
      4: 'getOperLv',
      6: 'getOperOnlineTime',
      8: 'getOperBuff',
      10: 'getOperRewardInfo',
      14: 'getCrazyReward',
      17: 'setPlatformGift',
    });
    this.on(PlatformgiftModel, {
      // Changes no store: it only asks for a refresh of the button with this id.
      3: () => GameEventCenter.Instance.dispatcher(ButtonEvent.Refresh, PLATFORM_BUTTON),
      // Copies three payload fields to store fields with other names, and sends no notification
      // from here.
      9: ({ level, extra, normalLevel }) =>
        void Object.assign(gd.operData, {
          operLv: level,
          operVipExtra: extra,
          operNormalLv: normalLevel,
        }),
    });
  }
}
