import { id, int, record } from '../shapes';

/** Something that flies over the map by the server's will. */
export const bullet = record({
  id: int,
  effect: id('effect'),
  /** Plays where it ends. */
  endEffect: id('effect'),
});
