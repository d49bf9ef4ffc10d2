import { defineModel, f } from '../defineModel';
import { list, long, records, string, varInt } from '../fields';

/** The third part of what `npcunionName` says of a flag. */
export const FlagState = { TAKING: 0, TAKEN: 1 } as const;

/** Cross-server flag capture between guilds. */
export const CrossunionoccupyModel = defineModel('CrossunionoccupyModel', 218, {
  requests: {
    1: [f('rewardId', varInt)],
    // `phase` is 1 when the capture starts, 0 when it is done.
    3: [f('npcId', string), f('unionId', long), f('phase', varInt)],
  },
  replies: {
    2: {
      unionBean: records({ unionName: string, score: varInt, rank: varInt, sid: varInt }),
      personBean: records({ roleName: string, score: varInt, rank: varInt, sid: varInt }),
      selfScore: varInt,
      selfUnionScore: varInt,
      hasReward: list(varInt),
    },
    4: { npcunionName: list(string), rid: long },
    5: {
      ranBeanList: records({ roleName: string, score: varInt, rank: varInt, rid: long }),
      count: varInt,
      rid: long,
    },
  },
});
