import { int, items, record } from '../shapes';

/** A gift for the sum of a day's recharges. */
export const everydaypay = record({
  id: int,
  /** Cents; 0 for a free gift. */
  money: int,
  reward: items,
});
