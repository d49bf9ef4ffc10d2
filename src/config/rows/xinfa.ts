import { dict, id, list, record } from '../shapes';

/** Stones by what they go into: gems by socket (0), soul and holy stones by kind (1). */
export const xinfa = dict(
  list(
    record({
      itemid: id('item'),
    }),
  ),
);
