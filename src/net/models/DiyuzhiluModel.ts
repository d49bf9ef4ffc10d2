/*
 * Declares the event's messages: reply 4 carries one score with its kill count and rewards, reply
 * 6 both rankings.
 */
import { defineModel, f } from '../defineModel';
import { list, long, records, string, varInt } from '../fields';

/**
 * Row of both rankings; `score` is a long here, while `jiFen` in reply 4 is a varInt.
 */
const rankRow = { ranking: varInt, uid: long, name: string, score: long };

/** The kill event with score and kill rankings. */
export const DiyuzhiluModel = defineModel('DiyuzhiluModel', 252, {
  requests: {
    1: [],
    2: [f('rewardId', varInt)],
    3: [],
    5: [f('roleId', long)],
  },
  journeys: [1],
  replies: {
    4: { jiFen: varInt, killCount: varInt, reward: list(varInt) },
    6: { jiFenRank: records(rankRow), killRank: records(rankRow) },
  },
});
