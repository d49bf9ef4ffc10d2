import { conditions, int, record } from '../shapes';

/** A reward for the day's points. */
export const dailyReward = record({
  id: int,
  type: int,
  conditions: conditions,
  needPoints: int,
});
