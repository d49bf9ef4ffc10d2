import { Long } from '#platform/Long';
import { when } from '../../world/happenings';
import { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';

/** Points for a monster, a boss, and another hero. */
const Worth = { MONSTER: 1, BOSS: 20, HERO: 10 } as const;

/**
 * An event on maps of its own: points for what is slain there, and a count of the heroes. Everybody has come half-way to the
 * first reward already, so that there is something to see.
 */
export function contest(isOnIt: (mapId: number) => boolean, tell: (hero: Hero) => void) {
  const scores = ofHero(() => ({ jiFen: 0, killCount: 3, reward: [] as number[] }));

  const score = (hero: Hero, points: number, slain = 0): void => {
    if (!hero.place || !isOnIt(hero.place.id)) return;
    scores(hero).jiFen += points;
    scores(hero).killCount += slain;
    tell(hero);
  };
  when('killed', (hero, monster) => score(hero, monster.isBoss ? Worth.BOSS : Worth.MONSTER));
  when('died', (hero, killer) => {
    const by = killer?.master;
    if (by instanceof Hero && by !== hero) score(by, Worth.HERO, 1);
  });

  return {
    scores,
    /** Those who have scored, the best first. */
    ranking: (hero: Hero, what: 'jiFen' | 'killCount') =>
      [...hero.world.heroes]
        .filter((one) => scores(one).jiFen > 0)
        .sort((a, b) => scores(b)[what] - scores(a)[what])
        .map((one, place) => ({
          ranking: place + 1,
          uid: one.lid,
          name: one.name,
          score: Long.fromNumber(scores(one)[what]),
        })),
    /** Claims what a number of slain heroes earns, once. */
    claim(hero: Hero, row?: { id: number; param: number; reward: string }): void {
      const { killCount, reward } = scores(hero);
      if (!row || killCount < row.param) return hero.warn('条件未达成');
      if (reward.includes(row.id)) return hero.warn('已领取');
      reward.push(row.id);
      hero.gainAll(row.reward);
      tell(hero);
    },
  };
}
