import { defineModel, f } from '../defineModel';
import { list, varInt } from '../fields';

/** Spirit-root destiny: cells and continent titles. */
export const LinggentianmingModel = defineModel('LinggentianmingModel', 233, {
  requests: {
    1: [],
    2: [f('cellId', varInt)],
    3: [f('area', varInt)],
  },
  replies: {
    11: { LingGenTianMingCidList: list(varInt), goalsCidList: list(varInt) },
    12: varInt,
    13: varInt,
  },
});
