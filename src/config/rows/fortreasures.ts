import { id, int, items, record } from '../shapes';

/** Whose hunts are counted. */
export const HuntTarget = { HERO: 1, SERVER: 2 } as const;

/** A treasure that hunts may find. */
export const fortreasures = record({
  id: int,
  activityId: id('activitys'),
  /** Which of several found at once the hero flies to: the highest. */
  subPriority: int,
  /** One of `HuntTarget`. */
  request: int,
  /** The hunts that find it for certain. */
  num: int,
  boxType: int,
  boxid: items,
  /** What a page shows of the hunt, in the activity's first row. */
  showBoxid: items,
});
