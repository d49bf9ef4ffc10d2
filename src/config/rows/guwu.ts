import { gains, id, int, items, record } from '../shapes';

/** Encouragement on a map: what each purchase adds for a while, and how often it can be bought. */
export const guwu = record({
  id: id('map'),
  /** An attribute and its value, "id#value". */
  attribute: gains,
  cost: items,
  most: int,
  /** Seconds that it lasts. */
  time: int,
});
