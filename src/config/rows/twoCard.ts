import { dict, id, int, items, list, record, text } from '../shapes';

/** The days of the twin cards, by kind and style. */
export const twoCard = dict(
  list(
    record({
      id: int,
      day: int,
      name: text,
      rate: items,
      // Of the whole card, in the first row.
      rateSum: items,
      money: int,
      rechargeId: id('recharge'),
      pic: text,
    }),
  ),
);
