import { Long } from '#platform/Long';
import { FightMode } from '#scene/relations';
import { Battlefield } from '../../world/Battlefield';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { strikesThere } from '../../world/relations';
import { Offers } from '../activities/shapes';

const whats = { jiFen: 'score', killCount: 'kills' } as const;

interface Row {
  id: number;
  /** So many heroes have to fall. */
  param: number;
  reward: string;
}

/** A battlefield of the kind that rewards the slaying of heroes. */
export function contest(
  isOnIt: (mapId: number) => boolean,
  tell: (hero: Hero) => void,
  { name, rows }: { name: string; rows: () => readonly Row[] },
) {
  const field = new Battlefield(isOnIt, tell);
  // Only those of his team are a player's friends there. Who plays by himself hunts, and hurts nobody by the way.
  strikesThere(({ client, place }) => (client && isOnIt(place?.id ?? 0) ? FightMode.GROUP : undefined));
  const rewards = new Offers<Row>(
    ({ id }) => id,
    ({ param, reward }, hero) => ({ reward, isReached: field.of(hero).kills >= param }),
  ).daily({ of: name, rows });
  when('dawned', (hero) => {
    if (isOnIt(hero.place?.id ?? 0)) tell(hero);
  });

  return {
    best: field.best,
    scores(hero: Hero) {
      const { score, kills } = field.of(hero);
      return { jiFen: score, killCount: kills, reward: rewards.had(hero, rows()).map(({ id }) => id) };
    },
    ranking: ({ world }: Hero, what: keyof typeof whats) =>
      field.heroes(world, whats[what]).map(({ hero, rank }) => ({
        ranking: rank,
        uid: hero.lid,
        name: hero.name,
        score: Long.fromNumber(field.of(hero)[whats[what]]),
      })),
    /** Claims what a number of slain heroes earns, once. */
    claim(hero: Hero, rewardId: number): void {
      const row = rows().find(({ id }) => id === rewardId);
      if (rewards.take(hero, row)) tell(hero);
    },
  };
}
