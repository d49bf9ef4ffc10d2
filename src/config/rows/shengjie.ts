import { conditions, int, items, record } from '../shapes';

/** A step of the fashion (type 1) or the shield (type 2). */
export const shengjie = record({
  id: int,
  type: int,
  level: int,
  conditions: conditions,
  cost: items,
});
