import { int, items, record } from '../shapes';

/** A reward of the battle for points. */
export const biqiReward = record({
  /** 1: for a hero's own points. */
  type: int,
  needPoints: int,
  reward: items,
});
