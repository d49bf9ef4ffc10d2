import { conditions, id, int, items, record } from '../shapes';

/** A day of a fund that is bought in groups. */
export const touzinew = record({
  id: int,
  activityId: id('activitys'),
  group: int,
  /** The day from which it can be claimed. */
  limit: int,
  reward: items,
  recharge: id('recharge'),
  CollectionCondition: conditions,
  activityType: int,
});
