import { int, record } from '../shapes';

/** A tier of the bonus for sublimation. */
export const linggensuitDic = record({
  id: int,
  /** Levels of all positions together. */
  allLevel: int,
});
