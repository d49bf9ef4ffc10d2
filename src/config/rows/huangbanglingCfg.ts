import { int, items, record } from '../shapes';

/** An order of the edict token. */
export const huangbanglingCfg = record({
  /** Seconds that it runs. */
  times: int,
  cost: items,
  reward: items,
  aidReward: items,
});
