import { id, int, record } from '../shapes';

/** An inscription, by its item. */
export const mingwenByItemId = record({
  itemId: id('item'),
  /** At most three of a group may be inlaid. */
  group: int,
  level: int,
});
