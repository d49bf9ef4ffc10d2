import { conditions, dict, int, items, record } from '../shapes';

/** The slots of one equipment position. */
export const fabaokong = dict(
  record({
    id: int,
    /** The equipment position. */
    pos1: int,
    /** The slot's number within the position. */
    index: int,
    /** What opening it takes, and setting something in and out. */
    condition: conditions,
    cost: items,
    incost: items,
    outcost: items,
  }),
);
