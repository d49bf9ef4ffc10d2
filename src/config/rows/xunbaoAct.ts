import { dict, id, int, items, record, text } from '../shapes';

/** The special prizes that a hunt has for the whole server, by activity. */
export const xunbaoAct = dict(
  record({
    index: int,
    itemid: items,
    /** How many there are in all. */
    count: int,
    fortreasureId: id('fortreasures'),
    /** The effect around its cell. */
    quality: text,
  }),
);
