import { int, list, record, text } from '../shapes';

/** The levels of sublimation of one zodiac position. */
export const linggenshenghua = list(
  record({
    level: int,
    /** Experience that completes the level. */
    exp: int,
    attribute: text,
  }),
);
