import { id, int, items, list, record } from '../shapes';

/** Training grounds, by kind: 1 halls, 2 floors of the tower. */
export const chuangong = list(
  record({
    deliverId: id('deliver'),
    num: int,
    showReward: items,
    /** 1: only with the privilege. */
    tequan: int,
  }),
);
