import { defineModel, f } from '../defineModel';
import { list, records, varInt } from '../fields';
import { itemCount } from '../records/pairs';

/** The lucky roulette. */
export const MingyunzhilunModel = defineModel('MingyunzhilunModel', 263, {
  requests: {
    2: [f('activityId', varInt), f('spins', varInt)],
    4: [f('rewardId', varInt)],
  },
  replies: {
    1: { totalCount: varInt, usedCount: varInt, rewardList: list(varInt) },
    3: records(itemCount),
  },
});
