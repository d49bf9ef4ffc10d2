import { conditions, int, record } from '../shapes';

/** A reward for a formation soul. */
export const zhenhunReward = record({
  id: int,
  type: int,
  condition: conditions,
});
