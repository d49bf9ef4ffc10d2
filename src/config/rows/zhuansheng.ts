import { conditions, gains, id, int, record, text } from '../shapes';

/** A level of rebirth, as it is raised without trials. */
export const zhuansheng = record({
  id: int,
  nextId: id('zhuansheng'),
  condition: conditions,
  /** Alternatives joined by "|". */
  costitem: text,
  attr: gains,
  text,
  /** The continent on which it is raised, and the way there. */
  landid: int,
  deliverid: id('deliver'),
});
