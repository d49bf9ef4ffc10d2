import { defineModel, f } from '../defineModel';
import { list, varInt } from '../fields';

/** Sect skills. */
export const SectskillModel = defineModel('SectskillModel', 246, {
  requests: {
    1: [],
    3: [f('group', varInt)],
  },
  replies: {
    2: list(varInt),
  },
});
