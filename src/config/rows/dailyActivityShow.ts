import { conditions, id, int, items, link, record, text } from '../shapes';

/** What the calendar says of an event of the day. Its key is that of the event. */
export const dailyActivityShow = record({
  showConditions: conditions,
  activityId: id('dailyActivityTime'),
  sequence: int,
  icon: text,
  descShow: text,
  showReward: items,
  links: link,
});
