import { int, items, record } from '../shapes';

/** A star of the battlefield medal. */
export const xiuluoxunzhang = record({
  id: int,
  model: int,
  xunzhanglv: int,
  level: int,
  star: int,
  cost: items,
});
