import { gains, id, int, record, text } from '../shapes';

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
  needItem: id('item'),
  /** The item that activates it as a part of a suit. */
  itemsId: id('item'),
  upgrade: int,
  /** What it adds to the power of demon pets. */
  mochongAtt: text,
  isShow: int,
  index: int,
  /** The kind whose tab lists it. */
  type1: int,
  /** Percent of its size in previews. */
  zoom: int,
  /** Its place there, "x#y". */
  position: text,
  /** An effect that shows it. */
  specially: id('effect'),
  /** The picture of its cell. */
  displaydiagram: text,
  /** Scale and place of the effect in the preview, in the cell, and before the figure: "scale#x#y". */
  Coordinates1: text,
  Coordinates2: text,
  Coordinates3: text,
  /** How to get it. */
  showText: text,
  /** Its attributes; `describe` goes first. */
  describe: gains,
  attribute: gains,
  /** Set: its effect stands before the figure. */
  frontsfx: text,
});
