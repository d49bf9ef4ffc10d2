import { gains, id, int, items, record } from '../shapes';

/** The levels of the six fates, from level 0 on. */
export const fate = record({
  id: int,
  type: int,
  lv: int,
  attribute: gains,
  nextId: id('fate'),
  /** What the next level takes; empty at the highest. */
  cost: items,
});
