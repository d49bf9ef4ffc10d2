import { id, int, record, text } from '../shapes';

/** What donations for the castle earn. */
export const shaChengJuanXian = record({
  /** 1: a rank among the donors of an activity. 2: an amount, which gives a buff for good. */
  type: int,
  activityId: int,
  rank: int,
  /** Items, "#"-joined, one of each. */
  show4: text,
  goal: int,
  buffid: id('buff'),
});
