import { conditions, id, ids, int, items, record } from '../shapes';

/** Something that the whole server can hand in. */
export const huishouQuanFu = record({
  id: int,
  activityId: id('activitys'),
  /** One item, or all of a "#"-list. */
  itemId: ids('item'),
  /** How often. */
  count: int,
  condition: conditions,
  /** The piece that is found or handed in, and what that earns. */
  equipId: id('item'),
  reward: items,
});
