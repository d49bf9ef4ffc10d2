import { int, record, text } from '../shapes';

/** A kind of tempering pill. */
export const cuitiPoint = record({
  type: int,
  name: text,
  /** How many of it count. */
  max: int,
  /** What each of them gives. */
  proportion: int,
});
