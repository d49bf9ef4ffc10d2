import { int, items, list, record } from '../shapes';

/** The rows of a growth fund in the order in which they are claimed, by activity. */
export const activityCZJiJin = list(
  record({
    id: int,
    /** The round that it belongs to; -1 ends the list. */
    group: int,
    day: int,
    reward: items,
  }),
);
