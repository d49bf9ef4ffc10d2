import { defineModel, f } from '../defineModel';
import { change, ignored, list, long, records, string, varInt } from '../fields';
import { itemCount, keyValue } from '../records/pairs';

const setting = { key: varInt, state: change, state1: change, value: varInt, value2: varInt };
/** `type`: 0 empty, 1 a skill, 2 an item. */
const shortcut = { index: varInt, type: varInt, param: varInt };
const text = { key: varInt, value: string };
const monthCard = { cardId: varInt, endTime: varInt };

/** The hero's own state and what the server keeps for him: settings, shortcuts, texts. */
export const RoleModel = defineModel('RoleModel', 8, {
  requests: {
    9: [f('costOption', varInt)],
    23: [f('key', varInt), f('state', change), f('state1', change), f('value', varInt), f('value2', varInt)],
    31: [f('index', varInt), f('type', varInt), f('param', varInt)],
    46: [],
    52: [f('career', varInt)],
    53: [],
    57: [f('key', varInt), f('value', varInt)],
    58: [],
    60: [],
    64: [],
    66: [f('slot', varInt), f('value', varInt)],
    68: [],
    69: [],
    71: [f('dropCfgId', varInt)],
    72: [],
    75: [],
    77: [f('key', varInt), f('value', varInt)],
    78: [],
    80: [],
    82: [f('key', varInt), f('value', string)],
    83: [],
    85: [],
    87: [f('key', varInt), f('value', string)],
    88: [],
    91: [f('bossCfgId', varInt), f('remind', varInt)],
    92: [],
    94: [],
    96: [],
  },
  replies: {
    // Who the hero is, once after he enters.
    1: {
      uid: long,
      roleName: string,
      sex: varInt,
      career: varInt,
      level: varInt,
      levelParam: varInt,
      exp: long,
      upgrade: long,
      vipLevel: varInt,
      sid: varInt,
      unionid: long,
      asuramid: string,
      roleCreateTime: varInt,
      punishmentNum: varInt,
      petOverTime: varInt,
    },
    // Attributes by id.
    2: { attributes: records(keyValue), power: varInt, totalPower: varInt },
    3: { curExp: long, upgrade: long },
    4: { level: varInt, levelParam: varInt },
    5: { vipLevel: varInt, vipExp: varInt },
    7: records(shortcut),
    // The rebirth config id.
    10: varInt,
    // A new name.
    11: string,
    12: { power: varInt, totalPower: varInt },
    // The VIP awards taken.
    13: list(varInt),
    22: records(setting),
    24: setting,
    // The sin value.
    25: varInt,
    // The own guild; zero for none.
    27: long,
    // The own alliance; "0_0" for none.
    29: string,
    33: shortcut,
    34: monthCard,
    // The supreme month card.
    36: monthCard,
    37: { career: varInt, sex: varInt },
    // Bosses killed, by monster id.
    39: records(keyValue),
    // The server second at which the automatic pet ends.
    40: varInt,
    54: { leftConvertCount: varInt, cdEndTime: varInt },
    // The transformation config id.
    65: varInt,
    // When trial cards end, by slot.
    67: records(keyValue),
    70: records({ configId: varInt, count: varInt, buyCount: varInt }),
    // The server second at which a hidden-map ticket ends, by its key.
    73: records(keyValue),
    // When the privilege of the training grounds ends, in server seconds; 0 without it.
    74: varInt,
    // What was done at each rebirth, by kind.
    76: records({ key: varInt, valueList: list(varInt) }),
    // Stored numbers, by key.
    79: records(keyValue),
    // The server second at which the stay on a map ends, by map id.
    81: records(keyValue),
    // Stored texts, and the extended ones.
    84: records(text),
    89: records(text),
    // Ingots won in fights today.
    86: varInt,
    // The reward of a welfare boss.
    90: records(itemCount),
    93: { fuLiGuiShuCount: varInt, beanList: records(itemCount), tips: list(varInt) },
    // The start gift: above 0 once it is taken.
    95: varInt,
    ...ignored(41, 42, 45, 47, 49, 50, 55, 59, 61, 62, 63),
  },
});
