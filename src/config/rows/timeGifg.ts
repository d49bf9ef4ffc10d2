import { conditions, id, int, items, record, text } from '../shapes';

/** A gift that is on offer for a while. */
export const timeGifg = record({
  id: int,
  group: int,
  number: int,
  /** Seconds. */
  overtime: int,
  conditions: conditions,
  reward: items,
  rechargeid: id('recharge'),
  /** Yuan. */
  rmb: int,
  /** The names of the group, on the gift's button, and over the gift. */
  typename: text,
  giftname: text,
  giftpackname: text,
  /** How much it is worth: "200%". */
  picture1: text,
  /** The light round its name. */
  effects: id('effect'),
});
