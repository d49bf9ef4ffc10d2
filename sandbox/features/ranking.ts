import { RankModel } from '#net/models/RankModel';
import { Long } from '#platform/Long';
import { setting } from '../content';
import { blankListing } from '../server/blank';
import { on } from '../server/messages';
import type { Hero } from '../world/Hero';
import { knownHeroes } from '../world/known';
import { Walker } from '../world/Walker';
import { formationOf } from './growth/formations';
import { lives, rebirths } from './growth/rebirth';
import { starsOf } from './growth/relics';
import { floorOf } from './instances/towers';
import { paysPlaces } from './podium';

const PLACES = 100;
/** The floors of a tower count from here. */
const Floors = { FIRST: 100_000, SECOND: 200_000 } as const;

const blankRow = blankListing(RankModel, 2).rankDataBean[0]!;

/** Those who play by themselves have come as far as their level lets them. */
const floor = (one: Hero, tower: number): number =>
  one instanceof Walker ? Math.floor(one.level / tower) : floorOf(one, tower);

/** Who has climbed highest wears a title for a day. */
const [TITLE, CLIMBED] = [46044, { 1: '玲珑塔榜', 2: '异火塔榜' }] as const;
paysPlaces(({ heroes }) =>
  Object.entries(CLIMBED).map(([tower, title]) => {
    const floorBy = (one: Hero): number => floor(one, Number(tower));
    const ranked = [...heroes].filter((one) => floorBy(one) > 0).sort((a, b) => floorBy(b) - floorBy(a));
    return { title, ranked, prizeOf: (place) => (place === 1 ? `${setting(TITLE)}#1` : undefined) };
  }),
);

/** A new life counts for more than any level. */
const HIGHEST_LEVEL = 1000;

/** By what each kind ranks. */
const kinds: Readonly<Record<number, (one: Hero) => number>> = {
  1: (one) => rebirths(one) * HIGHEST_LEVEL + one.level,
  4: formationOf,
  15: starsOf,
  16: (one) => floor(one, 1),
  17: (one) => floor(one, 2),
};
/** These rank the power of one career each. */
const OF_CAREERS = 10;

/** Everybody who has played, players and others. */
on(RankModel, 1, (hero, { rankType }) => {
  const value = kinds[rankType] ?? ((one: Hero) => one.totalPower);
  const career = kinds[rankType] ? 0 : rankType - OF_CAREERS;
  const ranked = knownHeroes(hero.world)
    .filter((one) => value(one) > 0 && (career < 1 || career > 3 || one.career === career))
    .sort((a, b) => value(b) - value(a))
    .slice(0, PLACES);
  hero.send(RankModel, 2, { rankType, rankDataBean: ranked.map(rankRow) });
});

const rankRow = (one: Hero) => ({
  ...blankRow,
  uid: one.lid,
  name: one.name,
  career: one.career,
  rein: lives(one).cfgId,
  level: one.level,
  fightPower: Long.fromNumber(one.totalPower),
  unionName: one.guild?.name ?? '',
  zhenFa: Long.fromNumber(formationOf(one)),
  hallowsStar: starsOf(one),
  tongTianRoadId: Floors.FIRST + floor(one, 1),
  tongTianRoad2Id: Floors.SECOND + floor(one, 2),
});
