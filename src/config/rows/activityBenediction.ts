import { conditions, id, int, items, record } from '../shapes';

/** A reward for blessings. Of those at one gear, the last whose condition holds counts. */
export const activityBenediction = record({
  id: int,
  activityId: id('activitys'),
  gear: int,
  condition: conditions,
  show: items,
});
