/*
 * Declares three requests and the drop lists that come back; replies 4 and 6 share one list shape,
 * reply 2 has its own.
 */
import { defineModel, f } from '../defineModel';
import { list, long, records, string, varInt } from '../fields';

/**
 * Already wrapped in `records`, so it is used as a field as it stands. `time` is a varInt here but
 * a long in reply 2.
 */
const dropRecords = records({
  time: varInt,
  roleName: string,
  map: varInt,
  monsterId: varInt,
  itemId: varInt,
});

/** Who found what where. */
export const DropModel = defineModel('DropModel', 114, {
  requests: { 1: [f('value', varInt)], 3: [], 5: [f('value', varInt)] },
  replies: {
    2: records({
      rName: string,
      mapId: varInt,
      monsterId: varInt,
      itemId: varInt,
      time: long,
      top: varInt,
    }),
    4: { dropRecords, topCount: varInt },
    6: { dropRecords, dropExclusiveType: varInt },
    7: list(varInt),
  },
});
