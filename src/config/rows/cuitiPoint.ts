import { int, record } from '../shapes';

/** A kind of tempering pill. */
export const cuitiPoint = record({
  type: int,
  /** How many of it count. */
  max: int,
});
