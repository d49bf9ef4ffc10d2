import { int, items, record } from '../shapes';

/** A gift for the recharges of a day: five to a cycle, twelve cycles a day. */
export const dailypay = record({
  id: int,
  /** Yuan; 0 for a free gift. */
  showmoney: int,
  reward: items,
});
