import { conditions, id, int, items, record, text } from '../shapes';

/** Equipment whose first drops are rewarded. */
export const zhuangbeishoubao = record({
  id: int,
  activityId: id('activitys'),
  condition: conditions,
  /** How many rewards there are, for all and for one player. */
  count: int,
  personalCount: int,
  /** Items, "#"-joined. */
  equipId: text,
  /** The first of them is shown; one text or one a career joined by "|". */
  showId: text,
  sort: int,
  reward: items,
});
