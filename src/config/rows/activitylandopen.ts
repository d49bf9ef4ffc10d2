import { conditions, id, int, record, text } from '../shapes';

/** A target of the rise through the clouds. */
export const activitylandopen = record({
  id: int,
  activityId: id('activitys'),
  /** What is to be done, joined by "&": two texts, then its tasks. */
  show: text,
  targetShow: text,
  targetCondition: conditions,
  /** How many characters must have done it. */
  TTnumble: int,
  /** 0: it also needs another target of the activity. */
  last: int,
});
