import { int, record, text } from '../shapes';

/** A reward for several formation souls together. */
export const zhenhunReward2 = record({
  id: int,
  /** Their lines, "type#type". */
  typeCount: text,
  total: int,
});
