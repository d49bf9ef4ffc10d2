import { int, items, record } from '../shapes';

/** A level of body-tempering talent. The three lines share the rows; each pays its own cost and has its own luck. */
export const cuiticfgs = record({
  id: int,
  cost1: items,
  cost2: items,
  cost3: items,
  /** Chances of the next level, in hundredths of a percent. */
  probability1: int,
  probability2: int,
  probability3: int,
  /** What the line gives, as its description tells. */
  times: int,
});
