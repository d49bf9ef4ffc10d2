import { id, int, items, record } from '../shapes';

/** A goal of the first days, for the player and for the whole server. */
export const kaifumubiao = record({
  id: int,
  activityId: id('activitys'),
  group: int,
  gerenCount: int,
  quanfuCount: int,
  reward: items,
});
