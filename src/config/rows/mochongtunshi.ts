import { int, record } from '../shapes';

/** A level of the demon pets' devouring. */
export const mochongtunshi = record({
  id: int,
  level: int,
});
