import { conditions, id, int, items, link, record, text } from '../shapes';

/** A day of a fund that is bought in groups. */
export const touzinew = record({
  id: int,
  activityId: id('activitys'),
  group: int,
  /** The day from which it can be claimed. */
  limit: int,
  reward: items,
  recharge: id('recharge'),
  CollectionCondition: conditions,
  activityType: int,
  /** What its page says of the day, or of the group. */
  desc: text,
  /** The name of the group's button, or its picture. */
  button: text,
  picture: text,
  link: link,
  /** What the whole fund gives once for free. */
  freegift: items,
  /** The prize for who has bought all groups, and 1 in the group that shows it. */
  superBonus: items,
  confirm: int,
});
