import { defineModel, f } from '../defineModel';
import { boolean, ignored, list, long, nothing, record, records, string, varInt } from '../fields';
import { bullet, creature, drop, looks, mapEffect, move, npc, place, player } from '../records/scene';

const enter = { mid: varInt };
const ruin = { monsterId: varInt, mapId: varInt, reliveTime: varInt, ownerName: string };

/** The map and all that is on it. A reply about one entity names it by `lid` and carries what changed. */
export const MapModel = defineModel('MapModel', 67, {
  requests: {
    12: [],
    // 1 revives on the spot, 0 in town.
    25: [f('onTheSpot', varInt)],
    29: [f('attackMode', varInt)],
    31: [f('dropId', long)],
    35: [f('bossId', long)],
    41: [f('type', varInt), f('targetId', long)],
    46: [f('lid', long), f('count', varInt)],
    47: [],
    69: [f('dropIds', list(long))],
    79: [f('mapId', varInt)],
    85: [f('value', varInt)],
    87: [],
    88: [],
    92: [],
  },
  replies: {
    1: {
      players: records(player),
      monsters: records(creature),
      npcs: records(npc),
      pets: records(creature),
      beasts: records(creature),
      drops: records(drop),
      events: records(mapEffect),
      buffs: records(mapEffect),
    },
    2: player,
    3: creature,
    4: npc,
    5: mapEffect,
    6: creature,
    7: creature,
    8: long,
    // The hero has entered the map.
    9: place,
    10: enter,
    11: move,
    13: mapEffect,
    14: { ...place, hp: varInt },
    15: drop,
    16: { lid: long, ...looks },
    18: enter,
    // Who owns a monster's drops.
    22: { lid: long, ownerId: long, name: string },
    24: { lid: long, unionId: long, unionName: string },
    // The hero is dead: who did it, and the server second at which he revives by himself.
    26: { killerId: long, killerName: string, time: varInt, cost: varInt },
    27: { lid: long, ...looks },
    30: varInt,
    32: { lid: long, level: varInt, maxHp: varInt, maxInner: varInt },
    38: { lid: long, asuramName: string },
    // The escorted cart: 1 while it moves.
    39: varInt,
    40: { mapId: varInt, monsterId: varInt, killerName: string, time: varInt },
    // Gathering done: 2 for a searched corpse.
    42: varInt,
    43: { lid: long, typeStr: string, totalTime: varInt, limitTime: varInt },
    45: { mapId: varInt, x: varInt, y: varInt },
    // Server millisecond from which digging is possible again.
    48: long,
    49: { lid: long, chuanshuo: varInt },
    50: records(ruin),
    51: varInt,
    52: ruin,
    55: mapEffect,
    56: nothing,
    57: { skillId: varInt, level: varInt },
    58: { lid: long, sex: varInt },
    59: { lid: long, assistId: long, assistName: string },
    62: mapEffect,
    63: { lid: long, invisible: boolean },
    64: { state: varInt, endTime: varInt },
    65: varInt,
    66: { lid: long, count: varInt },
    68: { lid: long, punishmentNum: varInt },
    // Drops that fly to the hero.
    70: list(long),
    71: { lid: long, recoverLeftTime: varInt },
    72: { lid: long, isPicked: boolean },
    // Statues: who is shown on each.
    74: records({ mapNpcId: varInt, name: string }),
    75: { lid: long, foreverBuffer: list(varInt) },
    76: { lid: long, effectId: varInt },
    77: { lid: long, tequan: varInt },
    78: records({ monsterId: varInt, state: varInt }),
    // `monsterList`: monster id and count; `monsterTimeList`: monster id, state, x, y and time; joined by "#".
    80: { mapId: varInt, monsterList: list(string), monsterTimeList: list(string) },
    81: { lid: long, camp: varInt },
    82: { lid: long, weiWangLevel: varInt },
    83: { lid: long, fenghao: varInt },
    84: {
      monsterCfgId: varInt,
      rankBeanList: records({ rank: varInt, rid: long, playName: string, unionName: string, hurt: long }),
    },
    // Monsters for the map window: 1 adds, 2 removes them; the answer to a request replaces all earlier ones.
    86: {
      isRequest: boolean,
      action: varInt,
      monsters: records({ lid: long, cfgId: varInt, point: record({ x: varInt, y: varInt }) }),
    },
    89: { submitCount: varInt, endTime: varInt, shuiJingTime: varInt },
    90: { lid: long, model: varInt },
    91: { lid: long, kuangmai: varInt },
    93: { roleId: string, planGroup: varInt },
    94: records(drop),
    95: list(long),
    96: bullet,
    ...ignored(17, 19, 20, 21, 23, 28, 33, 34, 36, 37, 61, 73),
  },
});
