import { dict, int, items, record } from '../shapes';

/** The levels of the cards of one land, by card. */
export const tulu = dict(
  dict(
    record({
      id: int,
      land: int,
      /** The card's number. */
      order: int,
      level: int,
      nextLevel: int,
      cost: items,
    }),
  ),
);
