import { gains, id, int, record, text } from '../shapes';

/** Equipment that gives more when worn together. */
export const equipsuit = record({
  id: int,
  name: text,
  name1: text,
  level: int,
  /** Slots of its pieces, "#"-joined. */
  subType: text,
  /** Pieces needed. */
  num: int,
  /** The lower suit that its pieces count for too. */
  superClass: id('equipsuit'),
  attribute: gains,
  desc: text,
  /** Suits that are steps of one. */
  group: int,
});
