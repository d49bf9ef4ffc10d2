import { id, int, items, record, text } from '../shapes';

/** The right to name the server, by activity. */
export const guanming = record({
  txt: text,
  showItem: id('item'),
  reward: items,
  /** Yuan. */
  condition: int,
});
