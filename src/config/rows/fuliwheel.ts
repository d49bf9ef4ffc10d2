import { dict, int, items, record } from '../shapes';

/** A prize of a wheel, by activity. */
export const fuliwheel = dict(
  record({
    item: items,
    /** How much of the stake comes back, in hundredths. */
    returncost: int,
    /** 1: it can be won again. */
    remake: int,
  }),
);
