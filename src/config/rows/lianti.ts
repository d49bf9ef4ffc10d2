import { id, int, items, record, text } from '../shapes';

/** A level of body refining. */
export const lianti = record({
  id: int,
  type: int,
  level: int,
  nextId: id('lianti'),
  item: items,
  /** What a breakthrough costs, which has no `item`. */
  showCost: items,
  /** Played once when the level is reached. */
  effect: text,
});
