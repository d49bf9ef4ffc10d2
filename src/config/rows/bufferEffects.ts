import { id, int, record } from '../shapes';

/** How a running buff shows on its bearer; the row's id is the buff's. */
export const bufferEffects = record({
  id: int,
  /** Plays as long as the buff runs. */
  effect: id('effect'),
  /** Plays once when it begins. */
  startEffect: id('effect'),
  /** Colours the figure, as a number; 0 leaves it. */
  tint: int,
  sound: int,
});
