import { conditions, int, items, record } from '../shapes';

/** A reward for the merits of the day. */
export const dailyReward = record({
  id: int,
  type: int,
  conditions,
  needPoints: int,
  reward: items,
});
