import { defineModel, f } from '../defineModel';
import { list, varInt } from '../fields';

/** Mounts. */
export const ZuoqiModel = defineModel('ZuoqiModel', 224, {
  requests: {
    1: [f('steps', varInt)],
    3: [f('lookId', varInt)],
  },
  replies: {
    2: { cfgId: varInt, titleId: varInt, exp: varInt, suitLevel: varInt, rechargeList: list(varInt) },
  },
});
