import { gains, id, int, items, record, text } from '../shapes';

/** A refining level of what a beast soul does. */
export const shouhunlianhun = record({
  id: int,
  nextId: id('shouhunlianhun'),
  cost: items,
  attrShow: text,
  attribute: gains,
});
