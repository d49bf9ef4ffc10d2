import { defineModel } from '../defineModel';
import { boolean, varInt } from '../fields';

/** Play-time protection of minors. */
export const FcmModel = defineModel('FcmModel', 34, {
  requests: {},
  replies: {
    // Whether the player has proved who he is.
    1: boolean,
    // Seconds played today.
    3: varInt,
    // 0 while the protection is off.
    4: varInt,
    5: varInt,
    6: boolean,
  },
});
