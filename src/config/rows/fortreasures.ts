import { id, int, items, record } from '../shapes';

/** A treasure that hunts may find. */
export const fortreasures = record({
  id: int,
  activityId: id('activitys'),
  /** Which of several found at once the hero flies to: the highest. */
  subPriority: int,
  /** 1: the target of one player, 2: of the whole server. */
  request: int,
  /** The hunts that find it for certain. */
  num: int,
  boxType: int,
  boxid: items,
  /** What a page shows of the hunt, in the activity's first row. */
  showBoxid: items,
});
