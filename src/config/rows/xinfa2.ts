import { conditions, dict, int, items, list, record } from '../shapes';

/** The levels of the mental arts of one type, by art. */
export const xinfa2 = dict(
  list(
    record({
      level: int,
      nextId: int,
      condition: conditions,
      cost: items,
    }),
  ),
);
