import { defineModel, f } from '../defineModel';
import { ignored, list, long, records, string, varInt } from '../fields';
import { itemCount } from '../records/pairs';

const challenges = { mapType: varInt, curNum: varInt, maxNum: varInt, leftTime: varInt };
const health = { mapId: varInt, hp: long, totalHp: long };
const summons = { roleId: long, roleName: string, mapId: varInt, x: varInt, y: varInt };

/** Field bosses and the maps that many play together. `mapId` is a row of `mapPlay`, `mapType` its kind. */
export const PlayModel = defineModel('PlayModel', 73, {
  requests: {
    3: [f('mapId', varInt)],
    9: [f('mapType', varInt)],
    14: [f('mapId', varInt), f('on', varInt)],
    // Leaves the map.
    24: [],
    27: [f('mapId', varInt), f('on', varInt)],
    // Buys an encouragement on the map.
    39: [],
    45: [f('bossType', varInt), f('remind', varInt)],
  },
  journeys: [3],
  replies: {
    1: { itemBean: records(itemCount) },
    4: varInt,
    5: varInt,
    7: varInt,
    8: varInt,
    // The bosses of a kind; `dieState`: 0 alive, 1 dead. Who owns each, and how many fight it.
    10: {
      ...challenges,
      bossList: records({
        ...health,
        dieState: varInt,
        reliveTime: varInt,
        ownerName: string,
        num: varInt,
        forgeryId: varInt,
      }),
    },
    13: records({ globalId: varInt, useNum: varInt }),
    15: records({ mapId: varInt, follow: varInt, auto: varInt }),
    // A boss is alive again; 19: one has died.
    16: varInt,
    18: { killerId: long, playerName: string, killName: string },
    19: varInt,
    21: challenges,
    // The guild calls; 38: the team calls.
    22: summons,
    25: health,
    28: { mapId: varInt, isDoubleChallenge: varInt },
    31: records({ rank: varInt, rid: long, roleName: string, hurt: long }),
    33: varInt,
    34: { mapId: varInt, monsterId: varInt },
    38: summons,
    // Inspiration: when it ends and how often it was bought.
    40: varInt,
    41: varInt,
    // Seconds left on the map.
    42: varInt,
    43: { mapId: varInt, timeStamp: varInt },
    // Boss kinds whose return is announced.
    46: list(varInt),
    47: varInt,
    ...ignored(12, 26, 29),
  },
});
