import { conditions, int, items, record } from '../shapes';

/** A level of the demon-refining furnace. */
export const lianyaohu = record({
  id: int,
  condition: conditions,
  costitem: items,
});
