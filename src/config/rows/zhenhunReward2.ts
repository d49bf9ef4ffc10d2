import { int, items, record, text } from '../shapes';

/** A reward for the stages of several formation souls together. */
export const zhenhunReward2 = record({
  id: int,
  /** Their lines, "type#type". */
  typeCount: text,
  total: int,
  reward: items,
  /** Its picture before and after. */
  picture: text,
  picture1: text,
});
