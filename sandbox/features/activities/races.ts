import { ActivityModel } from '#net/models/ActivityModel';
import { Long } from '#platform/Long';
import { content } from '../../content';
import { blankReply } from '../../server/blank';
import { on } from '../../server/messages';
import { playedToday } from '../../world/days';
import { figure } from '../../world/figure';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { knownHeroes } from '../../world/known';
import type { World } from '../../world/World';
import { paysPlaces } from '../podium';
import { measure, Race } from './measures';
import { isInSight, takesPlace } from './running';
import { activitiesOf, state, tellWithGroup } from './shapes';

const PLACES = 20;
/** Types of races that whoever pays comes further in. */
const FOR_PAYING = [Race.PAID, Race.NAMING];

const raceOf = (activityId: number): number => content.tables.activitys[activityId]?.activityType ?? 0;

/** What places ask for stands in words: "战力不低于500", "充值不低于100元". */
function leastFor(activityId: number): number {
  const [, least = 1, yuan] =
    /(\d+)(元?)/.exec(content.tables.activityranks[activityId]?.[0]?.rankNeedDesc ?? '') ?? [];
  const isInCents = !!yuan && raceOf(activityId) === Race.PAID;
  return Number(least) * (isInCents ? 100 : 1);
}

function rankingOf(world: World, activityId: number): Hero[] {
  const value = (one: Hero): number => measure(one, raceOf(activityId));
  const least = leastFor(activityId);
  // What was done on another day may count no more; what was paid for the server's name does.
  const isIn = (one: Hero): boolean => raceOf(activityId) === Race.NAMING || playedToday(one);
  const runners = knownHeroes(world).filter((one) => isIn(one) && value(one) >= least);
  return runners.sort((a, b) => value(b) - value(a)).slice(0, PLACES);
}

paysPlaces((world) =>
  Object.entries(content.tables.activityranks).flatMap(([id, bands]) => {
    const row = content.tables.activitys[id];
    // The day that is paid for is over already.
    if (!row || !takesPlace(world, row, 1)) return [];
    return {
      title: row.name,
      ranked: rankingOf(world, row.id),
      prizeOf: (place, hero) =>
        isInSight(hero, row.id)
          ? bands.find(({ start, end }) => place >= start && place <= end)?.showReward
          : undefined,
    };
  }),
);

/** The ranking of a race: everybody in the world takes part who has done enough for it. */
function tellRace(hero: Hero, activityId = 0): void {
  const row = content.tables.activitys[activityId];
  if (!row) return hero.warn('没有这个活动');
  const value = (one: Hero): number => measure(one, raceOf(activityId));
  const ranked = rankingOf(hero.world, activityId);
  const [firstRoleBean, secondRoleBean, thirdRoleBean] = ranked.map(figure);
  const rankInfoList = ranked.map((one, place) => ({
    rank: place + 1,
    rid: one.lid,
    roleName: one.name,
    career: one.career,
    param: value(one),
  }));
  hero.send(ActivityModel, 5, {
    ...blankReply(ActivityModel, 5),
    groupId: row.group,
    rankInfoBeanList: [{ activityId, rankInfoList, firstRoleBean, secondRoleBean, thirdRoleBean }],
    selfData: value(hero),
  });
  const own = value(hero);
  const power = { activityId, power: Long.fromNumber(own) };
  if (row.activityType === Race.SUITS) hero.send(ActivityModel, 82, power);
  if (row.activityType === Race.WEAPONS) hero.send(ActivityModel, 83, power);
  if (row.activityType === Race.INGOTS) hero.send(ActivityModel, 18, { activityId, yuanbaoNum: own });
}
on(ActivityModel, 27, (hero, { activityId }) => tellRace(hero, activityId));
tellWithGroup(Race.BOSSES, tellRace);
when('killed', (hero, { isBoss }) => {
  if (isBoss) for (const id of activitiesOf(Race.BOSSES)) tellRace(hero, id);
});
function tellRaces(hero: Hero, types: readonly number[]): void {
  for (const { id, activityType } of Object.values(content.tables.activitys)) {
    if (types.includes(activityType)) tellRace(hero, id);
  }
}
when('paid', (hero) => tellRaces(hero, FOR_PAYING));
// When the day has begun for the others, too.
when('dawned', (hero) => {
  if (hero.client) hero.world.clock.after(1000, () => tellRaces(hero, [...FOR_PAYING, Race.BOSSES]));
});

/** Races for what was done show it beside the ranking. */
state(ActivityModel, 251, 250, (hero, activityId) => ({ count: measure(hero, raceOf(activityId)) }));
