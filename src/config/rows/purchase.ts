import { conditions, dict, id, int, record } from '../shapes';

/** What an activity sells for money, by its row. */
export const purchase = dict(
  record({
    id: int,
    index: int,
    recharge: id('recharge'),
    rmb: int,
    /** How often. */
    time: int,
    showcondition: conditions,
    condition: conditions,
  }),
);
