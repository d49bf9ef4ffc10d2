import { defineModel, f } from '../defineModel';
import { long, optional, records, string, varInt } from '../fields';
import { keyValue } from '../records/pairs';

/** The camps that guilds choose, and their tasks. */
export const ZhenyingModel = defineModel('ZhenyingModel', 262, {
  requests: {
    1: [f('type', varInt), f('confirmed', varInt)],
    3: [],
    5: [f('value', varInt)],
    7: [],
    8: [f('cfgId', varInt)],
    9: [f('cfgId', varInt)],
    11: [],
    13: [],
  },
  replies: {
    2: { type: varInt, lastExit: long },
    4: {
      jingYun: varInt,
      jingYunCount: varInt,
      shenFeng: varInt,
      shenFengCount: varInt,
      buffer: varInt,
    },
    6: optional({
      type: varInt,
      shiLiTotal: varInt,
      zYShiLiBean: records({
        unionId: long,
        unionName: string,
        leaderId: long,
        leaderName: string,
        memCount: varInt,
        zhenYing: varInt,
        shiLi: varInt,
        sid: varInt,
      }),
    }),
    10: { cfgId: varInt, state: varInt },
    12: { ctCount: varInt, bzCount: varInt },
    14: records(keyValue),
  },
});
