import { conditions, dict, gains, id, int, items, record, text } from '../shapes';

/** A part of a suit of looks at a level, by suit, look and level. */
export const fashionSuit = dict(
  dict(
    record({
      sort: int,
      titleId: id('title'),
      level: int,
      part: int,
      suitId: int,
      suitName: text,
      condition: conditions,
      /** The cost of the next level; none at the top. */
      need: items,
      desc: text,
      attribute: gains,
      position: text,
    }),
  ),
);
