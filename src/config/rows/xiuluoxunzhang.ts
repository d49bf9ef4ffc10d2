import { gains, id, int, items, record } from '../shapes';

/** A star of the battlefield medal. */
export const xiuluoxunzhang = record({
  id: int,
  model: int,
  /** Its place among all stars. */
  xunzhanglv: int,
  level: int,
  star: int,
  nextId: id('xiuluoxunzhang'),
  cost: items,
  attribute: gains,
});
