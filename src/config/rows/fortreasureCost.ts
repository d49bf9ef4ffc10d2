import { int, items, list, record } from '../shapes';

/** Ways to hunt for treasure, by activity: once, then several times. */
export const fortreasureCost = list(
  record({
    cost: items,
    /** A currency and how much of it buys one more of what the cost names. */
    price: items,
    times: int,
    // Where recharging gives hunts, in the first row: the yuan for one, and the most in a day.
    amount: int,
    limit: int,
  }),
);
