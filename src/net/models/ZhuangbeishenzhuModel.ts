import { defineModel, f } from '../defineModel';
import { records, varInt } from '../fields';

/** Divine casting by equipment type. */
export const ZhuangbeishenzhuModel = defineModel('ZhuangbeishenzhuModel', 280, {
  requests: {
    1: [],
    3: [f('equipType', varInt)],
  },
  replies: {
    2: records({ stdMode: varInt, cfgId: varInt, rate: varInt }),
  },
});
