import { conditions, id, int, items, record } from '../shapes';

/** A prize for days with a recharge. */
export const daysrewards = record({
  id: int,
  activityid: id('activitys'),
  /** Prizes that show together. */
  showgroup: int,
  sequence: int,
  /** Days needed. */
  collection: int,
  showcondition: conditions,
  reward: items,
  showday: int,
});
