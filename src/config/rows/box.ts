import { int, record, text } from '../shapes';

/** What a box holds. */
export const box = record({
  /** Groups ";", entries "#", fields "-": item, count, -, career, sex, first and last open day, -, conditions of which each closes it. */
  items: text,
  /** 1: previews show the box itself. */
  openBox: int,
  isShow: int,
});
