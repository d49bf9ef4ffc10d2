import { defineModel, f } from '../defineModel';
import { list, records, string, varInt } from '../fields';
import { itemCount } from '../records/pairs';

/** Offline idle rewards. */
export const GuajisystemModel = defineModel('GuajisystemModel', 260, {
  requests: {
    1: [],
    3: [f('double', varInt)],
    5: [],
  },
  replies: {
    2: {
      activited: varInt,
      offLineTime: varInt,
      rewardList: records(itemCount),
      taskRewards: records(itemCount),
      logs: records({ type: varInt, logTime: varInt, logLangId: varInt, logParams: list(string) }),
      rewardMultiple: varInt,
    },
    4: records(itemCount),
  },
});
