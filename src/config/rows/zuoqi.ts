import { id, int, items, record } from '../shapes';

/** A star of the mount. */
export const zuoqi = record({
  id: int,
  nextId: id('zuoqi'),
  cost: items,
});
