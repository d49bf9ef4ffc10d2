import { defineModel, f } from '../defineModel';
import { records, varInt } from '../fields';

/** The four inheritances of the guild lineage. */
export const LineageModel = defineModel('LineageModel', 238, {
  requests: {
    1: [f('type', varInt)],
    2: [],
  },
  replies: {
    3: { lineageUnionId: varInt, lineageRoleBeanList: records({ type: varInt, level: varInt }) },
  },
});
