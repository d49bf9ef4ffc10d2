import { defineModel, f } from '../defineModel';
import { list, varInt } from '../fields';

/** The two climbing towers and the formation secret land. */
export const TongtianroadModel = defineModel('TongtianroadModel', 235, {
  requests: {
    1: [f('type', varInt)],
    2: [f('type', varInt)],
    3: [f('type', varInt)],
    6: [f('rebateId', varInt)],
    7: [],
    9: [],
    10: [f('levelId', varInt)],
    12: [f('rewardId', varInt)],
  },
  journeys: [2, 9],
  replies: {
    4: { type: varInt, configId: varInt, receive: varInt, rewardList: list(varInt) },
    5: { type: varInt, configId: varInt, success: varInt },
    8: { configId: varInt, dailyRewardList: list(varInt), rewardList: list(varInt) },
    11: { configId: varInt, success: varInt },
  },
});
