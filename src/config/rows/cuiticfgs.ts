import { int, items, record } from '../shapes';

/** A level of body-tempering talent. The three lines share the rows and each pays its own cost. */
export const cuiticfgs = record({
  id: int,
  cost1: items,
  cost2: items,
  cost3: items,
});
