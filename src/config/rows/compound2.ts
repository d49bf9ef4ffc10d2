import { int, items, record } from '../shapes';

/** A recipe whose outcome is random. */
export const compound2 = record({
  id: int,
  itemid1: items,
  /** One of these goes in too. */
  itemid2: items,
  /** The progress that makes sure of it. */
  bless: int,
});
