import { id, int, record } from '../shapes';

/** A treasure that hunts may find. */
export const fortreasures = record({
  id: int,
  activityId: id('activitys'),
  /** Which of several found at once the hero flies to: the highest. */
  subPriority: int,
  /** 1: the target of one player, 2: of the whole server. */
  request: int,
  num: int,
});
