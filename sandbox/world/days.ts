import { happened, when } from './happenings';
import type { Hero } from './Hero';
import { ofEach, ofHero } from './ofHero';
import type { World } from './World';

/** In seconds. */
export const DAY = 86_400;
export const WEEK = 7;

/** The server is a week old when it starts, so that what opens in the first days has opened. */
const opening = ofEach<World, number>((world) => world.midnight - (WEEK - 1) * DAY * 1000);
/** The calendar's milliseconds. */
export const openedAt = (world: World): number => opening(world);
export const openDay = (world: World): number =>
  1 + Math.round((world.midnight - opening(world)) / DAY / 1000);

/** The day of something that began at a server second. Its own day is the first; the next begins at midnight. */
export const dayOf = ({ world }: Hero, since: number): number =>
  Math.max(1, Math.ceil((world.midnight / 1000 + DAY - since) / DAY));

/** Weeks begin on Monday. */
export const weekOf = ({ midnight }: Pick<World, 'midnight'>): number =>
  Math.floor((Math.round(midnight / 1000 / DAY) + 3) / 7);

/** Whether a Monday is among the days that have just begun for a hero. */
export const hadMonday = (world: World, days: number): boolean =>
  weekOf(world) !== weekOf({ midnight: world.midnight - days * DAY * 1000 });

/** Saturday and Sunday. */
export const isWeekend = (world: World): boolean => [0, 6].includes(new Date(world.timeAt()).getDay());

/** Eight in the evening, when the day's lots are drawn. */
const EVENING = 20 * 3_600_000;
export const isEvening = (world: World): boolean => world.timeAt() - world.midnight >= EVENING;

const known = ofHero(({ world }) => ({ midnight: world.midnight }));

/** Whether a hero has played on the day before this one, or plays today. */
export const wasHereYesterday = (hero: Hero): boolean =>
  known(hero).midnight >= hero.world.midnight - DAY * 1000;

export const wasHereToday = (hero: Hero): boolean => known(hero).midnight === hero.world.midnight;

/** Whether what he did last is of this day, or of the one that ends at this midnight. */
export const playedToday = (hero: Hero): boolean => hero.world.heroes.has(hero) || wasHereToday(hero);

/** Tells that another day has begun for a hero, also while he was away. */
export function dawn(hero: Hero): void {
  const { midnight } = hero.world;
  const days = Math.round((midnight - known(hero).midnight) / 1000 / DAY);
  if (days === 0) return;
  known(hero).midnight = midnight;
  happened('dawning', hero, days);
  happened('dawned', hero, days);
}

/** The midnight that began the last day whose evening a hero has seen. */
const evenings = ofHero(() => ({ midnight: 0 }));

/** Tells once a day that the lots are drawn, also to who comes later. */
export function dusk(hero: Hero): void {
  const { midnight } = hero.world;
  if (evenings(hero).midnight === midnight || !isEvening(hero.world)) return;
  evenings(hero).midnight = midnight;
  happened('evening', hero);
}

/** What a feature keeps for a hero until midnight. `end` sees what the day leaves, `tell` what the next one begins with. */
export function ofDay<T extends object>(
  make: (hero: Hero) => T,
  { end, tell }: { end?: (hero: Hero, last: T) => void; tell?: (hero: Hero) => void } = {},
): (hero: Hero) => T {
  const kept = ofHero(make);
  when('dawned', (hero) => {
    end?.(hero, kept(hero));
    Object.assign(kept(hero), make(hero));
    tell?.(hero);
  });
  return kept;
}
