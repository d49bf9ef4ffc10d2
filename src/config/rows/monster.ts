import { id, int, record, text } from '../shapes';

/** A kind of monster, boss, pet or summoned creature. */
export const monster = record({
  id: int,
  name: text,
  /** A shorter name for lists. */
  name3: text,
  head: text,
  /** Animation sheet. */
  model: int,
  /** Percent of the model's size; 0 is 100. */
  scale: int,
  /** 1 ordinary, 10 a player's summoned creature, 15 and 24 companions; the others are elites and bosses. */
  type: int,
  showLevel: int,
  /** A row of `box`: what it may drop. */
  bossDrop: id('box'),
  /** "kind#seconds": so long after a fight it is whole again. */
  fightRec: text,
  buff: text,
  /** Above 0: it is gathered, not fought. */
  gather: int,
  /** Group and base maximum, "id#count". */
  group: text,
  /** 1: it can't be selected or attacked. */
  canselect: int,
  /** Sounds of its blow and its death. */
  attackSound: int,
  dieSound: int,
  /** Milliseconds until it comes back, or "delay#server day|..." for delays that change. */
  reliveDelay: text,
  hp: int,
  attack: int,
  defence: int,
  exp: int,
  /** Cells within which it attacks by itself; 0 waits to be struck. */
  sight: int,
});
