import { conditions, id, int, items, record, text } from '../shapes';

/** For how long a limit holds; other kinds hold for ever. */
export const LimitKind = {
  DAY: 1,
  WEEK: 4,
  /** For a day, too; its later numbers are the percents of the price, purchase by purchase. */
  FALLING_PRICE: 5,
  MONTH: 6,
  /** For a week; `buChongLimit` says how many by conditions. */
  TIERS: 7,
} as const;

/** Goods of a shop. */
export const store = record({
  id: int,
  /** The shop. */
  sellId: int,
  index: int,
  itemId: items,
  count: int,
  moneyType: id('item'),
  /** One price, or a "#"-list by the day's purchases. */
  price: text,
  discount: text,
  originalPrice: text,
  /** The blessing that it gives. */
  integral: int,
  lable: int,
  /** A `LimitKind` and its maximum, for the player and for the server. */
  singleLimit: text,
  allLimit: text,
  /** Maxima by condition: condition id and maximum joined by "#", joined by "|". */
  buChongLimit: text,
  storeGroup: int,
  showCondition: conditions,
  buyCondition: conditions,
  /** 1: asks before buying. */
  remind: int,
  /** Its name where it is not the item's. */
  showText: text,
  /** Its title on the pages of activities. */
  remarks: text,
});
