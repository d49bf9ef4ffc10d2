import { defineModel, f } from '../defineModel';
import { optional, records, varInt } from '../fields';

const socket = { index: varInt, state: varInt, lingShiId: varInt };
const book = { mijiIndex: varInt, lingShiList: records(socket) };

/** Stone sockets of the mental arts: gems, soul stones and holy stones. */
export const XinfaModel = defineModel('XinfaModel', 217, {
  requests: {
    // `kind` is 0 for gems, 1 for soul and holy stones.
    1: [f('subType', varInt), f('grid', varInt)],
    4: [f('subType', varInt), f('grid', varInt), f('itemId', varInt), f('kind', varInt)],
    5: [f('subType', varInt), f('grid', varInt), f('kind', varInt)],
    6: [f('subType', varInt), f('grid', varInt), f('itemId', varInt), f('type', varInt)],
    7: [f('kind', varInt)],
    8: [f('kind', varInt)],
  },
  replies: {
    2: { mijiIndex: varInt, lingShi: optional(socket), type: varInt },
    3: { hunShiList: records(book), baoShiList: records(book) },
  },
});
