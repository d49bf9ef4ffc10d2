import { id, int, link, record, text } from '../shapes';

/** The card that opens the paid rewards of a road of cultivation. */
export const xiuxingroadcard = record({
  id: int,
  activityId: id('activitys'),
  /** The names of the free and the paid rewards. */
  name1: text,
  name2: text,
  rmb: int,
  rechargeId: id('recharge'),
  description: text,
  /** Where the road's value is gathered. */
  jump: link,
});
