import { id, int, items, record } from '../shapes';

/** A level of the jade pendant. */
export const yupeiDic = record({
  id: int,
  nextId: id('yupeiDic'),
  cost: items,
});
