/** Rewards for days with a recharge, or with a purchase in the store. */
import type { RowOf } from '#config/tables';
import { inOrder, rowsWith } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { activityOf, gives, Offers, rowsOf, state } from '../activities/shapes';
import { daysPaid, paid } from '../orders';

/** What a hero has recharged on each day on which he did, in yuan. */
const daily = (hero: Hero): number[] =>
  [...paid(hero).before, paid(hero).today].flatMap((cents) => (cents > 0 ? Math.floor(cents / 100) : []));

// ---- an amount for each day

type Million = RowOf<'activityMillion'>[number][number];
const daysOf = (activityId: number): Million[] => rowsOf(content.tables.activityMillion[activityId] ?? {});
const days = new Offers<Million>(
  ({ id }) => id,
  ({ rate, day2, money }, hero) => ({ reward: rate, isReached: (daily(hero)[day2 - 1] ?? 0) >= money }),
  ({ day2 }) => day2 === 1,
);
const tellDays = state(ActivityModel, 239, 241, (hero, activityId) => ({
  bean: daily(hero).map((value, i) => ({ key: i + 1, value })),
  alreadyRewardList: days.had(hero, daysOf(activityId)).map(({ day2 }) => day2),
}));
on(ActivityModel, 240, (hero, { activityId, configId }) => {
  const day = daysOf(activityId).find(({ id }) => id === configId);
  if (days.take(hero, day)) tellDays(hero, activityId);
});

// ---- packs of the day, and prizes for a number of days

const DAILY = 40001;
const packs = new Offers<RowOf<'dailypaynew'>>(
  ({ id }) => id,
  ({ reward, condition, collectioncondition }) => ({
    reward,
    condition: `${condition}&${collectioncondition}`,
  }),
).daily();
interface Prize {
  id: number;
  collection: number;
  showcondition: string;
  reward: string;
}
const prizes = new Offers<Prize>(
  ({ id }) => id,
  ({ reward, showcondition, collection }, hero) => ({
    reward,
    condition: showcondition,
    isReached: collection <= daysPaid(hero, 1),
  }),
  ({ collection }) => collection === 1,
);
const claimed = (hero: Hero, rows: Iterable<Prize>): number[] => prizes.had(hero, rows).map(({ id }) => id);

const tellPacks = state(ActivityModel, 279, 282, (hero) => {
  const activityID = activityOf(DAILY);
  const { dailypaynew, daysrewards } = content.tables;
  return {
    activityID,
    day: daysPaid(hero, 1),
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
  leiJiDay: daysPaid(hero, 1),
  reward: claimed(hero, inOrder(content.tables.tehuileiji[activityId])),
}));
const storePrizes = () => rowsOf(content.tables.tehuileiji);
gives(
  ActivityModel,
  338,
  prizes,
  ({ configId }) => storePrizes().find(({ id }) => id === configId),
  (hero, { id }) => tellPrizes(hero, storePrizes().find((row) => row.id === id)?.activityid),
);

function tellAll(hero: Hero): void {
  for (const id of Object.keys(content.tables.activityMillion)) tellDays(hero, Number(id));
  tellPacks(hero);
}
when('paid', tellAll);
when('dawned', tellAll);
