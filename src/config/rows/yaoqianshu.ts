import { int, items, record, text } from '../shapes';

/** A level of the money tree. */
export const yaoqianshu = record({
  lv: int,
  desc: text,
  cost1: items,
  cost2: items,
  /** Points that lead to the next level. */
  num: int,
  nextId: int,
  reward: items,
  /** For owners of the monthly card. */
  extraReward: items,
});
