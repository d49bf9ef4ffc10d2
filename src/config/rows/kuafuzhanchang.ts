import { conditions, each, id, ids, int, record, text } from '../shapes';

/** A battlefield between servers. */
export const kuafuzhanchang = record({
  id: int,
  /** Its kind, which is its key too, and its name in the window of the battlefields. */
  index: int,
  namebtn: text,
  /** Whether it is listed, and when it is open. */
  conditions,
  activityTime: conditions,
  tips: text,
  deliverid: id('deliver'),
  mapid: id('map'),
  extraMapId: id('map'),
  /** The hours from which each group of its bosses is there, "|"-joined. */
  time: text,
  /** Bosses by hour or map: ids joined by "#", the groups by "|". */
  monsterid: ids('monster'),
  /** Where each stands, "x#y&x#y", in the same groups. */
  xy: text,
  /** The same of the further map, and who may go there. */
  extraMonsterId: ids('monster'),
  extraCoord: text,
  extraCondition: conditions,
  /** What they drop, boss by boss or all together: item lists joined by "|". */
  itemid: each('item'),
  extraItemId: each('item'),
  /** The row of `announce` that tells of its bosses' return. */
  announce: id('announce'),
});
