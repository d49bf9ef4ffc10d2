import { conditions, int, record, text } from '../shapes';

/** A battlefield between servers. */
export const kuafuzhanchang = record({
  id: int,
  /** When it is open. */
  activityTime: conditions,
  deliverid: int,
  mapid: int,
  extraMapId: int,
  /** Bosses of the map and of the extra map: ids joined by "#", the maps by "|". */
  monsterid: text,
  /** The row of `announce` that tells of its bosses' return. */
  announce: int,
});
