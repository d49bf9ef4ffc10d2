import { id, int, items, record } from '../shapes';

/** A reward for a number of hunts. */
export const countTreasure = record({
  id: int,
  activityId: id('activitys'),
  index: int,
  count: int,
  reward: items,
});
