import { conditions, dict, int, items, list, record, text } from '../shapes';

/** A group of recipes: lists of recipes by sub-group. The first recipe of sub-group 1 gives the group's type. */
export const compound = dict(
  list(
    record({
      id: int,
      type: int,
      /** 2: the materials must be at hand whatever else holds. */
      type4: int,
      name: text,
      /** Materials. */
      itemid1: items,
      product: items,
      /** In hundredths of a percent. */
      probability: int,
      /** Set: the row only shows something. */
      prompt: text,
      condition: conditions,
      condition3: conditions,
      /** Set: the recipe is closed while it holds. */
      closeCondition: conditions,
      /** How often a day; 0 for any number. */
      time: int,
    }),
  ),
);
