import { id, int, list, record } from '../shapes';

/** The gems of one kind for the dragon outfit. */
export const longhunronghe = list(
  record({
    itemId: id('item'),
    type: int,
    level: int,
  }),
);
