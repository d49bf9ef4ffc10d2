import { int, items, record, text } from '../shapes';

/** Something to wish for in a wish pool. */
export const lfdreamReward = record({
  id: int,
  /** The first and last day of the server on which it is offered, "day|day". */
  openTime: text,
  item: items,
});
