import { conditions, int, items, record, text } from '../shapes';

/** A level of the privilege that is earned by goals. */
export const killVip = record({
  id: int,
  level: int,
  name: text,
  showCondition: conditions,
  /** Boss rewards added. */
  bosstimes: int,
  storeid: int,
  /** What activates it. */
  store: items,
});
