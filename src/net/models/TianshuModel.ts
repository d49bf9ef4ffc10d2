import { defineModel, f } from '../defineModel';
import { list, long, records, varInt } from '../fields';

/** A levelled book; the client only knows its messages. */
export const TianshuModel = defineModel('TianshuModel', 205, {
  requests: {
    1: [],
    2: [f('itemIds', list(long))],
    3: [],
  },
  replies: {
    4: {
      level: varInt,
      reward: records({ itemId: varInt, itemCount: varInt }),
      extraReward: records({ itemId: varInt, itemCount: varInt }),
    },
    5: { level: varInt, type: varInt, exp: long },
  },
});
