import { defineModel, f } from '../defineModel';
import { long, records, varInt } from '../fields';

/** Wheel boxes, opened from bag items. */
export const ZhuanpanModel = defineModel('ZhuanpanModel', 207, {
  requests: {
    1: [f('boxId', long)],
    3: [],
  },
  replies: {
    2: { openBoxBean: records({ boxId: varInt, itemId: varInt, count: varInt }), index: varInt },
  },
});
