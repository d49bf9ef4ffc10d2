import { dict, gains, int, items, record, text } from '../shapes';

/** The strengthening levels of one mount talent, by its item. */
export const qianghuashoujue = dict(
  record({
    level: int,
    name: text,
    nextId: int,
    needItem: items,
    attr2: gains,
    showAttr: gains,
    /** What the level does in words, one text a career joined by "|". */
    showbuff: text,
  }),
);
