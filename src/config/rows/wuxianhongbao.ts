import { int, items, record, text } from '../shapes';

/** A red packet that is had for vouchers. */
export const wuxianhongbao = record({
  id: int,
  cost: items,
  reward: items,
  singleCount: int,
  // In the first row: how many a day, and "yuan#number" for those that a recharge adds.
  recoveryCount: int,
  addCount: text,
});
