import { int, items, list, record } from '../shapes';

/** The days of the seven-day luxury, by activity. */
export const master = list(
  record({
    activityid: int,
    day: int,
    group: int,
    /** The recharge of the day, in cents. */
    money: int,
    reward: items,
  }),
);
