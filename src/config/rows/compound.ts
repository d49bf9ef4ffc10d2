import { dict, int, items, list, record } from '../shapes';

/** A group of recipes: lists of recipes by sub-group. The first recipe of sub-group 1 gives the group's type. */
export const compound = dict(
  list(
    record({
      id: int,
      type: int,
      itemid1: items,
    }),
  ),
);
