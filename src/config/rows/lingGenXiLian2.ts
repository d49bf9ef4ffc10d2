import { gains, int, record, text } from '../shapes';

/** A line that washing may bring. `type2` 2 marks a special one, which `tips2` explains. */
export const lingGenXiLian2 = record({
  id: int,
  type: int,
  pingfen: int,
  tips: text,
  type2: int,
  tips2: text,
  attribute: gains,
});
