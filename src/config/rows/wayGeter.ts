import { int, record, text } from '../shapes';

/** Where an item can be got: shop offers and places. */
export const wayGeter = record({
  id: int,
  name: text,
  item: text,
  /** Typed links, each with its text. */
  iconLink: text,
  /** Rows of `store`, "#"-joined, and a condition for each. */
  storeId: text,
  condition: text,
});
