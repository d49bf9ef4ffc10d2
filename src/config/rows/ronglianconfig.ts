import { conditions, each, int, record, text } from '../shapes';

/** A category that the furnace chooses by itself. */
export const ronglianconfig = record({
  id: int,
  name: text,
  /** Items, "|"-joined. */
  item: each('item'),
  condition: conditions,
});
