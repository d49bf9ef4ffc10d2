import { Long } from '#platform/Long';
import { Battlefield } from '../../world/Battlefield';
import { ofDay } from '../../world/days';
import type { Hero } from '../../world/Hero';

const whats = { jiFen: 'score', killCount: 'kills' } as const;

/** A battlefield of the kind that rewards the slaying of heroes. */
export function contest(isOnIt: (mapId: number) => boolean, tell: (hero: Hero) => void) {
  const field = new Battlefield(isOnIt, tell);
  const claimed = ofDay(() => ({ ids: [] as number[] }), {
    tell(hero) {
      if (isOnIt(hero.place?.id ?? 0)) tell(hero);
    },
  });

  return {
    best: field.best,
    scores(hero: Hero) {
      const { score, kills } = field.of(hero);
      return { jiFen: score, killCount: kills, reward: claimed(hero).ids };
    },
    ranking: ({ world }: Hero, what: keyof typeof whats) =>
      field.heroes(world, whats[what]).map(({ hero, rank }) => ({
        ranking: rank,
        uid: hero.lid,
        name: hero.name,
        score: Long.fromNumber(field.of(hero)[whats[what]]),
      })),
    /** Claims what a number of slain heroes earns, once. */
    claim(hero: Hero, row?: { id: number; param: number; reward: string }): void {
      if (!row || field.of(hero).kills < row.param) return hero.warn('条件未达成');
      if (claimed(hero).ids.includes(row.id)) return hero.warn('已领取');
      claimed(hero).ids.push(row.id);
      hero.gainAll(row.reward);
      tell(hero);
    },
  };
}
