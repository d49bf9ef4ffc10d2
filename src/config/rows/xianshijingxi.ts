import { id, int, items, record } from '../shapes';

/** A task of a limited surprise. Its id is that of the task. */
export const xianshijingxi = record({
  id: int,
  activityId: id('activitys'),
  showgroup: int,
  goal: id('goals'),
  showReward: items,
});
