import { conditions, dict, int, items, record } from '../shapes';

/** The steps of body tempering within one rebirth level. */
export const zhuanshengnew = dict(
  record({
    id: int,
    /** The nodes lit, 0 to 10. */
    serial: int,
    conditions: conditions,
    costitem: items,
  }),
);
