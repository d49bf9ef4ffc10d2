import { conditions, dict, int, items, record } from '../shapes';

/** The levels of one dragon soul. */
export const longhun = dict(
  record({
    id: int,
    type: int,
    level: int,
    /** The id of the next level. */
    next: int,
    condition: conditions,
    /** What reaching this level costs. */
    needItem: items,
  }),
);
