import { int, items, record, text } from '../shapes';

/** A lot that may be drawn: the poor ones, below type 5, can be bought off. */
export const chouqian = record({
  id: int,
  type: int,
  img: text,
  award: items,
  /** What turns it into a better one. */
  cost: items,
});
