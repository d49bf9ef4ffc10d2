/*
 * Lays out the messages for hunts, the warehouses that hold items, and digs tied to an activity.
 * Warehouse requests such as 4 and 6 name a `type`, and reply 5 gives the content together with
 * its `warehouseType`. Activity messages such as 11 and 12 carry an `activityId` instead, which
 * tells apart activities that share a layout.
 */
import { defineModel, f } from '../defineModel';
import { ignored, list, long, optional, records, string, varInt } from '../fields';
import { itemCount } from '../records/pairs';

/**
 * Shared by replies 7 and 27, whose lists differ in name and order: 7 has `records` before
 * `record`, 27 has `recordByPrivate` before `records`.
 */
const line = { id: varInt, itemId: varInt, name: string };
/**
 * Already wrapped in `records`, so this is a whole list and is used as a field without wrapping it
 * again.
 */
const dug = records({ treasureId: varInt, count: varInt });
/**
 * Replies 25 and 26 have this same layout, so only the message number tells them apart. Reply 31
 * is written out on its own because it has a `roleId` and no `todayCount`.
 */
const activityHunt = { activityId: varInt, todayCount: varInt, summaryCount: varInt, specialList: dug };

/** Treasure hunts and digs. */
export const HuntModel = defineModel('HuntModel', 11, {
  requests: {
    // Of the warehouse of that type: its content; one item or (5th field) all into the bag.
    4: [f('type', varInt)],
    6: [f('type', varInt), f('uniqueId', long), f('itemId', varInt), f('count', varInt), f('all', varInt)],
    8: [f('type', varInt)],
    9: [f('value', varInt)],
    11: [f('activityId', varInt), f('count', varInt)],
    13: [f('activityId', varInt)],
    18: [f('activityId', varInt)],
    // Recycles items of the warehouse.
    29: [f('type', varInt), f('uniqueIds', list(long))],
    30: [f('activityId', varInt), f('mapId', varInt)],
    33: [f('activityId', varInt)],
    35: [f('activityId', varInt)],
  },
  replies: {
    3: { huntCount: varInt, item: records(itemCount) },
    5: {
      warehouseType: varInt,
      item: records({
        ...itemCount,
        bestAttBean: optional({ power: varInt, attributeType: list(varInt), attributeValue: list(long) }),
        jiPinBean: optional({ power: varInt, attributeType: list(varInt), attributeValue: list(long) }),
        uniqueId: long,
      }),
    },
    7: {
      // Those of the whole server, then the own ones.
      records: records(line),
      record: records(line),
      huntCount: varInt,
      equipHuntExtInfo: optional({ drawRecord: list(varInt), weekHuntCount: varInt }),
    },
    10: list(varInt),
    12: { activityId: varInt, huntCount: varInt, item: records(itemCount) },
    14: { activityId: varInt, huntCount: varInt },
    16: list(varInt),
    25: activityHunt,
    26: activityHunt,
    27: { recordByPrivate: records(line), records: records(line) },
    31: { activityId: varInt, roleId: long, summaryCount: varInt, specialList: dug },
    32: { activityId: varInt, specialPersonList: records({ treasure: string, count: varInt }) },
    34: {
      activityId: varInt,
      activityItemPoolBean: records({ treasureId: varInt, itemId: varInt }),
    },
    ...ignored(17, 19, 22),
  },
});
