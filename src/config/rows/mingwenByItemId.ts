import { gains, id, int, record } from '../shapes';

/** An inscription, by its item. */
export const mingwenByItemId = record({
  itemId: id('item'),
  /** At most three of a group may be inlaid. */
  group: int,
  level: int,
  /** One text, or one a career joined by "&". */
  attribute: gains,
  /** 1: the inscription window lists it. */
  bag: int,
});
