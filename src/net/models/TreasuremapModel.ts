import { defineModel, f } from '../defineModel';
import { list, long, records, string, varInt } from '../fields';
import { itemCount } from '../records/pairs';

/** Treasure maps, their store and their NPC. */
export const TreasuremapModel = defineModel('TreasuremapModel', 106, {
  requests: {
    5: [f('storeId', varInt)],
    6: [],
  },
  replies: {
    2: { deliverId: varInt, x: varInt, y: varInt },
    3: records(itemCount),
    4: varInt,
    7: { randomCfgId: list(varInt), buyItem: list(varInt) },
    8: { rid: long, name: string, npcCfgId: varInt, npcId: long, mapCfgId: varInt, x: varInt, y: varInt },
  },
});
