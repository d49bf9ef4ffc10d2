/*
 * Sells funds in groups and pays out what a bought group gives day by day. A purchase writes its
 * time into one map per hero, and from that map follow which days are reached, whether the free
 * gift may be had and whether the prize for the whole fund is due. Purchases and claims of days or
 * prizes then tell the client the fund's state anew, while a claimed gift changes a counter
 * instead.
 */
import type { RowOf } from '#config/tables';
import { rowsBy, rowsWith } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { content, setting } from '../../content';
import { count } from '../../world/counters';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { gives, Offers, sells, telling } from '../activities/shapes';
import { dayOfLife } from '../role';
import { DAY, dayOf, openDay } from '../../world/days';

type Row = RowOf<'touzinew'>;

/** Funds that count their days since the server opened, since it was merged (on that day), or since the hero was made. */
const [OPENING, HEROES, MERGED] = [1, 6, 42007];
/** Tells the client that the free gift of a fund waits. */
const FREE_GIFTS = 252;
/** Pets have the prize of a setting for who has all groups, others one that their rows name, or none. */
const [PETS, GREAT_PRIZE] = [42005, 46041];
const prizeOf = ({ activityId, superBonus }: Row): string =>
  superBonus || (content.tables.activitys[activityId]?.showType === PETS ? setting(GREAT_PRIZE) : '');

const rowsOf = (activityId: number): readonly Row[] =>
  rowsWith(content.tables.touzinew, 'activityId', activityId);
const groupsOf = (activityId: number): Set<number> => new Set(rowsOf(activityId).map(({ group }) => group));
/**
 * The activity is part of the key because group numbers repeat from fund to fund.
 */
const keyOf = ({ activityId, group }: { activityId: number; group: number }): string =>
  `${activityId} ${group}`;

/** When a hero has bought a group. Veterans have the first of funds that have several, since two days. */
const bought = ofHero((hero) => {
  const { veterans } = hero.world;
  // Any row beyond group 1 shows that its fund has several groups; the many rows of one fund fall
  // together on one key of the map.
  const firsts = Object.values(content.tables.touzinew).filter(({ group }) => veterans && group > 1);
  return new Map(firsts.map((row) => [keyOf({ ...row, group: 1 }), hero.world.seconds() - 2 * DAY]));
});

/**
 * A group that isn't bought is on day 0, which keeps rows with a limit from 1 up out of reach.
 * Where days count from the opening, a start of 3 makes day 5 the fund's day 3, so a late buyer
 * reaches limits 1 to 3 at once.
 */
function dayOfFund(hero: Hero, row: Row): number {
  const { timeType, showType, startTime = 0 } = content.tables.activitys[row.activityId] ?? {};
  const since = bought(hero).get(keyOf(row));
  if (since === undefined) return 0;
  if (timeType === OPENING || showType === MERGED) return openDay(hero.world) - startTime + 1;
  return timeType === HEROES ? dayOfLife(hero) - startTime + 1 : dayOf(hero, since);
}

const days = new Offers<Row>(
  ({ id }) => id,
  (row, hero) => ({
    reward: row.reward,
    condition: row.CollectionCondition,
    isReached: row.limit <= dayOfFund(hero, row),
  }),
  ({ limit, group, activityId }) => limit === 1 && group === 1 && groupsOf(activityId).size > 1,
).kept(
  '投资',
  () => Object.values(content.tables.touzinew),
  ({ activityId }) => activityId,
);
/**
 * Gift and prize belong to more than one day, so the first row of each activity stands for them
 * here.
 */
const firstRows = (): Row[] =>
  [...rowsBy(content.tables.touzinew, 'activityId').values()].flatMap(([first]) => first ?? []);
const gifts = new Offers<Row>(keyOf, (row, hero) => ({
  reward: row.freegift,
  isReached: row.freegift !== '' && bought(hero).has(keyOf(row)),
})).kept('投资', firstRows, ({ activityId }) => activityId);
/**
 * The key is the activity alone, so the prize counts once for a fund, whichever row asks. Owning
 * two groups out of three isn't enough.
 */
const prizes = new Offers<Row>(
  ({ activityId }) => activityId,
  (row, hero) => ({
    reward: prizeOf(row),
    isReached:
      prizeOf(row) !== '' &&
      [...groupsOf(row.activityId)].every((group) => bought(hero).has(keyOf({ ...row, group }))),
  }),
).kept('投资', firstRows, ({ activityId }) => activityId);

const tell = telling(ActivityModel, 275, (hero, activityID) => ({
  bigReward: prizes.had(hero, rowsOf(activityID).slice(0, 1)).length > 0,
  beanList: [...groupsOf(activityID)].flatMap((group) => {
    const day = bought(hero).get(keyOf({ activityId: activityID, group }));
    const rewardList = days.had(
      hero,
      rowsOf(activityID).filter((row) => row.group === group),
    );
    // A group that isn't bought yields an empty list, which `flatMap` drops, so the client hears
    // of bought groups only.
    return day ? { group, day, day2: day, rewardList: rewardList.map(({ id }) => id) } : [];
  }),
}));
when('entered', (hero) => {
  for (const id of rowsBy(content.tables.touzinew, 'activityId').keys()) tell(hero, id);
});

gives(
  ActivityModel,
  274,
  days,
  ({ configId }) => content.tables.touzinew[configId],
  (hero, { activityId }) => tell(hero, activityId),
);
gives(
  ActivityModel,
  276,
  gifts,
  ({ configId }) => content.tables.touzinew[configId],
  (hero, { activityId }) => count(hero, FREE_GIFTS, activityId, -1),
);
gives(
  ActivityModel,
  306,
  prizes,
  ({ activityId }) => rowsOf(activityId)[0],
  (hero, { activityId }) => tell(hero, activityId),
);

/** A group is sold as a whole: its first day stands for it. */
const groups = new Offers<Row>(keyOf, (row, hero) => ({
  reward: '',
  limit: bought(hero).has(keyOf(row)) ? 0 : 1,
}));
sells(
  groups,
  () => rowsWith(content.tables.touzinew, 'limit', 1),
  ({ recharge }) => recharge,
  (hero, row) => {
    // The purchase must be noted before `tell`, which reads this map; it also brings the group's
    // limit down to 0, so that it can't be sold twice.
    bought(hero).set(keyOf(row), hero.world.seconds());
    tell(hero, row.activityId);
    if (row.freegift) count(hero, FREE_GIFTS, row.activityId);
  },
);
