import { conditions, dict, id, int, items, record, text } from '../shapes';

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
    desc: text,
    reward: items,
    /** A corner mark, and a number beside it. */
    mark: text,
    desc1: text,
    // Sets that follow each other: the set, the last one, its layout, and the title's picture.
    round: int,
    lastRound: int,
    showGroup: int,
    title: text,
  }),
);
