import { conditions, dict, gains, int, items, record } from '../shapes';

/** The nodes of holy-dragon tempering at one level of rebirth. */
export const zhuanshengnew = dict(
  record({
    id: int,
    /** The nodes lit, 0 to 10. */
    serial: int,
    /** What the next node takes, and its chance in percent. */
    conditions,
    costitem: items,
    successrate: int,
    showattr: gains,
    /** For all ten. */
    reward: items,
    langid: int,
  }),
);
