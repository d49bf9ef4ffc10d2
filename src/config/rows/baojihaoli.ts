import { id, int, items, record, text } from '../shapes';

/** A pack whose contents are multiplied. */
export const baojihaoli = record({
  id: int,
  activityId: id('activitys'),
  /** The first and last day of the character on which it is sold, "day#day". */
  createDay: text,
  priceName: text,
  /** How often in a day. */
  buyLimit: int,
  rechargeId: id('recharge'),
  showReward: items,
});
