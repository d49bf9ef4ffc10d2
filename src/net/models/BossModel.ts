import { defineModel } from '../defineModel';
import { long, optional, records, string, varInt } from '../fields';

const drops = { group: varInt, count: varInt };

export const BossModel = defineModel('BossModel', 30, {
  requests: {
    // Buys one more ownership for the day.
    17: [],
  },
  replies: {
    2: {
      bossInfo: records({
        instanceId: varInt,
        type: varInt,
        surplusNum: varInt,
        freshTime: varInt,
        hp: long,
        num: varInt,
        ownerName: string,
        state: varInt,
        sweepCount: varInt,
        isSucceed: varInt,
      }),
      instanceInfo: optional({
        type: varInt,
        count: varInt,
        surplusNum: varInt,
        freshTime: varInt,
        freshBossTime: varInt,
      }),
    },
    // Drops taken by group: all, one; 5 and 6 the same for what was added to the allowance.
    3: records(drops),
    4: optional(drops),
    5: records(drops),
    6: optional(drops),
    15: { type: varInt, instanceId: varInt, params: varInt },
    16: { affiliationCount: varInt, bugAffiliationCount: varInt },
  },
});
