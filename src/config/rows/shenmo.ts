import { dict, id, int, items, record, text } from '../shapes';

/** The levels of one part of the god-demon body. The first row of a part is 1000 times its type. */
export const shenmo = dict(
  record({
    id: int,
    type: int,
    name: text,
    level: int,
    nextId: int,
    /** The chance of the next level, in hundredths of a percent. */
    upgrade: int,
    cost: items,
    /** What it costs to lose nothing by a failure. */
    extCost: items,
    attribute: text,
    effect: id('effect'),
    help: text,
  }),
);
