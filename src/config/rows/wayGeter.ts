import { each, ids, int, link, record, text } from '../shapes';

/** Where an item can be got: shop offers and places. */
export const wayGeter = record({
  id: int,
  name: text,
  item: each('item'),
  /** Typed links, each with its text. */
  iconLink: link,
  /** Rows of `store`, "#"-joined, and a condition for each. */
  storeId: ids('store'),
  condition: text,
});
