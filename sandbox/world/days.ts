import type { Hero } from './Hero';

/** In seconds. */
export const DAY = 86_400;

/** The day of something that began at a server second. Its own day is the first; the next begins at midnight. */
export const dayOf = ({ world }: Hero, since: number): number =>
  Math.max(1, Math.ceil((world.midnight / 1000 + DAY - since) / DAY));
