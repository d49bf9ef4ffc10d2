import { id, ids, int, record } from '../shapes';

/** What donations for the castle earn. */
export const shaChengJuanXian = record({
  /** 1: a rank among the donors of an activity. 2: an amount, which gives a buff for good. */
  type: int,
  activityId: id('activitys'),
  rank: int,
  /** Items, "#"-joined, one of each. */
  show4: ids('item'),
  goal: int,
  buffid: id('buff'),
});
