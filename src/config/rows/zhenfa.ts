import { conditions, dict, int, items, record } from '../shapes';

/** The levels of one formation line: 1 formation, 3 footprints, from 4 on formation souls. */
export const zhenfa = dict(
  record({
    type: int,
    level: int,
    /** The stage that windows show. */
    showlevel: int,
    condition: conditions,
    costitem: items,
    /** Above 1: the next level is not bought with items. */
    levelup: int,
  }),
);
