import { dict, int, items, record } from '../shapes';

/** A prize of the siege treasury, by the number of merges. */
export const shachengbaoku = dict(
  record({
    /** Its place on the board. */
    id: int,
    /** The line of the board. */
    showGroup: int,
    itemId: items,
  }),
);
