import { dict, gains, id, int, items, list, record, text } from '../shapes';

/** The levels of one piece of the Fuxi set: the first element of each list is the row. */
export const fuxi = dict(
  list(
    record({
      type: int,
      level: int,
      /** The key of the next level. */
      nextId: int,
      cost: items,
      item: id('item'),
      name: text,
      attribute: gains,
    }),
  ),
);
