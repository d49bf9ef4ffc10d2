import { defineModel, f } from '../defineModel';
import { list, records, varInt } from '../fields';

/** The jade pendant and the merits of the day. */
export const OfficialModel = defineModel('OfficialModel', 56, {
  requests: {
    // Takes a merit box.
    2: [f('rewardId', varInt)],
    // Finishes a task at once.
    5: [f('taskId', varInt)],
    7: [],
    // Raises the pendant.
    8: [],
  },
  replies: {
    1: {
      dailyPoint: varInt,
      dailyTaskInfoList: records({ id: varInt, hasDrawCount: varInt }),
      dailyRewardDrawList: list(varInt),
    },
    3: { rewardDrawList: list(varInt) },
    9: varInt,
  },
});
