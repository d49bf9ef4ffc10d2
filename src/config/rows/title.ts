import { int, record, text } from '../shapes';

/** A title or look that a player can own and wear. */
export const title = record({
  id: int,
  name: text,
  /** 1 clothes; titles, weapons, wings and others follow. */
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
  upgrade: int,
  /** What it adds to the power of demon pets. */
  mochongAtt: text,
  isShow: int,
  index: int,
});
