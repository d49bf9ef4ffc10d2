import { CountModel } from '#net/models/CountModel';
import { Long } from '#platform/Long';
import { when } from './happenings';
import type { Hero } from './Hero';
import { ofHero } from './ofHero';

/** What a hero has used or done today, by kind and key. A day here lasts as long as the server runs. */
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
