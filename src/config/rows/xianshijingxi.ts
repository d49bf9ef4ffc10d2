import { id, int, items, link, record, text } from '../shapes';

/** A task of a limited surprise. Its id is that of the task. */
export const xianshijingxi = record({
  id: int,
  activityId: id('activitys'),
  showgroup: int,
  goal: id('goals'),
  showReward: items,
  /** The name and the picture of its group. */
  groupName: text,
  picture: text,
  /** What is to be done, and where. */
  showAim: text,
  link: link,
});
