import { int, record, text } from '../shapes';

/** An animation that windows and the world show: a sheet with its size and way of drawing. */
export const effect = record({
  id: int,
  /** Animation sheet. */
  model: int,
  /** Percent of the sheet's size; 0 is 100. */
  show: int,
  /** "add" for light. */
  blendmode: text,
  action: int,
  dir: int,
  x: int,
  y: int,
  /** 0 at the feet of its bearer, 1 below, 2 above it. */
  layer: int,
  sound: int,
});
