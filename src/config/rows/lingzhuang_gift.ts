import { id, int, items, record, text } from '../shapes';

/** A gift that awakens gear of the camps. */
export const lingzhuang_gift = record({
  id: int,
  showReward: items,
  /** Yuan. */
  price: int,
  rechargeId: id('recharge'),
  /** The skill that it wakes; "{0}" is how often it has helped. */
  desc: text,
});
