import { conditions, id, int, record, text } from '../shapes';

/** A step of rebirth. */
export const zhuansheng = record({
  id: int,
  nextId: id('zhuansheng'),
  condition: conditions,
  /** Alternatives joined by "|". */
  costitem: text,
});
