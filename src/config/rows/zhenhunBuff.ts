import { dict, int, record, text } from '../shapes';

/** What the stages of a formation line lend, by stage. */
export const zhenhunBuff = dict(
  record({
    id: int,
    nextid: int,
    needlevel: int,
    buffname: text,
    bufflevel: int,
    buffdesc: text,
    /** What the next level asks for. */
    desc: text,
    icon1: text,
    icon2: text,
  }),
);
