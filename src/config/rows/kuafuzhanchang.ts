import { conditions, int, record } from '../shapes';

/** A battlefield between servers. */
export const kuafuzhanchang = record({
  id: int,
  /** When it is open. */
  activityTime: conditions,
  deliverid: int,
  mapid: int,
  extraMapId: int,
});
