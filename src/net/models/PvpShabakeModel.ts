import { defineModel } from '../defineModel';
import { list, long, records, string, varInt } from '../fields';

/** The war of guilds from several servers. */
export const PvpShabakeModel = defineModel('PvpShabakeModel', 149, {
  requests: { 10: [] },
  journeys: [10],
  replies: {
    // The match state, and the same with the panel open.
    3: varInt,
    6: varInt,
    // Rewards taken.
    8: list(varInt),
    9: { score: varInt, rank: varInt, endTime: varInt },
    11: records({ unionId: long, unionName: string, serverName: string, score: varInt }),
  },
});
