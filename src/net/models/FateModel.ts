import { defineModel, f } from '../defineModel';
import { records, varInt } from '../fields';

/** Lot drawing and destiny. */
export const FateModel = defineModel('FateModel', 259, {
  requests: {
    1: [],
    2: [],
    3: [],
    4: [],
    5: [],
    6: [f('type', varInt)],
    9: [],
  },
  replies: {
    7: { configId: varInt, surplusCount: varInt, surplusBuyCount: varInt },
    8: { suitConfigId: varInt, fateBeanList: records({ type: varInt, level: varInt }) },
  },
});
