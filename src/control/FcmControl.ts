/*
 * Keeps the state of identity and play time for the protection of minors, and tells observers
 * through one shared notification.
 */
import { ButtonEvent } from '#logic/states';
import { FcmModel } from '#net/models/FcmModel';
import { GameEventCenter } from '#platform/services/GameEventCenter';
import { gd } from '#registry';
import { Control } from './Control';

/**
 * The button that asks for proof of identity.
 */
const IDENTITY_BUTTON = 9;
const CHANGED = 119;

/** The protection of minors. */
export class FcmControl extends Control {
  constructor() {
    super();
    this.pass(FcmModel, 'fcm', { 5: 'changeBindIdentityState' });
    this.on(FcmModel, {
      1: (proved) => {
        gd.fcm.statue = proved;
        gd.fcm.sendNotif(CHANGED);
        // The button goes once identity is proved and is added while it is not.
        GameEventCenter.Instance.dispatcher(proved ? ButtonEvent.Remove : ButtonEvent.Add, IDENTITY_BUTTON);
      },
      3: (seconds) => {
        gd.fcm.settime(seconds);
        gd.fcm.sendNotif(CHANGED);
      },
      4: (state) => {
        // Every state other than 0 counts as open.
        gd.fcm.fcmOpen = state !== 0;
        gd.fcm.sendNotif(CHANGED);
      },
      // Unlike the replies above, this one changes the field without a notification.
      6: (adult) => void (gd.fcm.isAdult = adult),
    });
  }
}
