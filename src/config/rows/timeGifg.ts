import { conditions, id, int, items, record } from '../shapes';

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
});
