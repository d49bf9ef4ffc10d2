import { int, record, text } from '../shapes';

/** A title or look that a player can own and wear. */
export const title = record({
  id: int,
  name: text,
  /** The kind that it is worn as: 0 weapon, 1 clothes, 2 title, 4 formation, 5 mount and so on. */
  type: int,
  /** By sex, "man#woman". */
  model: text,
  effectmodel: text,
  nbvalue: int,
  /** 1: the figure keeps its head. */
  roles: int,
  /** 1: the weapon or the shield is hidden. */
  showWeapon: int,
  showDun: int,
  needItem: int,
  /** The item that activates it as a part of a suit. */
  itemsId: int,
  upgrade: int,
  /** What it adds to the power of demon pets. */
  mochongAtt: text,
  isShow: int,
  index: int,
});
