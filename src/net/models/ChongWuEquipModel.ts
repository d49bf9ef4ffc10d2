/*
 * Declares messages that name either a position or a piece: request 1 sends `pos`, requests 3, 4
 * and 6 a `uniqueId`, and reply 8 pairs positions with pieces.
 */
import { defineModel, f } from '../defineModel';
import { boolean, long, optional, records, varInt } from '../fields';
import { keyValue } from '../records/pairs';

/**
 * Replies 5 and 8 both wrap it in `optional`, so a position can come without a piece.
 */
const petEquip = { uniqueId: long, configId: varInt, count: varInt, level: varInt, data: records(keyValue) };

/** Pet equipment. */
export const ChongWuEquipModel = defineModel('ChongWuEquipModel', 258, {
  requests: {
    1: [f('pos', varInt)],
    3: [f('uniqueId', long)],
    4: [f('uniqueId', long)],
    6: [f('uniqueId', long)],
    7: [],
  },
  replies: {
    2: { success: boolean, pos: records({ pos: varInt, cfgId: varInt }) },
    5: optional(petEquip),
    8: records({ pos: varInt, equipItem: optional(petEquip) }),
  },
});
