import { defineModel } from '../defineModel';
import { long, nothing, records, string, varInt } from '../fields';

const spot = { npcId: varInt, rid: long, roleName: string, camp: varInt };

/** The stay-point battle. */
export const StayPointModel = defineModel('StayPointModel', 148, {
  requests: {},
  replies: {
    // The server millisecond at which the spot is taken; 2: the taking is broken off.
    1: varInt,
    2: nothing,
    3: records(spot),
    5: { state: varInt, leftCount: varInt, score: varInt },
    7: varInt,
    8: records(spot),
    // Kills that were rewarded, and kills made.
    10: varInt,
    11: varInt,
  },
});
