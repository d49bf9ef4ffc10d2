import { int, items, list, record } from '../shapes';

/** Boxes that a number of digs is sure to bring, by activity. */
export const wabaobox = list(
  record({
    id: int,
    /** 1: its count is told to the player. */
    isExtra: int,
    count: int,
    reward: items,
  }),
);
