import { id, int, record } from '../shapes';

/** A rebirth level. */
export const zhuanshengtype = record({
  id: int,
  level: int,
  /** The map of the challenge that leads to it. */
  challenges: id('map'),
});
