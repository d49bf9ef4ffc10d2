import { defineModel } from '../defineModel';
import { list, records, varInt } from '../fields';
import { keyValue } from '../records/pairs';

export const SigninModel = defineModel('SigninModel', 27, {
  requests: {},
  replies: {
    // The state of each day; 1 and 2 can be claimed.
    1: records(keyValue),
    4: varInt,
    6: { onlineTime: varInt, rewardList: list(varInt) },
    // Whether a phone is bound.
    9: varInt,
  },
});
