import { defineModel, f } from '../defineModel';
import { ignored, list, long, nothing, records, string, varInt } from '../fields';
import { itemCount, keyValue } from '../records/pairs';

const bought = { count: varInt, hasBuyCount: varInt };

/** Instances: their run, their results and what each kind of them shows. `duplicateId` is a row of `duplicate`. */
export const DuplicateModel = defineModel('DuplicateModel', 71, {
  requests: {
    2: [f('duplicateId', varInt)],
    // Leaves the instance.
    3: [],
    63: [],
    68: [],
    70: [f('type', varInt), f('value', varInt)],
    73: [f('type', varInt), f('value', varInt)],
    75: [],
    77: [],
    81: [f('npcLid', long), f('dupCfgId', varInt)],
  },
  journeys: [2, 81],
  replies: {
    1: {
      cfgId: varInt,
      instnceId: long,
      createTime: varInt,
      endTime: varInt,
      monsterCountInfo: records(keyValue),
    },
    5: nothing,
    // Monsters left of the player's own.
    7: records(keyValue),
    9: { duplicateId: varInt, success: varInt, rank: varInt, rewards: records(itemCount) },
    10: varInt,
    // The treasure book: its chests and which of them, from 0, are open.
    13: {
      bookItemid: varInt,
      bookDugIndexs: list(varInt),
      bookReward: records({ itemId: list(varInt), count: list(varInt) }),
    },
    14: { bookDugIndexs: list(varInt) },
    15: varInt,
    16: varInt,
    18: varInt,
    19: varInt,
    20: varInt,
    // The boss of the treasure instance: 1 once it is dead.
    21: varInt,
    23: { monsterCount: varInt, monsterTimes: varInt },
    26: varInt,
    28: { helpFriends: list(long), hp: varInt, maxHp: varInt, wave: varInt },
    // An instance that is offered.
    30: varInt,
    31: varInt,
    38: bought,
    39: bought,
    43: records({ duplicateId: varInt, count: varInt, reliveTime: varInt }),
    // Runs left by instance: one that has changed; 61 has them all.
    45: keyValue,
    46: {
      leftCount: varInt,
      dayBuyNum: varInt,
      bossList: records({ duplicateId: varInt, monsterId: varInt, state: varInt }),
    },
    51: {
      bean: records({ duplicateId: list(varInt), leftChallengeCount: varInt }),
      doubleList: list(varInt),
    },
    53: records(itemCount),
    56: { ownerId: long, ownerName: string, endTime: varInt },
    57: records({ rank: varInt, rid: long, roleName: string, score: varInt }),
    59: varInt,
    // The server second at which the fight starts.
    60: varInt,
    61: records(keyValue),
    64: { x: varInt, y: varInt },
    65: {
      wave: varInt,
      nextWaveTime: varInt,
      realMonsterState: varInt,
      buffOwner: long,
      skillOwner: long,
      ownerTime: varInt,
    },
    66: varInt,
    71: nothing,
    // Who holds the party spots: spot id and name, joined by "#".
    76: list(string),
    // Monsters killed in the training room, and what they gave: item id and count.
    79: varInt,
    80: records(keyValue),
    ...ignored(6, 11, 12, 32, 34, 36, 48, 50, 62, 67, 69, 72, 74, 78),
  },
});
