import { gains, id, int, items, record, text } from '../shapes';

/** A level of the jade pendant. */
export const yupeiDic = record({
  id: int,
  level: int,
  nextId: id('yupeiDic'),
  cost: items,
  attr: gains,
  /** Pictures of its name and itself. */
  pic1: text,
  pic2: text,
  effect: id('effect'),
  /** "_#x#y#percent". */
  location: text,
});
