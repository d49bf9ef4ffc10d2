import { defineModel, f } from '../defineModel';
import { nothing, records, varInt } from '../fields';

/** Spirit infusion by position. */
export const ZhulingModel = defineModel('ZhulingModel', 237, {
  requests: {
    1: [],
    3: [f('position', varInt)],
  },
  replies: {
    2: records({ type: varInt, level: varInt }),
    4: nothing,
  },
});
