/*
 * Declares recharge messages under 39, with requests and replies drawing on one set of numbers
 * that runs up to 21 and resumes at 101. Most replies carry lists of config or recharge ids with a
 * state, and some add counts. Replies 19 and 109 nest a further list of key and value pairs inside
 * each entry, so reward states there are reached through two levels.
 */
import { defineModel, f } from '../defineModel';
import { list, long, nothing, records, string, varInt } from '../fields';
import { keyValue } from '../records/pairs';

/**
 * Replies 6, 106 and 108 use this same object, so a field added here changes all three. The two
 * totals stand beside the list and apply to the reply as a whole, not to one entry of `infos`.
 */
const totals = {
  infos: records({ cfgId: varInt, sequence: varInt, state: varInt }),
  dayTotalRecharge: varInt,
  lifeTotalRecharge: varInt,
};

/** Recharge state and the rewards bound to it. Payment itself starts elsewhere. */
export const RechargeModel = defineModel('RechargeModel', 39, {
  requests: {
    1: [],
    5: [f('giftId', varInt)],
    20: [f('level', varInt), f('day', varInt)],
    101: [f('value', varInt)],
    104: [f('rechargeId', varInt)],
    105: [f('kind', varInt)],
    107: [f('giftId', varInt)],
  },
  replies: {
    2: list(varInt),
    4: records({ rechargeId: varInt, state: varInt }),
    6: totals,
    7: nothing,
    8: { cfgId: varInt, state: varInt, autoPopup: varInt },
    11: records({ cfgId: varInt, state: varInt, count: varInt }),
    13: { activityId: varInt, state: varInt },
    15: records({ cfgId: varInt, state: varInt, hasBuyTimes: varInt }),
    17: {
      actId: varInt,
      optionRechargeInfoList: records({
        cfgId: varInt,
        itemIndex1: varInt,
        itemIndex2: varInt,
        state: varInt,
        count: varInt,
      }),
    },
    19: {
      firstTime: varInt,
      recordNum: varInt,
      firstRechargeBean: records({ level: varInt, reachTime: varInt, rewardState: records(keyValue) }),
      newFirstRecBean: records({ rewardType: varInt, curPos: varInt }),
    },
    21: nothing,
    102: { order_no: string, product_id: varInt },
    103: { rechargeTimes: varInt, endTime: long, alreadyReward: list(varInt) },
    106: totals,
    108: totals,
    109: {
      openServerDay: varInt,
      bean: records({ rechargeId: varInt, count: varInt, rewardInfo: records(keyValue) }),
    },
  },
});
