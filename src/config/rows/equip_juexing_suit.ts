import { int, record } from '../shapes';

/** A tier of the awakening suit. */
export const equip_juexing_suit = record({
  id: int,
  /** Levels of all equipment types together. */
  sumLevel: int,
});
