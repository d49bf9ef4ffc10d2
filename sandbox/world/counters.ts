import { CountModel } from '#net/models/CountModel';
import { Long } from '#platform/Long';
import { when } from './happenings';
import type { Hero } from './Hero';
import { ofHero } from './ofHero';

/**
 * Kinds that outlive the day: gifts that wait, bosses for a weapon, recipes, cards, what was bought, and last stands. The
 * others count what is done in one.
 */
const LASTING = [252, 254, 256, 258, 262, 266];

/** What a hero has used or done, by kind and key. */
const counters = ofHero(() => new Map<string, { countType: number; groupId: Long; countNum: number }>());

export const counted = (hero: Hero, kind: number, key = 0): number =>
  counters(hero).get(`${kind} ${key}`)?.countNum ?? 0;

/** Counts further, and tells the client, whose rules read these counters. */
export function count(hero: Hero, kind: number, key = 0, more = 1): void {
  const counter = {
    countType: kind,
    groupId: Long.fromNumber(key),
    countNum: counted(hero, kind, key) + more,
  };
  counters(hero).set(`${kind} ${key}`, counter);
  hero.send(CountModel, 2, counter);
}

when('entered', (hero) => hero.send(CountModel, 1, [...counters(hero).values()]));
when('dawned', (hero) => {
  const daily = [...counters(hero).values()].filter(({ countType }) => !LASTING.includes(countType));
  for (const counter of daily) counter.countNum = 0;
  hero.send(CountModel, 1, daily);
});
