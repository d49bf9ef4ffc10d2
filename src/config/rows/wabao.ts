import { int, items, list, record } from '../shapes';

/** Ways to dig, by activity: once, then several times. */
export const wabao = list(
  record({
    id: int,
    cost: items,
    drawCount: int,
    /** Seconds between free digs, in the first row. */
    freeTime: int,
    show: items,
  }),
);
