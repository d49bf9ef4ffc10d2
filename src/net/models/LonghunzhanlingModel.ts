import { defineModel, f } from '../defineModel';
import { list, varInt } from '../fields';

/** The dragon-soul battle pass. */
export const LonghunzhanlingModel = defineModel('LonghunzhanlingModel', 249, {
  requests: {
    2: [f('value1', varInt), f('value2', varInt)],
    3: [f('activityId', varInt)],
  },
  replies: {
    1: {
      activityId: varInt,
      zlCount: varInt,
      recharge: varInt,
      reward1: list(varInt),
      reward2: list(varInt),
      reward3: list(varInt),
    },
  },
});
