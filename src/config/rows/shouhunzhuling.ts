import { int, items, list, record } from '../shapes';

/** The levels of soul injection of one inlay slot. */
export const shouhunzhuling = list(
  record({
    /** The inlay slot. */
    pos: int,
    /** Injections that reach the level. */
    zlz: int,
    cost: items,
  }),
);
