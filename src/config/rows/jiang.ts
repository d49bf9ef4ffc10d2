import { dict, gains, int, items, record, text } from '../shapes';

/** The levels of one general soul. */
export const jiang = dict(
  record({
    id: int,
    type: int,
    name: text,
    model: int,
    /** The equipment slot that the general guards. */
    pos: int,
    /** The id of the next level's row. */
    nextId: int,
    cost: items,
    /** The stage that conditions and suits count. */
    lv: int,
    attribute: gains,
  }),
);
