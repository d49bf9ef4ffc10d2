import { id, int, items, record } from '../shapes';

/** A prize of the lucky draw. */
export const choujiang = record({
  id: int,
  activityid: id('activitys'),
  round: int,
  /** Its place on the ring. */
  index: int,
  item: items,
  /** Set: it lies on a special ground. */
  judgment: int,
  /** The text of `lang` that tells others of it. */
  display: id('lang'),
});
