import { conditions, int, items, record } from '../shapes';

/** A reward for a number of draws in the ice palace. */
export const binggongbaozangGoal = record({ id: int, condition: conditions, num: int, reward: items });
