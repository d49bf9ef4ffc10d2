import { conditions, int, items, list, record, text } from '../shapes';

/** The levels of a look, in order; row 0 is level 1. */
export const titlelevel = list(
  record({ level: int, attribute: text, condition: conditions, condition2: conditions, cost: items }),
);
