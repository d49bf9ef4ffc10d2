import { dict, int, items, record } from '../shapes';

/** Days with a recharge of an amount, by activity and by group. */
export const activityMillion = dict(
  dict(
    record({
      id: int,
      day: int,
      /** The key of the day in what the server tells. */
      day2: int,
      /** Yuan. */
      money: int,
      rate: items,
      /** The rewards that its group shows, in the first row. */
      show: items,
      type: int,
    }),
  ),
);
