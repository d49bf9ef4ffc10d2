import { dict, int, items, record, text } from '../shapes';

/** The levels of one sect skill. Names, icons and texts stand by career. */
export const menpaiskill = dict(
  record({
    id: int,
    group: int,
    level: int,
    /** Its place in the list. */
    index: int,
    name: text,
    icon1: text,
    icon2: text,
    icon3: text,
    text1: text,
    text2: text,
    text3: text,
    att: text,
    need: items,
  }),
);
