import { id, int, items, record } from '../shapes';

/** A star of the mount. */
export const zuoqi = record({
  id: int,
  nextId: id('zuoqi'),
  cost: items,
  /** What the mount lends to its rider. */
  buff: id('buff'),
});
