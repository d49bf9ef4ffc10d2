import { dict, id, int, items, link, record } from '../shapes';

/** The nine heavens, by what the rows are about: 1 floors, 2 slain heroes, 4 the ranking. */
export const jiutian = dict(
  record({
    id: int,
    type: int,
    /** The floor. */
    num: int,
    /** Points that it takes, heroes slain, or the rank. */
    param: int,
    /** A link that leads on from the floor, and where to. */
    pos: link,
    deliver: id('deliver'),
    reward: items,
  }),
);
