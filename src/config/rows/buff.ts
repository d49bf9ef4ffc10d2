import { int, record, text } from '../shapes';

/** A state on a character: its picture, its text and its worth. */
export const buff = record({
  id: int,
  name: text,
  buffName: text,
  buffTips: text,
  icon: text,
  isshow: int,
  notShow: int,
  txt: text,
  txt1: text,
  /** The power it counts for. */
  nbvalue: int,
});
