import { defineModel, f } from '../defineModel';
import { records, varInt } from '../fields';

/** Inscriptions, inlaid in the slots of an equipment type. */
export const MingwenModel = defineModel('MingwenModel', 182, {
  requests: {
    1: [],
    3: [f('equipType', varInt), f('slot', varInt)],
    4: [f('equipType', varInt), f('slot', varInt), f('itemId', varInt)],
    5: [f('equipType', varInt), f('slot', varInt)],
  },
  replies: {
    2: records({ subType: varInt, index: varInt, id: varInt, unlock: varInt }),
  },
});
