import { dict, gains, int, items, record, text } from '../shapes';

/** The levels of a monster card, by land and card. */
export const tulu = dict(
  dict(
    record({
      id: int,
      land: int,
      landName: text,
      /** The card's number. */
      order: int,
      level: int,
      nextLevel: int,
      /** What reaching this level costs. */
      cost: items,
      name: text,
      pic: text,
      attr: gains,
      attrShow: gains,
    }),
  ),
);
