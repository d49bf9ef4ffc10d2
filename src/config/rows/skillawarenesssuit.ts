import { int, record, text } from '../shapes';

/** What the awakenings of all skills give together. */
export const skillawarenesssuit = record({
  id: int,
  /** The levels that it takes come first. */
  lv: text,
  attribute: text,
});
