/** Rewards for what was recharged: by day, by number of days, and in all. */
import type { RowOf } from '#config/tables';
import { inOrder, rowsWith } from '#logic/rows';
import { toNumber } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { measureCondition } from '../../world/conditions';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { activityOf, gives, Offers, rowsOf, state } from '../activities/shapes';
import { paid } from '../orders';

// Conditions that ask for yuan of today, and of all days.
measureCondition(102, (hero) => paid(hero).today / 100);
measureCondition(219, (hero) => paid(hero).yuan);

/** Everybody has recharged, and bought in the store, on the two days before this one. */
const TODAY = 3;
/**
 * In yuan, like the amounts it is compared with.
 */
const EARLIER = 100;
/**
 * With 4550 cents paid today, days 1 and 2 give 100, day 3 gives 45.5, and later days give 0.
 */
const ofDay = (hero: Hero, day: number): number =>
  day < TODAY ? EARLIER : day === TODAY ? paid(hero).today / 100 : 0;

// ---- an amount for each day

type Million = RowOf<'activityMillion'>[number][number];
const daysOf = (activityId: number): Million[] => rowsOf(content.tables.activityMillion[activityId] ?? {});
/**
 * The amount is compared before rounding. On day 3 a goal of 30 needs 3000 cents today; days 1 and
 * 2 are reached at once by every hero if they ask for 100 or less.
 */
const days = new Offers<Million>(
  ({ id }) => id,
  ({ rate, day2, money }, hero) => ({ reward: rate, isReached: ofDay(hero, day2) >= money }),
  ({ day2 }) => day2 === 1,
);
/**
 * Sends exactly three days with keys from 1, rounded down: 2999 cents today show as 29.
 */
const tellDays = state(ActivityModel, 239, 241, (hero, activityId) => ({
  bean: Array.from({ length: TODAY }, (_, i) => ({ key: i + 1, value: Math.floor(ofDay(hero, i + 1)) })),
  alreadyRewardList: days.had(hero, daysOf(activityId)).map(({ day2 }) => day2),
}));
// An id that is not on this ladder is found as undefined and passed on to `take`; the state goes
// out only after a take that succeeded.
on(ActivityModel, 240, (hero, { activityId, configId }) => {
  if (
    days.take(
      hero,
      daysOf(activityId).find(({ id }) => id === configId),
    )
  )
    tellDays(hero, activityId);
});

// ---- packs of the day, and prizes for a number of days

const DAILY = 40001;
/**
 * A pack has to meet both conditions, joined into one text with "&".
 */
const packs = new Offers<RowOf<'dailypaynew'>>(
  ({ id }) => id,
  ({ reward, condition, collectioncondition }) => ({
    reward,
    condition: `${condition}&${collectioncondition}`,
  }),
);
interface Prize {
  id: number;
  collection: number;
  showcondition: string;
  reward: string;
}
/**
 * The day count is fixed, so prizes for up to three days are open, subject to showcondition, and
 * those for four or more stay closed. Rows of daysrewards and tehuileiji share this object and its
 * key, so their ids must differ.
 */
const prizes = new Offers<Prize>(
  ({ id }) => id,
  ({ reward, showcondition, collection }) => ({
    reward,
    condition: showcondition,
    isReached: collection <= TODAY,
  }),
  ({ collection }) => collection === 1,
);
const claimed = (hero: Hero, rows: Iterable<Prize>): number[] => prizes.had(hero, rows).map(({ id }) => id);

/**
 * The lists hold only the rows of the activity that the page shows now, so claims from another
 * activity don't appear.
 */
const tellPacks = state(ActivityModel, 279, 282, (hero) => {
  const activityID = activityOf(DAILY);
  const { dailypaynew, daysrewards } = content.tables;
  return {
    activityID,
    day: TODAY,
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
  leiJiDay: TODAY,
  reward: claimed(hero, inOrder(content.tables.tehuileiji[activityId])),
}));
const storePrizes = () => rowsOf(content.tables.tehuileiji);
// Prize has no activityid, so the row is looked up again by its id to find out which page to tell.
gives(
  ActivityModel,
  338,
  prizes,
  ({ configId }) => storePrizes().find(({ id }) => id === configId),
  (hero, { id }) => tellPrizes(hero, storePrizes().find((row) => row.id === id)?.activityid),
);

// ---- all that was ever recharged

const free = new Offers<RowOf<'mianfeileichong'>>(
  ({ id }) => id,
  ({ reward, num }, hero) => ({ reward, isReached: num <= paid(hero).yuan }),
);
/**
 * One page's rows; claiming and telling both go through here, so they cover the same set.
 */
const freeOf = (activityId: number) => rowsWith(content.tables.mianfeileichong, 'activityId', activityId);
const tellFree = state(ActivityModel, 344, 345, (hero, activityId) => ({
  recharge: paid(hero).yuan,
  reward: free.had(hero, freeOf(activityId)).map(({ id }) => id),
}));
// Claims all that is due at once, and stays silent if there was nothing to take.
on(ActivityModel, 346, (hero, { activityId }) => {
  if (free.takeAll(hero, freeOf(activityId))) tellFree(hero, activityId);
});

const RING = 461001;
type RingGoal = RowOf<'hunhuan_goals'>[number];
/**
 * No isReached is given here: whether a ring can be had rests on its condition alone, passed as
 * text.
 */
export const ring = new Offers<RingGoal>(
  ({ id }) => id,
  ({ reward, condition }) => ({ reward, condition: String(condition) }),
);
/**
 * Rows come in table order, and code that picks the last ring as the best depends on it.
 */
export const ringGoals = (): RingGoal[] => inOrder(content.tables.hunhuan_goals[RING]);
const tellRing = state(ActivityModel, 347, 348, (hero) => ({
  activityId: RING,
  rewardList: ring.had(hero, ringGoals()).map(({ id }) => id),
}));
gives(
  ActivityModel,
  349,
  ring,
  ({ configId }) => ringGoals().find(({ id }) => id === configId),
  (hero) => tellRing(hero),
);

// ---- the right to name the server

const naming = new Offers<RowOf<'guanming'>>(
  () => 'naming',
  ({ reward, condition }, hero) => ({ reward, isReached: paid(hero).yuan >= toNumber(condition) }),
);
/**
 * Only the first row is on offer; an empty table gives undefined.
 */
const namingRow = () => inOrder(content.tables.guanming)[0];
/**
 * `required` carries whether the reward was already taken. All rows share the key 'naming', so one
 * claim settles it for the whole table.
 */
const tellNaming = state(ActivityModel, 331, 332, (hero) => ({
  hasGuanMingPower: true,
  required: naming.had(hero, inOrder(content.tables.guanming)).length > 0,
  rechargeProgress: paid(hero).yuan,
}));
// namingRow ignores the request, so whatever configId comes in, the first row is meant.
gives(ActivityModel, 330, naming, namingRow, (hero) => tellNaming(hero));

// Several rows share an activityId, and the Set keeps a page from being told once for each of
// them.
when('paid', (hero) => {
  for (const id of Object.keys(content.tables.activityMillion)) tellDays(hero, Number(id));
  for (const id of new Set(inOrder(content.tables.mianfeileichong).map((row) => row.activityId)))
    tellFree(hero, id);
  tellPacks(hero);
  tellNaming(hero);
});
