import { conditions, int, items, list, record } from '../shapes';

/** The levels of one kind of divine might. */
export const shenweiCfg = list(
  record({
    level: int,
    conditions: conditions,
    cost: items,
  }),
);
