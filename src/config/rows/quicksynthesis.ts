import { int, items, record, text } from '../shapes';

/** How a recipe can be made at once from the pieces below it, by the recipe's id. */
export const quicksynthesis = record({
  id: int,
  /** The chain, its branch and the step on it. */
  quickGrouping: int,
  page2: int,
  page3: int,
  product: items,
  /** Both raw materials that a piece is worth. */
  quickSynthesis: text,
});
