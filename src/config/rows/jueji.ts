import { dict, each, id, int, record } from '../shapes';

/** A group of ultimate-skill pieces. */
export const jueji = dict(
  record({
    id: int,
    itemId: id('item'),
    /** Two suits joined by "&"; tooltips tell of the second. */
    suitId: each('equipsuit'),
  }),
);
