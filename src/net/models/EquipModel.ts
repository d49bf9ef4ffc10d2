import { defineModel, f } from '../defineModel';
import { boolean, ignored, list, long, nothing, optional, records, varInt } from '../fields';
import { wornItem } from '../records/items';
import { keyValue, levelOfSlot } from '../records/pairs';

const equipChange = { equipIndex: varInt, changeEquip: optional(wornItem) };
/** A piece of the player: where it is (0 worn, 1 in the bag) and, when worn, its slot. */
const piece = [f('lid', long), f('source', varInt), f('index', varInt)] as const;
const twoPieces = [
  f('lid1', long),
  f('source1', varInt),
  f('index1', varInt),
  f('lid2', long),
  f('source2', varInt),
  f('index2', varInt),
] as const;

export const EquipModel = defineModel('EquipModel', 13, {
  requests: {
    // Takes a piece off; 17 wears one.
    3: [f('type', varInt), f('roleId', long), f('index', varInt)],
    16: [f('lid', long), f('index', varInt)],
    17: [f('type', varInt), f('roleId', long), f('index', varInt), f('lid', long)],
    39: [f('lid', long)],
    42: [f('index', varInt), f('itemId', varInt)],
    44: piece,
    45: [...piece, f('lines', list(varInt)), f('locked', list(varInt)), f('option', varInt)],
    49: [f('index', varInt), f('protect', boolean), f('auto', boolean)],
    52: [f('index', varInt), f('type', varInt), f('materials', list(varInt))],
    53: [f('index', varInt)],
    55: [f('index', varInt)],
    57: [f('index', varInt), f('type', varInt)],
    58: [],
    61: [f('index', varInt), f('type', varInt)],
    63: [],
    64: [f('index', varInt)],
    66: twoPieces,
    68: twoPieces,
    // Sets a god stone into a piece; 74 takes it out.
    72: [...piece, f('stoneItemId', long)],
    74: piece,
    75: [f('subType', varInt)],
    77: [],
    78: [f('index', long)],
    // Fuses strange fire into a piece; 80 takes it out.
    79: [f('lid', long), f('itemId', varInt), f('source', varInt), f('index', varInt)],
    80: piece,
    82: [],
  },
  replies: {
    1: { equipList: records(wornItem), fightPower: varInt },
    5: { equipChange: records(equipChange), fightPower: varInt },
    // A piece to be shown in a tooltip.
    15: { itemId: varInt },
    // A relic set that is active.
    19: varInt,
    // The god-mystic set: a change, all of it.
    23: equipChange,
    24: records(wornItem),
    // New stars; `type`: 0 worn, else in the bag.
    26: { type: varInt, itemStarBean: optional({ lid: long, level: varInt, lockStar: varInt }) },
    28: { success: boolean, lid: long },
    // What the worn healing stone still holds.
    30: { lid: long, hp: varInt, mp: varInt },
    // Refining: `index` is 0 for a piece in the bag.
    32: { index: varInt, lid: long, level: varInt },
    // The artifact set: a change, all of it.
    37: equipChange,
    38: records(wornItem),
    // The soul of a piece; `type`: 0 worn, else in the bag.
    43: { type: varInt, lid: long, gemId: varInt },
    46: {
      type: varInt,
      lid: long,
      identifyBean: records({ index: varInt, attributeType: varInt, attributeValue: long }),
    },
    48: nothing,
    // Strengthening: one slot, all of them.
    50: levelOfSlot,
    51: records(levelOfSlot),
    56: records(levelOfSlot),
    // A god stone: `play` is 1 when it was set and 0 when it was taken out.
    73: { play: varInt, seccuss: varInt },
    // Tempering of the special rings.
    76: records({ subType: varInt, level: varInt, rate: varInt, result: varInt }),
    81: { success: boolean },
    // Strange fire: the item id by slot.
    83: records(keyValue),
    ...ignored(20, 21, 22, 29, 34, 36, 40, 41, 54, 59, 60, 62, 70),
  },
});
