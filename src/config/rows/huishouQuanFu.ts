import { conditions, id, int, record, text } from '../shapes';

/** Something that the whole server can hand in. */
export const huishouQuanFu = record({
  id: int,
  activityId: id('activitys'),
  /** One item, or all of a "#"-list. */
  itemId: text,
  /** How often. */
  count: int,
  condition: conditions,
});
