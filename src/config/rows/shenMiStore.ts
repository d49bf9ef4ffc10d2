import { id, int, items, record, text } from '../shapes';

/** Goods that the mystery shop of the treasure maps may offer. */
export const shenMiStore = record({
  id: int,
  sellId: int,
  itemId: items,
  moneyType: id('item'),
  price: int,
  originalPrice: text,
  /** Set: it is sold for real money. */
  rmb: id('recharge'),
});
