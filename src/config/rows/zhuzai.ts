import { conditions, id, int, items, record } from '../shapes';

/** A privilege in the primordial world. */
export const zhuzai = record({
  id: int,
  condition: conditions,
  recharge: id('recharge'),
  /** What it gives a day, and once when it is opened. */
  gift: items,
  kaiton: items,
});
