import type { Hero } from './Hero';

/** What a feature keeps for every hero: made when it is first asked for, gone with him. */
export function ofHero<T>(make: (hero: Hero) => T): (hero: Hero) => T {
  const kept = new WeakMap<Hero, { value: T }>();
  return (hero) => {
    const known = kept.get(hero) ?? { value: make(hero) };
    kept.set(hero, known);
    return known.value;
  };
}
