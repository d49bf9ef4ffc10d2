import { each, id, int, list, record, text } from '../shapes';

/** The passes of a continent, layer after layer. */
export const tianguan = list(
  record({
    layer: int,
    /** Counted from 1. */
    storey: int,
    head: text,
    duplicate: id('duplicate'),
    /** Items, "|"-joined. */
    showReward: each('item'),
  }),
);
