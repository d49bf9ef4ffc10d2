import { conditions, id, int, items, record } from '../shapes';

/** A daily special. The first of an activity is for a day, the second for several. */
export const meiritehui = record({
  id: int,
  activityId: id('activitys'),
  recharge: id('recharge'),
  /** 1: counted every day anew. */
  refresh: int,
  show: conditions,
  reward: items,
  rmb: int,
  power: int,
});
