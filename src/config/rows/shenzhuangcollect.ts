import { gains, id, int, items, list, record, text } from '../shapes';

/** The stages of one outfit collection. */
export const shenzhuangcollect = list(
  record({
    id: int,
    style: int,
    suitName: text,
    /** Pieces that the stage takes. */
    sub: int,
    /** All pieces of the collection. */
    total: int,
    reward: items,
    title: id('title'),
    /** Where the title is shown, "x#y#scale". */
    xys: text,
    item: id('item'),
    /** What the stage gives once its suit bonus is switched on. */
    att: gains,
  }),
);
