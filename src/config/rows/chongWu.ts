import { gains, id, int, items, record, text } from '../shapes';

/** A level of a pet. The first level of a kind has the kind's number. */
export const chongWu = record({
  id: int,
  /** Its kind: 2000, 3000 or 4000. */
  type: int,
  level: int,
  name: text,
  model: int,
  /** What choosing it costs, or changing to it. */
  cost: items,
  nextId: id('chongWu'),
  costitem: items,
  attr: gains,
});
