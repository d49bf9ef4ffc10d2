import { conditions, dict, id, int, items, record, text } from '../shapes';

/** A gift pack, by activity. */
export const m_spbox = dict(
  record({
    id: int,
    showcondition: conditions,
    condition: conditions,
    name: text,
    /** Yuan. */
    buy: int,
    recharge: id('recharge'),
    reward: items,
    /** How often. */
    limit: int,
  }),
);
