import { defineModel, f } from '../defineModel';
import { boolean, long, varInt } from '../fields';

/** Item operations that only tell their success. */
export const ShenwuModel = defineModel('ShenwuModel', 188, {
  requests: {
    1: [f('value', varInt)],
    3: [f('itemId', long), f('otherItemId', long)],
    5: [f('itemId', long)],
    7: [f('itemId', long)],
  },
  replies: {
    2: boolean,
    4: boolean,
    6: boolean,
    8: boolean,
  },
});
