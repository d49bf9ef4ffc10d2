import { gains, id, int, items, record, text } from '../shapes';

/** A refining level of what a beast soul does. */
export const shouhunlianhun = record({
  id: int,
  nextId: id('shouhunlianhun'),
  cost: items,
  /** Of ten thousand attempts so many succeed; nothing: the player isn't told. */
  probability: int,
  attrShow: text,
  attribute: gains,
});
