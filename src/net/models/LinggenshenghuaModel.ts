import { defineModel, f } from '../defineModel';
import { list, long, records, varInt } from '../fields';

/** Destiny sublimation by position. */
export const LinggenshenghuaModel = defineModel('LinggenshenghuaModel', 236, {
  requests: {
    1: [],
    3: [f('itemIds', list(long)), f('position', varInt)],
  },
  replies: {
    2: { level: records({ type: varInt, level: varInt, exp: varInt }), useCount: varInt },
  },
});
