import { gains, id, int, record } from '../shapes';

/** A tier of the bonus for sublimated spirit roots. */
export const linggensuitDic = record({
  id: int,
  level: int,
  /** Levels of all positions together. */
  allLevel: int,
  nextId: id('linggensuitDic'),
  attribute: gains,
});
