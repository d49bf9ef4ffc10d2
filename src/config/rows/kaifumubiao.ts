import { id, int, items, link, record, text } from '../shapes';

/** A goal of the first days, for the player and for the whole server. */
export const kaifumubiao = record({
  id: int,
  activityId: id('activitys'),
  /** Above 1000 it is no goal: its reward is what the page shows off. */
  group: int,
  groupName: text,
  showAim: text,
  link: link,
  gerenCount: int,
  quanfuCount: int,
  reward: items,
});
