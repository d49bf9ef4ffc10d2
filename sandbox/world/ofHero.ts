import type { Hero } from './Hero';

/** What a feature keeps for every guild, world or whatever else: made when it is first asked for, gone with its owner. */
export function ofEach<K extends object, T>(make: (owner: K) => T): (owner: K) => T {
  const kept = new WeakMap<K, { value: T }>();
  return (owner) => {
    const known = kept.get(owner) ?? { value: make(owner) };
    kept.set(owner, known);
    return known.value;
  };
}

/** The same for every hero. */
export const ofHero: <T>(make: (hero: Hero) => T) => (hero: Hero) => T = ofEach;
