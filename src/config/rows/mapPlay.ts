import { int, record } from '../shapes';

/** What is played on a map that many share. */
export const mapPlay = record({
  id: int,
  /** The kind of play. */
  mapType: int,
});
