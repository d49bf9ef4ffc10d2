import { id, int, items, record } from '../shapes';

/** A level of the free membership. */
export const freevip = record({
  id: int,
  lv: int,
  /** What fills it, and how much it takes. */
  item: id('item'),
  showNum: int,
  freeGift: items,
  payGift: items,
  costGift: items,
});
