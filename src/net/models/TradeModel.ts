import { defineModel, f } from '../defineModel';
import { long, string, varInt } from '../fields';

export const TradeModel = defineModel('TradeModel', 15, {
  requests: {
    1: [f('uid', long)],
    // Answers an invitation: 1 agrees, 2 refuses.
    3: [f('answer', varInt), f('uid', long)],
    // Offers money.
    4: [f('itemId', varInt), f('count', varInt)],
    // 1 locks the own offer, 2 confirms, 5 leaves.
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
