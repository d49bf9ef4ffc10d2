import { happened } from './happenings';
import type { Hero } from './Hero';
import { ofHero } from './ofHero';

/** In seconds. */
export const DAY = 86_400;

/** The day of something that began at a server second. Its own day is the first; the next begins at midnight. */
export const dayOf = ({ world }: Hero, since: number): number =>
  Math.max(1, Math.ceil((world.midnight / 1000 + DAY - since) / DAY));

const known = ofHero(({ world }) => ({ midnight: world.midnight }));

/** Tells that another day has begun for a hero, also while he was away. */
export function dawn(hero: Hero): void {
  const { midnight } = hero.world;
  if (known(hero).midnight === midnight) return;
  known(hero).midnight = midnight;
  happened('dawned', hero);
}
