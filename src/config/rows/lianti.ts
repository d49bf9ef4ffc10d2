import { gains, id, int, items, record, text } from '../shapes';

/** A level of body refining: of the realms (type 1), or of one of the five bodies (types 101 to 105). */
export const lianti = record({
  id: int,
  type: int,
  /** The realm. */
  type2: int,
  name: text,
  level: int,
  nextId: id('lianti'),
  item: items,
  /** A breakthrough has no `item`: the way to who opens the altar, its instance, and what entering costs. */
  link: id('deliver'),
  duplicate: id('duplicate'),
  showCost: items,
  /** The chance of the next level, in hundredths of a percent; 0 for sure. */
  pr: int,
  attribute: gains,
  /** What calling the refining boss costs. */
  monsterCost: items,
  /** Played once when the level is reached. */
  effect: text,
});
