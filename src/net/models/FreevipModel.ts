import { defineModel, f } from '../defineModel';
import { list, varInt } from '../fields';

/** Free VIP levels. */
export const FreevipModel = defineModel('FreevipModel', 267, {
  requests: {
    1: [],
    3: [],
    4: [],
    5: [f('levelId', varInt)],
    6: [f('levelId', varInt)],
  },
  replies: {
    2: { cfgId: varInt, exp: varInt, freeVipFreeGift: list(varInt), freeVipPayGift: list(varInt) },
  },
});
