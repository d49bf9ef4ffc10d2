import { int, items, record } from '../shapes';

/** A level of achievements in the arena. Its key is the level; the first is 0. */
export const xiuluochengjiulevel = record({
  level: int,
  /** Points from here to the next level. */
  point: int,
  trueReward: items,
});
