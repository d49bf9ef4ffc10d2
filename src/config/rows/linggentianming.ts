import { id, int, list, record } from '../shapes';

/** The destiny cards of one continent. */
export const linggentianming = list(
  record({
    /** The card's item. */
    id: id('item'),
    /** A second item that counts as the same card. */
    itemid: id('item'),
    area: int,
  }),
);
