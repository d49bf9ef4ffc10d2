import { id, int, items, record, text } from '../shapes';

/** An offer for a single yuan. */
export const onefold = record({
  id: int,
  activityid: id('activitys'),
  name: text,
  reward: items,
  /** The price, and the recharge in cents that opens it. */
  moneyType: id('item'),
  offprice: int,
  recharge: int,
});
