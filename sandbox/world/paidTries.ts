import type { Hero } from './Hero';
import { ofHero } from './ofHero';

interface Day {
  bought: number;
  /** All that the day leaves, free ones among them. */
  left: number;
}

/** Tries that heroes have paid for and not used: a new day brings its free ones besides. `key` names the kind, where there are several. */
export function paidTries() {
  const kept = ofHero(() => new Map<number, number>());
  const of = (hero: Hero, key = 0): number => kept(hero).get(key) ?? 0;
  return {
    of,
    endDay: (hero: Hero, { bought, left }: Day, key = 0): void =>
      void kept(hero).set(key, Math.min(of(hero, key) + bought, left)),
  };
}
