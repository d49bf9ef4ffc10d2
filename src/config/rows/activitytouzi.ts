import { id, int, items, list, record, text } from '../shapes';

/** The days of an investment, by activity. */
export const activitytouzi = list(
  record({
    id: id('activitys'),
    day: int,
    reward: items,
    /** In place of its day. */
    rewardDesc: text,
    /** What buys it, and when it shows: both from the first row. */
    recharge: id('recharge'),
    activityType: int,
  }),
);
