import { conditions, int, items, record, text } from '../shapes';

/** A recipe whose outcome is random. */
export const compound2 = record({
  id: int,
  /** The page. */
  type: int,
  name2: text,
  condition: conditions,
  itemid1: items,
  /** One of these goes in too. */
  itemid2: items,
  /** What may come of it. */
  product1: items,
  /** The progress that makes sure of the box, and what each time adds to it. */
  bless: int,
  timesreward: int,
  boxreward: items,
  keytext: text,
});
