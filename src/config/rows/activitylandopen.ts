import { conditions, id, int, items, record, text } from '../shapes';

/** A target of the rise through the clouds. */
export const activitylandopen = record({
  id: int,
  activityId: id('activitys'),
  name: text,
  /**
   * What is to be done, joined by "&": its condition, the characters that must have done it, then its tasks; each "item#amount"
   * and behind a "|" its name.
   */
  show: text,
  targetShow: text,
  targetCondition: conditions,
  /** How many characters must have done it. */
  TTnumble: int,
  /** 0: it also needs another target of the activity. */
  last: int,
  reward: items,
  /** What each of its parts brings by itself. */
  pointReward: items,
});
