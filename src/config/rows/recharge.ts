import { conditions, int, number, record, text } from '../shapes';

/** Something that is bought with money. */
export const recharge = record({
  id: int,
  name: text,
  desc: text,
  /** Yuan. */
  rmb: number,
  yuanbao: int,
  condition: conditions,
  recharge: text,
  /** 1: the payment page lists it. */
  type: int,
  chongzhileixing: int,
  /** Listed once something this dear was bought. */
  preId: int,
  /** The list that it stands in. */
  rechargetype: text,
  /** Gifts by time and count: "day#purchases#box#limit", joined by "|", and a picture for each. */
  newGift: text,
  newLabel: text,
  /** 1: with a member badge, 2: while the first gift is chosen. */
  members: int,
});
