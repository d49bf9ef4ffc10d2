import { defineModel } from '../defineModel';
import { long, string, varInt } from '../fields';

/** The treasure that is fought for on a map. */
export const LandTreasureModel = defineModel('LandTreasureModel', 35, {
  requests: {},
  replies: {
    1: { ownerId: long, ownerName: string },
    // Points.
    2: varInt,
    4: varInt,
    // The reward taken before, and one taken now.
    5: varInt,
    7: varInt,
  },
});
