import { conditions, each, id, int, record, text } from '../shapes';

/** A gift of the primordial world; the first three rows are further entries to the realm of beasts. */
export const honghuangtehui = record({
  id: int,
  name: text,
  /** 1: given for items or for nothing; 2: paid. */
  type: int,
  /** "id#count"; without a count it is free. */
  cost: each('item'),
  rmb: int,
  gift: text,
  /** How often a day. */
  time: int,
  condition: conditions,
  /** A paid one is a row of `purchase`: the activity, and the row in it. */
  activity: id('purchase'),
  purchase: int,
});
