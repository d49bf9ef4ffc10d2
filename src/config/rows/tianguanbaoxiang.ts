import { int, items, record, text } from '../shapes';

/** A box that blessings fill. */
export const tianguanbaoxiang = record({
  id: int,
  /** Points of a layer, and those at which the box opens. */
  exp: int,
  expUp: int,
  expTxt: text,
  reward: items,
});
