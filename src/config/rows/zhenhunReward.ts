import { conditions, int, record } from '../shapes';

/** A reward for a formation soul. */
export const zhenhunReward = record({
  type: int,
  condition: conditions,
});
