import { id, int, items, record, text } from '../shapes';

/** A reward of the hero road. */
export const xiakeConfig = record({
  id: int,
  layer: int,
  need: int,
  activityId: id('activitys'),
  levelinfo: text,
  reward: items,
});
