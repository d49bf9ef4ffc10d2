import { int, record } from '../shapes';

/** A level of transformation. */
export const huasheng = record({
  level: int,
});
