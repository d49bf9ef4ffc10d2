import { defineModel, f } from '../defineModel';
import { list, nothing, varInt } from '../fields';

/** The money tree. */
export const YaoqianshuModel = defineModel('YaoqianshuModel', 254, {
  requests: {
    1: [],
    3: [],
    4: [f('value1', varInt), f('value2', varInt)],
  },
  replies: {
    2: {
      totalCount: varInt,
      totalFreeCount: varInt,
      usedCount: varInt,
      usedFreeCount: varInt,
      endTime: varInt,
      level: varInt,
      point: varInt,
      reward1: list(varInt),
      reward2: list(varInt),
    },
    5: nothing,
  },
});
