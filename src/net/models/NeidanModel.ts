import { defineModel, f } from '../defineModel';
import { boolean, list, long, nothing, records, varInt } from '../fields';

/** Inner elixirs; the client only knows its messages. */
export const NeidanModel = defineModel('NeidanModel', 221, {
  requests: {
    1: [f('itemId', long), f('value', varInt)],
    3: [f('value', varInt)],
    4: [f('value', varInt)],
    5: [f('itemIds', list(long))],
    6: [f('itemIds', list(long))],
    7: [f('value1', varInt), f('value2', varInt), f('flag', boolean)],
  },
  replies: {
    2: records({ lid: long, ItemId: varInt, quality: varInt, level: varInt, count: varInt, index: varInt }),
    8: records({ quality: varInt, level: list(varInt) }),
    9: nothing,
  },
});
