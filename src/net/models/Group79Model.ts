import { defineModel } from '../defineModel';
import { ignored, list, long, nothing, records, string, varInt } from '../fields';

/** A map battle of two sides: ranking, scores, boss and buffs. */
export const Group79Model = defineModel('Group79Model', 79, {
  requests: {},
  replies: {
    2: varInt,
    // The enemies: role ids.
    3: list(long),
    4: records({ rank: varInt, name: string, score: varInt, self: varInt }),
    5: varInt,
    6: varInt,
    7: { rank: varInt, score: varInt },
    9: { groupOne: list(long), groupTwo: list(long) },
    // The server second at which the battle ends.
    10: varInt,
    // The own side.
    11: varInt,
    12: nothing,
    13: varInt,
    // Seconds until the boss returns, and the server millisecond of the next buff.
    14: { bossref: varInt, buffref: long },
    // Casts left of the battle skill.
    15: varInt,
    ...ignored(1),
  },
});
