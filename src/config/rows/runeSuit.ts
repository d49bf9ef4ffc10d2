import { ids, int, record, text } from '../shapes';

/** Runes that give more when worn together, by their level. */
export const runeSuit = record({
  id: int,
  name: text,
  /** The pieces, "item#item". */
  equipid: ids('item'),
  /** The lowest level that counts, and how many pieces must. */
  rank: int,
  param: int,
  desc: text,
});
