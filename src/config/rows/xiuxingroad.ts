import { id, int, items, record, text } from '../shapes';

/** A step of the road of cultivation. */
export const xiuxingroad = record({
  id: int,
  activityId: id('activitys'),
  index: int,
  goalsCount: int,
  text: text,
  /** Free, and for who has bought the pass. */
  reward: items,
  extraReward: items,
});
