import { defineModel, f } from '../defineModel';
import { boolean, list, long, optional, records, varInt } from '../fields';
import { talent } from '../records/items';
import { keyValue } from '../records/pairs';

/** Mount talents, worn in lattices. */
export const ShoujueModel = defineModel('ShoujueModel', 241, {
  requests: {
    1: [f('uniqueId', long), f('lattice', varInt)],
    // `state` is 1 to lock, 2 to unlock; `lockId` is the lattice + 1011.
    3: [f('state', varInt), f('lockId', varInt)],
    5: [],
    7: [f('uniqueId', long)],
  },
  replies: {
    2: varInt,
    4: { ret: varInt, locked: list(varInt), unlockKongWei: list(varInt) },
    6: { locked: list(varInt), totalCount: varInt, unlockKongWei: list(varInt) },
    8: { success: boolean, pos: varInt, info: optional(talent) },
    9: { equips: records(talent), latticeIndexMap: records(keyValue) },
  },
});
