import { defineModel, f } from '../defineModel';
import { long, string, varInt } from '../fields';

export const TradeAnswer = { YES: 1, NO: 2 } as const;
/** How far one of the two has come. */
export const TradeState = { OPEN: 0, LOCKED: 1, CONFIRMED: 2, GONE: 5 } as const;

export const TradeModel = defineModel('TradeModel', 15, {
  requests: {
    1: [f('uid', long)],
    // Answers an invitation.
    3: [f('answer', varInt), f('uid', long)],
    // Offers money.
    4: [f('itemId', varInt), f('count', varInt)],
    6: [f('state', varInt)],
  },
  replies: {
    // An invitation, which lasts until a server second.
    2: { uid: long, name: string, endTime: varInt },
    5: { uid: long, state: varInt },
    // The trade begins; 8: it is over, 1 when it was done.
    7: { uid: long, name: string },
    8: varInt,
  },
});
