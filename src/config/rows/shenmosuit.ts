import { int, record, text } from '../shapes';

/** A tier of the god-demon body. */
export const shenmosuit = record({
  id: int,
  name: text,
  /** The names of its parts, "#"-joined. */
  posName: text,
  /** The level that every part must reach comes first. */
  fazhenSuit: text,
  attribute: text,
});
