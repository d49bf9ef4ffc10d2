import { conditions, dict, each, id, int, items, record, text } from '../shapes';

/** A group of ultimate-skill pieces. */
export const jueji = dict(
  record({
    id: int,
    itemId: id('item'),
    itemName: text,
    effect: id('effect'),
    /** Shown, not taken: wearing a piece costs nothing else. */
    cost: items,
    /** Of the first piece of a group: its tab, the mark on it, and when it shows. */
    suitName: text,
    jiaobiao: text,
    showCondition: conditions,
    /** Two suits joined by "&"; tooltips tell of the second. */
    suitId: each('equipsuit'),
  }),
);
