import { gains, id, int, items, record, text } from '../shapes';

/** A piece of pet equipment, by its item. */
export const petEquip = record({
  id: int,
  /** 1: it is appraised, which gives it a skill and a share of `attribute`. */
  app: int,
  name: text,
  /** What it is once it is appraised. */
  itemid: id('item'),
  attribute: gains,
  /** The prices of appraising it, and of another skill; without one it is too plain. */
  cost: items,
  xiLianCost: items,
});
