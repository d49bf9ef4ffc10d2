import { dict, id, int, record } from '../shapes';

/** A group of ultimate-skill pieces. */
export const jueji = dict(
  record({
    id: int,
    itemId: id('item'),
  }),
);
