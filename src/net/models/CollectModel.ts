import { defineModel, f } from '../defineModel';
import { list, records, varInt } from '../fields';

/** Outfit-set collection. */
export const CollectModel = defineModel('CollectModel', 270, {
  requests: {
    1: [],
    3: [f('rewardId', varInt)],
    4: [f('suitId', varInt)],
  },
  replies: {
    2: {
      hallowsInfo: records({ type: varInt, subType: list(varInt) }),
      reward: list(varInt),
      attr: list(varInt),
    },
  },
});
