import { conditions, dict, gains, int, items, record, text } from '../shapes';

/** The levels of divine casting of one equipment slot. */
export const zhuangbeishenzhu = dict(
  record({
    id: int,
    StdMode: int,
    level: int,
    /** The id of the next level's row. */
    next: int,
    condition: conditions,
    item: items,
    sort: int,
    typeName: text,
    /** What the piece in the slot gains; the pages show it as the other two. */
    att_score: gains,
    atShow: gains,
    attShow: gains,
    /** More lines, joined by "<br>". */
    show: text,
  }),
);
