import { id, int, items, record, text } from '../shapes';

/** A star of the mount. The first row is for who has none yet. */
export const zuoqi = record({
  id: int,
  /** The mount's level, and the star within it. */
  level: int,
  star: int,
  nextId: id('zuoqi'),
  cost: items,
  attr: text,
  /** The picture of the level's name. */
  name: text,
  /** The mount's look. */
  fashion: id('title'),
  /** How windows show it: percent of its size, and its place "x#y". */
  scale: int,
  position: text,
  /** What the mount lends to its rider. */
  buff: id('buff'),
});
