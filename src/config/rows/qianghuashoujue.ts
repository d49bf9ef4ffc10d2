import { dict, int, items, record } from '../shapes';

/** The strengthening levels of one mount talent, by its item. */
export const qianghuashoujue = dict(
  record({
    level: int,
    nextId: int,
    needItem: items,
  }),
);
