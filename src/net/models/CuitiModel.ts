import { defineModel, f } from '../defineModel';
import { records, varInt } from '../fields';

/** Body tempering: pills, talents and title rank. */
export const CuitiModel = defineModel('CuitiModel', 232, {
  requests: {
    1: [f('pills', records({ type: varInt, count: varInt }))],
    3: [],
    4: [],
    5: [],
    6: [f('line', varInt), f('times', varInt)],
    9: [],
  },
  replies: {
    2: {
      usageCount: varInt,
      remainingPoints: varInt,
      fengHaoId: varInt,
      bean: records({ type: varInt, count: varInt }),
    },
    7: { tf1: varInt, tf2: varInt, perceptionConfigId: varInt },
    8: {
      idx: varInt,
      upSuccess: varInt,
      upFailed: varInt,
      count: varInt,
      tf1: varInt,
      tf2: varInt,
      perceptionConfigId: varInt,
    },
  },
});
