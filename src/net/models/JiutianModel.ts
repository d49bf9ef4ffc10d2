import { defineModel, f } from '../defineModel';
import { list, long, records, string, varInt } from '../fields';

/** The nine-heavens floors. */
export const JiutianModel = defineModel('JiutianModel', 250, {
  requests: {
    1: [f('entryId', varInt)],
    2: [f('rewardId', varInt)],
    3: [],
    4: [f('roleId', long)],
  },
  journeys: [1],
  replies: {
    5: { jiFen: varInt, killCount: varInt, reward: list(varInt) },
    6: records({ ranking: varInt, uid: long, name: string, score: long }),
    7: varInt,
    8: records({ mcid: varInt, time: varInt, exit: varInt }),
  },
});
