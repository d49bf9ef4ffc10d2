import { int, items, record, text } from '../shapes';

/** A day of the seven days of tasks. */
export const qirifengshen = record({
  id: int,
  /** The day, from 1. */
  group: int,
  data: text,
  name: text,
  reward: items,
});
