import { conditions, id, int, items, record } from '../shapes';

/** A gift for time online. */
export const onlineTime = record({
  id: int,
  actType: id('activitys'),
  times: int,
  extraCondition: conditions,
  reward: items,
});
