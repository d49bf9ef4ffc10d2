import type { RowOf } from '#config/tables';
import { GoalAim } from '#logic/states';
import { numbers } from '#logic/text/joined';
import { when } from './happenings';
import type { Hero } from './Hero';
import { ofHero } from './ofHero';
import { past } from './past';

/** What a hero has done in his life: monsters that he has brought down, by their ids, and the bosses among them. */
const deeds = ofHero(() => ({ kills: new Map<number, number>(), killed: 0, bosses: 0 }));

// Before the features hear of it, which ask for these numbers.
when('killed', (hero, { monsterId, isBoss }) => {
  const { kills } = deeds(hero);
  kills.set(monsterId, (kills.get(monsterId) ?? 0) + 1);
  deeds(hero).killed++;
  if (isBoss) deeds(hero).bosses++;
});

export const killed = (hero: Hero): number => deeds(hero).killed;
export const bossesKilled = (hero: Hero): number => deeds(hero).bosses;

/** What he had done when his day began. Veterans have met a boss today. */
const before = ofHero((hero) => ({ killed: 0, bosses: -past(hero, 1) }));
when('dawned', (hero) => {
  const { killed: all, bosses } = deeds(hero);
  Object.assign(before(hero), { killed: all, bosses });
});
export const killedToday = (hero: Hero): number => killed(hero) - before(hero).killed;
export const bossesToday = (hero: Hero): number => bossesKilled(hero) - before(hero).bosses;

/** How far a hero is with a goal of hunting; one that names no monsters counts all. */
export function huntedFor(hero: Hero, { aim, param }: RowOf<'goals'>): number {
  if (aim !== GoalAim.KILL) return 0;
  const counts = numbers(param).map((monster) => deeds(hero).kills.get(monster) ?? 0);
  return param ? counts.reduce((sum, count) => sum + count, 0) : killed(hero);
}
