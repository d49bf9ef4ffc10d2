import { conditions, id, int, items, record, text } from '../shapes';

/** A pack for recharging on a day. */
export const dailypaynew = record({
  id: int,
  activityid: id('activitys'),
  sequence: int,
  /** Whether it is listed, and whether it can be claimed. */
  condition: conditions,
  collectioncondition: conditions,
  reward: items,
  /** Its text, with "{s}" for the yuan. */
  text: text,
  displayprice: int,
  jiaoBiao2: text,
});
