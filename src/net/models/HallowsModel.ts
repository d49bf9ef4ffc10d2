import { defineModel, f } from '../defineModel';
import { list, long, records, varInt } from '../fields';
import { keyValue } from '../records/pairs';

/** Holy artifacts. */
export const HallowsModel = defineModel('HallowsModel', 269, {
  requests: {
    1: [],
    // `type` is 1 for the level, 2 for the star.
    3: [f('type', varInt), f('group', varInt)],
    5: [f('group', varInt), f('line', varInt), f('part', varInt)],
    7: [f('group', varInt), f('materials', list(long))],
  },
  replies: {
    2: records({
      group: varInt,
      cfgId: records(keyValue),
      shenZhu: records(keyValue),
      cuiLianExp: varInt,
      cuiLianId: varInt,
    }),
    4: { type: varInt, group: varInt, cfgId: varInt },
    6: { group: varInt, line: varInt, part: varInt, cfgId: varInt },
  },
});
