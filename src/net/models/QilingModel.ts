import { defineModel, f } from '../defineModel';
import { records, varInt } from '../fields';
import { keyValue } from '../records/pairs';

/** Vessel spirits, fused into equipment slots. */
export const QilingModel = defineModel('QilingModel', 281, {
  requests: {
    2: [f('equipIndex', varInt), f('itemId', varInt)],
    3: [f('equipIndex', varInt)],
    4: [],
  },
  replies: {
    1: records(keyValue),
    5: { play: varInt, seccuss: varInt },
  },
});
