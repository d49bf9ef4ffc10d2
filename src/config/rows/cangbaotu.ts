import { int, record, text } from '../shapes';

/** What treasure maps lead to. */
export const cangbaotu = record({
  /** 1: a box of rewards. */
  type: int,
  param: text,
});
