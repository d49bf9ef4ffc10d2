import { int, record } from '../shapes';

/** A soul stone, holy stone or gem, by its item. */
export const xinfacfg = record({
  /** One stone of a kind goes into an artifact. */
  subType: int,
  xinfaLevel: int,
});
