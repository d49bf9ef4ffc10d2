import { conditions, dict, int, record, text } from '../shapes';

/** The categories of the auction house, and their parts by number. */
export const paimai = dict(
  record({
    id: int,
    index: int,
    subType: int,
    /** The part; empty where there is only the whole. */
    name: text,
    /** The category. */
    show: text,
    conditions,
  }),
);
