import { conditions, gains, int, items, list, record } from '../shapes';

/** The levels of a look, in order; row 0 is level 1. */
export const titlelevel = list(
  record({ level: int, attribute: gains, condition: conditions, condition2: conditions, cost: items }),
);
