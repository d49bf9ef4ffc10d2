import { gains, int, list, record } from '../shapes';

/** The levels of sublimation of one zodiac position. */
export const linggenshenghua = list(
  record({
    level: int,
    /** Experience that completes the level. */
    exp: int,
    attribute: gains,
  }),
);
