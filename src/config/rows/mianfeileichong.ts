import { id, int, items, record, text } from '../shapes';

/** A reward of the free recharge. */
export const mianfeileichong = record({
  id: int,
  activityId: id('activitys'),
  num: int,
  reward: items,
  /** A model with place and size, "model#x#y#percent". */
  model: text,
});
