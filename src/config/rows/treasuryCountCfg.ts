import { int, items, list, record } from '../shapes';

/** Rewards for a number of draws, by activity. */
export const treasuryCountCfg = list(
  record({ id: int, times: int, group: int, showTimes: int, items: items }),
);
