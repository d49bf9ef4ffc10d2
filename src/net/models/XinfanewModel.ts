import { defineModel, f } from '../defineModel';
import { records, varInt } from '../fields';

/** The second mental arts. */
export const XinfanewModel = defineModel('XinfanewModel', 290, {
  requests: {
    1: [],
    2: [f('type', varInt), f('group', varInt)],
  },
  replies: {
    3: records({ type: varInt, group: varInt, level: varInt }),
  },
});
