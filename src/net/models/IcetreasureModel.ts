import { defineModel, f } from '../defineModel';
import { records, varInt } from '../fields';

/** The treasure draw event. */
export const IcetreasureModel = defineModel('IcetreasureModel', 220, {
  requests: {
    1: [],
    2: [f('param', varInt)],
    6: [f('draws', varInt)],
    7: [f('lots', varInt)],
  },
  journeys: [2],
  replies: {
    3: { count: varInt, buyCount: varInt, state: varInt },
    4: { count: varInt, buyCount: varInt },
    5: {
      count: varInt,
      beanList: records({ cfgId: varInt, itemId: varInt, count: varInt, cfgCount: varInt }),
    },
  },
});
