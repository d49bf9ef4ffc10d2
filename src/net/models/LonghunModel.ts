import { defineModel, f } from '../defineModel';
import { list, long, varInt } from '../fields';

/** The dragon outfit: fusing gems into its pieces and splitting them off. */
export const LonghunModel = defineModel('LonghunModel', 247, {
  requests: {
    1: [f('equipType', varInt), f('inBag', varInt), f('pieceId', long), f('gemItemIds', list(varInt))],
    2: [f('equipType', varInt), f('inBag', varInt), f('pieceId', long)],
    3: [],
  },
  replies: {
    4: { resType: varInt, index: varInt, type: varInt, lid: long, longhunGemIdList: list(varInt) },
    5: varInt,
  },
});
