import { int, record, text } from '../shapes';

/** A line that washing a spirit root can give. */
export const lingGenXiLian2 = record({
  id: int,
  type: int,
  pingfen: int,
  tips: text,
  type2: int,
  tips2: text,
});
