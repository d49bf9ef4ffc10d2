import { dict, int, items, record } from '../shapes';

/** The levels of one sect skill. */
export const menpaiskill = dict(
  record({
    id: int,
    group: int,
    level: int,
    need: items,
  }),
);
