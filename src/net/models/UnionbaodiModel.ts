import { defineModel } from '../defineModel';
import { list, varInt } from '../fields';

/** The guild's treasure land and its wheel. */
export const UnionbaodiModel = defineModel('UnionbaodiModel', 264, {
  requests: { 1: [], 2: [], 3: [], 7: [] },
  journeys: [2],
  replies: {
    4: {
      totalCount: varInt,
      usedCount: varInt,
      todayCount: varInt,
      myCount: varInt,
      openTime: varInt,
      bossIdx: varInt,
    },
    5: { totalCount: varInt, monsterIdx: varInt },
    6: {
      totalTurnCount: varInt,
      freeTurnCount: varInt,
      turnedCount: varInt,
      rewardItems: list(varInt),
      rewardedList: list(varInt),
    },
    8: varInt,
  },
});
