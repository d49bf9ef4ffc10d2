/*
 * Declares five requests and one reply under 231; reply 2 has a `cid` in each list entry and
 * another beside the list.
 */
import { defineModel, f } from '../defineModel';
import { records, varInt } from '../fields';

export const PrivilegeModel = defineModel('PrivilegeModel', 231, {
  requests: {
    1: [],
    3: [f('cid', varInt)],
    4: [f('value', varInt)],
    5: [f('value', varInt)],
    6: [],
  },
  replies: {
    2: {
      beanList: records({ cid: varInt, time: varInt, reward: varInt, firstReward: varInt }),
      cid: varInt,
    },
  },
});
