import { int, record, text } from '../shapes';

/** A style that texts name by number. */
export const textstyle = record({
  /** Six hexadecimal digits. */
  textColor: text,
  stroke: int,
  strokeColor: text,
  /** 0 is 16. */
  size: int,
  underline: int,
  bold: int,
});
