import { conditions, int, items, record } from '../shapes';

/** A prize of the lucky numbers that the whole server buys. */
export const tianXuanZhiZi = record({
  id: int,
  /** 1 the first prize, 2 the second, 3 the third. */
  index: int,
  reward: items,
  openConditions: conditions,
});
