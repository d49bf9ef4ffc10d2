import { defineModel, f } from '../defineModel';
import { list, long, records, varInt } from '../fields';

/** General souls. */
export const JianghunModel = defineModel('JianghunModel', 279, {
  requests: {
    1: [],
    3: [f('type', varInt)],
    4: [f('type', varInt), f('materials', list(long))],
  },
  replies: {
    2: records({ type: varInt, level: varInt, cuiLianExp: varInt, cuiLianLevel: varInt }),
  },
});
