import { gains, id, int, record, text } from '../shapes';

/** A level of the demon pets' devouring. */
export const mochongtunshi = record({
  id: int,
  nextid: id('mochongtunshi'),
  level: int,
  attribute: gains,
  /** Experience that completes the level. */
  costExp: int,
  /** Its picture. */
  model: text,
});
