import { RankModel } from '#net/models/RankModel';
import { Long } from '#platform/Long';
import { blankListing } from '../server/blank';
import { on } from '../server/messages';
import type { Hero } from '../world/Hero';

/** The kinds that rank something else than levels. */
const Kind = { POWER: 11 } as const;
const PLACES = 100;

const blankRow = blankListing(RankModel, 2).rankDataBean[0]!;

/** Everybody in the world, players and others. */
on(RankModel, 1, (hero, { rankType }) => {
  const value = (one: Hero): number => (rankType >= Kind.POWER ? one.totalPower : one.level);
  const ranked = [...hero.world.heroes].sort((a, b) => value(b) - value(a)).slice(0, PLACES);
  hero.send(RankModel, 2, { rankType, rankDataBean: ranked.map(rankRow) });
});

const rankRow = (one: Hero) => ({
  ...blankRow,
  uid: one.lid,
  name: one.name,
  career: one.career,
  level: one.level,
  fightPower: Long.fromNumber(one.totalPower),
  unionName: one.guild?.name ?? '',
});
