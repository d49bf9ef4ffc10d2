import { conditions, id, int, items, record, text } from '../shapes';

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
  /** A kind of limit and its maximum, for the player and for the server. */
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
