import { id, int, items, record } from '../shapes';

/** A level of a pet. */
export const chongWu = record({
  id: int,
  level: int,
  nextId: id('chongWu'),
  costitem: items,
});
