import { int, record } from '../shapes';

/** A level of gold farming. */
export const dajin = record({
  id: int,
  lv: int,
  nextId: int,
  /** The progress that leads here. */
  num: int,
  /** Exchanges in a day, and the points for one. */
  time: int,
  cost: int,
});
