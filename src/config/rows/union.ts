import { gains, int, record } from '../shapes';

/** A level of a guild. */
export const union = record({
  /** Experience to the next level; 0 at the last. */
  needGodl: int,
  /** The attributes that its members get. */
  buff: gains,
  /** How many members it may have, and how many of them on each post. */
  member: int,
  numberTwo: int,
  numberThree: int,
  numberFour: int,
});
