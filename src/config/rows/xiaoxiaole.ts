import { items, record } from '../shapes';

/** The tile game: its prize in the first row, what its tools cost in the second. */
export const xiaoxiaole = record({
  reward: items,
  moveOutCost: items,
  disruptOrderCost: items,
  fallBackCost: items,
});
