import { id, int, record } from '../shapes';

/** A goal of the castle's donations. */
export const shaChengJuanXian = record({
  /** 2: reaching it gives a buff. */
  type: int,
  goal: int,
  buffid: id('buff'),
});
