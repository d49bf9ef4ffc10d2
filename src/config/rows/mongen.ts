import { id, int, list, record } from '../shapes';

/** Where monsters of a map appear. */
export const mongen = list(
  record({
    x: int,
    y: int,
    mid: id('monster'),
    /** How many, within how many cells of that place. */
    count: int,
    range: int,
    /** Seconds until a dead one comes back; 0 is the monster's own time. */
    time: int,
    /** 1: the maps of windows don't show it. */
    shielding: int,
  }),
);
