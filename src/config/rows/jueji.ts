import { dict, id, int, record, text } from '../shapes';

/** A group of ultimate-skill pieces. */
export const jueji = dict(
  record({
    id: int,
    itemId: id('item'),
    /** Two suits joined by "&"; tooltips tell of the second. */
    suitId: text,
  }),
);
