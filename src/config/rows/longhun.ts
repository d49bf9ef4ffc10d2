import { conditions, dict, each, gains, id, int, items, record } from '../shapes';

/** The levels of one dragon soul. */
export const longhun = dict(
  record({
    id: int,
    type: int,
    level: int,
    /** The ring that the level fills. */
    rank: int,
    /** The id of the next level. */
    next: int,
    condition: conditions,
    /** What reaching this level costs. */
    needItem: items,
    attr: gains,
    buffId: id('buff'),
    /** "effect#percent#x#y". */
    model: each('effect'),
    effect1: id('effect'),
  }),
);
