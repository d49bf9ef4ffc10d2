import { each, int, items, list, record, text } from '../shapes';

/** A group of recipes for magic weapons and beast souls: one of the products, "item#count|item#count". */
export const fabaohecheng = list(
  record({
    id: int,
    name: text,
    /** The recipe's own name. */
    page2: text,
    cost: items,
    random: each('item'),
    text,
  }),
);
