import { dict, int, items, record, text } from '../shapes';

/** Tempering of a special ring, by ring and level. */
export const tejiecuilian = dict(
  record({
    attr: text,
    showbuff: text,
    needItem: items,
    probability: int,
  }),
);
