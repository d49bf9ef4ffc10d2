import { dict, gains, int, items, record, text } from '../shapes';

/** Tempering of a special ring, by ring and level. */
export const tejiecuilian = dict(
  record({
    attr: gains,
    showbuff: text,
    needItem: items,
    probability: int,
  }),
);
