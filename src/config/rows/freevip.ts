import { conditions, id, int, items, record, text } from '../shapes';

/** A level of the free membership. */
export const freevip = record({
  id: int,
  lv: int,
  title: text,
  /** What it grants, and what is said while it is the next one. */
  des: text,
  des2: text,
  /** What fills it, and how much it takes. */
  item: id('item'),
  showNum: int,
  freeGift: items,
  payGift: items,
  costGift: items,
  buyCondition: conditions,
});
