import { defineModel, f } from '../defineModel';
import { long, records, varInt } from '../fields';
import { keyValue } from '../records/pairs';

/** Alien fires and divine artefacts. */
export const StrangefireModel = defineModel('StrangefireModel', 271, {
  requests: {
    1: [f('itemId', long), f('value', varInt)],
    2: [f('itemId', long)],
    3: [f('recipeId', varInt), f('material1', varInt), f('material2', varInt)],
    5: [f('recipeId', varInt), f('fireItemId', varInt), f('targetItemId', varInt)],
    6: [],
  },
  replies: {
    4: { configId: varInt, rewardId: varInt },
    7: records(keyValue),
    8: { configId: varInt, rewardId: varInt },
    9: { equipId: long, gemId: varInt },
  },
});
