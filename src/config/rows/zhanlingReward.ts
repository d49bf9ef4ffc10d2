import { id, int, items, list, record } from '../shapes';

/** The rewards of a day pass, by activity. */
export const zhanlingReward = list(
  record({
    id: int,
    activityId: id('activitys'),
    /** The day from which it can be claimed. */
    limit: int,
    /** The card that it needs. */
    lingQuCard: int,
    /** The slot of the day, from 1. */
    group: int,
    reward: items,
  }),
);
