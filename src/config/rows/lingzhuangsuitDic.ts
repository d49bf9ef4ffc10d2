import { int, record, text } from '../shapes';

/** What camp gear gives when all of it is worn at a grade. */
export const lingzhuangsuitDic = record({
  id: int,
  rank: int,
  /** Pieces that it takes. */
  param: int,
  desc: text,
});
