import { conditions, dict, id, int, items, record } from '../shapes';

/** A prize for days with a purchase in the store's discounts, by activity. */
export const tehuileiji = dict(
  record({
    id: int,
    activityid: id('activitys'),
    showgroup: int,
    sequence: int,
    /** Days needed. */
    collection: int,
    showcondition: conditions,
    reward: items,
    showday: int,
    /** 1: it is also shown apart. */
    display: int,
  }),
);
