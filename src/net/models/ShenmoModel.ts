import { defineModel, f } from '../defineModel';
import { boolean, records, varInt } from '../fields';

/** God-demon levels. */
export const ShenmoModel = defineModel('ShenmoModel', 248, {
  requests: {
    1: [],
    3: [f('type', varInt), f('keepTier', boolean)],
  },
  replies: {
    2: {
      shenMoSuitConfigId: varInt,
      shenMoDuanTiBeanList: records({ configId: varInt, type: varInt, level: varInt }),
    },
    4: { configId: varInt, flag: boolean },
  },
});
