/** Rewards for days with a recharge, or with a purchase in the store. */
import type { RowOf } from '#config/tables';
import { groupBy, inOrder, rowsWith } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { activityOf, gives, Offers, rowsOf, state } from '../activities/shapes';
import { daysPaid, paid, sumsOf } from '../orders';

/** How many of a hero's days were over when his round of an activity began. */
const rounds = ofHero(() => new Map<number, number>());
/**
 * With 9 days over and a round begun at 6, this gives 3. An activity without an entry counts from
 * the first day.
 */
const daysOfRound = (hero: Hero, activityId: number): number =>
  paid(hero).before.length - (rounds(hero).get(activityId) ?? 0);
/** Who has had everything begins anew on the next day. */
function beginAnew<Row>(hero: Hero, activityId: number, offers: Offers<Row>, rows: readonly Row[]): void {
  // Without the check for an empty list, an activity with no rows would count as finished and
  // start again every day.
  if (rows.length === 0 || offers.had(hero, rows).length < rows.length) return;
  offers.forget(hero, rows);
  // The start is keyed by activityId alone, so whatever uses the same id shares one round.
  rounds(hero).set(activityId, paid(hero).before.length);
}

// ---- an amount for each day

type Million = RowOf<'activityMillion'>[number][number];
/**
 * An unknown activity gives an empty list.
 */
const daysOf = (activityId: number): Million[] => rowsOf(content.tables.activityMillion[activityId] ?? {});
/** What a hero has recharged on the days that have brought him on, in yuan: a day on which he pays too little doesn't. */
function reached(hero: Hero, activityId: number): number[] {
  // Each day is measured against the next amount not yet met. If 10 and then 20 yuan are asked,
  // days of 12, 5 and 25 yuan give [12, 25]: the 5 is passed over and the 25 meets the second
  // amount. Once all amounts are met, Infinity keeps further days out.
  const rows = daysOf(activityId);
  const asked = rows.toSorted((a, b) => a.day2 - b.day2).map(({ money }) => money);
  const sums: number[] = [];
  for (const cents of sumsOf(hero, daysOfRound(hero, activityId))) {
    if (cents >= (asked[sums.length] ?? Infinity) * 100) sums.push(Math.floor(cents / 100));
  }
  return sums;
}
const ladders = (): number[] => Object.keys(content.tables.activityMillion).map(Number);
/**
 * Finds the activity by the identity of the row, so it needs the table's own row and not a copy.
 * With no match it gives 0.
 */
const ladderOf = (day: Million): number => ladders().find((id) => daysOf(id).includes(day)) ?? 0;
const days = new Offers<Million>(
  ({ id }) => id,
  (day, hero) => ({ reward: day.rate, isReached: reached(hero, ladderOf(day)).length >= day.day2 }),
  ({ day2 }) => day2 === 1,
);
const tellDays = state(ActivityModel, 239, 241, (hero, activityId) => ({
  bean: reached(hero, activityId).map((value, i) => ({ key: i + 1, value })),
  alreadyRewardList: days.had(hero, daysOf(activityId)).map(({ day2 }) => day2),
}));
// An unknown configId leaves `day` undefined and goes to `take` like that; the state is sent only
// if `take` reports success.
on(ActivityModel, 240, (hero, { activityId, configId }) => {
  const day = daysOf(activityId).find(({ id }) => id === configId);
  if (days.take(hero, day)) tellDays(hero, activityId);
});

// ---- packs of the day, and prizes for a number of days

const DAILY = 40001;
/**
 * Both conditions are joined with "&" into one text, so a pack asks for the two together.
 */
const packs = new Offers<RowOf<'dailypaynew'>>(
  ({ id }) => id,
  ({ reward, condition, collectioncondition }) => ({
    reward,
    condition: `${condition}&${collectioncondition}`,
  }),
).daily({ of: '每日累充', rows: () => Object.values(content.tables.dailypaynew) });
interface Prize {
  id: number;
  activityid: number;
  collection: number;
  showcondition: string;
  reward: string;
}
/**
 * Looks only at the days of the current round, so prizes have to be earned again after a new
 * beginning.
 */
const daysWithPay = (hero: Hero, activityId: number): number =>
  daysPaid(hero, 1, daysOfRound(hero, activityId));
/**
 * Serves the rows of daysrewards and of tehuileiji with the bare id as key, so the ids of the two
 * tables must not overlap.
 */
const prizes = new Offers<Prize>(
  ({ id }) => id,
  ({ reward, showcondition, collection, activityid }, hero) => ({
    reward,
    condition: showcondition,
    isReached: collection <= daysWithPay(hero, activityid),
  }),
  ({ collection }) => collection === 1,
);
const claimed = (hero: Hero, rows: Iterable<Prize>): number[] => prizes.had(hero, rows).map(({ id }) => id);

const tellPacks = state(ActivityModel, 279, 282, (hero) => {
  const activityID = activityOf(DAILY);
  const { dailypaynew, daysrewards } = content.tables;
  return {
    activityID,
    day: daysWithPay(hero, activityID),
    dailyRewardList: packs.had(hero, rowsWith(dailypaynew, 'activityid', activityID)).map(({ id }) => id),
    leijiRewardList: claimed(hero, rowsWith(daysrewards, 'activityid', activityID)),
  };
});
gives(
  ActivityModel,
  280,
  packs,
  ({ configId }) => content.tables.dailypaynew[configId],
  (hero) => tellPacks(hero),
);
gives(
  ActivityModel,
  281,
  prizes,
  ({ configId }) => content.tables.daysrewards[configId],
  (hero) => tellPacks(hero),
);

const tellPrizes = state(ActivityModel, 337, 339, (hero, activityId) => ({
  leiJiDay: daysWithPay(hero, activityId),
  reward: claimed(hero, inOrder(content.tables.tehuileiji[activityId])),
}));
const storePrizes = () => rowsOf(content.tables.tehuileiji);
// The request brings only a configId, so all activities of the store are searched for it.
gives(
  ActivityModel,
  338,
  prizes,
  ({ configId }) => storePrizes().find(({ id }) => id === configId),
  (hero, { id }) => tellPrizes(hero, storePrizes().find((row) => row.id === id)?.activityid),
);

/**
 * Object keys are strings, hence the conversion before an id is used as an activityId.
 */
function tellAll(hero: Hero): void {
  for (const id of ladders()) tellDays(hero, id);
  for (const id of Object.keys(content.tables.tehuileiji)) tellPrizes(hero, Number(id));
  tellPacks(hero);
}
when('paid', tellAll);
// Rounds are renewed before anything is told, so that the hero sees the new round at once.
when('dawned', (hero) => {
  for (const id of ladders()) beginAnew(hero, id, days, daysOf(id));
  const all: Prize[] = [...Object.values(content.tables.daysrewards), ...storePrizes()];
  // Prizes are grouped by activity because a round ends only when all prizes of that activity were
  // had; one left over keeps it going.
  for (const [id, rows] of groupBy(all, ({ activityid }) => activityid)) beginAnew(hero, id, prizes, rows);
  tellAll(hero);
});
