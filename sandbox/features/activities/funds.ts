/*
 * Runs two funds that a hero's first recharge starts: one pays by the days since that moment, the
 * other by a count that goes up at dawn. Both read the state in `funds`, which 'paid' starts and
 * 'dawned' moves on. The first fund goes in rounds and gives its rows in order, so a claim depends
 * on earlier claims as well as on the day. Payments and dawns send both funds again.
 */
import type { RowOf } from '#config/tables';
import { ActivityModel } from '#net/models/ActivityModel';
import { Long } from '#platform/Long';
import { content } from '../../content';
import { DAY, dayOf } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { past } from '../../world/past';
import { paid } from '../orders';
import { activitiesOf, gives, Offers, telling, tellWithGroup } from './shapes';

const Page = { GROWTH: 173, LOGIN: 174 } as const;
/** The second at which a hero's first recharge has started his funds, 0 before; and the days on which he has come since. */
const funds = ofHero((hero) => ({
  since: past(hero, hero.world.seconds() - 2 * DAY),
  days: past(hero, 3),
}));
/**
 * Kept in seconds, sent in milliseconds.
 */
const begun = (hero: Hero): Long => Long.fromNumber(funds(hero).since * 1000);
/**
 * While the funds haven't begun this is 0, so rows from day 1 on stay shut.
 */
const today = (hero: Hero): number => (funds(hero).since ? dayOf(hero, funds(hero).since) : 0);

// ---- day by day, one row after the other, in rounds

type Day = RowOf<'activityCZJiJin'>[number] & { activityId: number };
/** The last row of a fund only says that it ends there. */
const END = -1;
const daysOf = (activityId: number): Day[] =>
  (content.tables.activityCZJiJin[activityId] ?? [])
    .filter(({ group }) => group !== END)
    .map((row) => ({ ...row, activityId }));
/** The day to which a hero has come in the round of a row. */
function roundDay(hero: Hero, { activityId, group }: Day): number {
  // Rows of lower groups are subtracted, one day each: with 7 rows in the first group, day 9 is
  // day 2 of the second. Before a round starts the result is 0 or less.
  const earlier = daysOf(activityId).filter((day) => day.group < group);
  return today(hero) - earlier.length;
}
const days = new Offers<Day>(
  ({ activityId, id }) => `${activityId} ${id}`,
  (row, hero) => ({
    reward: row.reward,
    isReached: row.day <= roundDay(hero, row) && !isAhead(hero, row),
  }),
  ({ id }) => id === 1,
);
/** An earlier day isn't claimed yet. */
const isAhead = (hero: Hero, { activityId, id }: Pick<Day, 'activityId' | 'id'>): boolean =>
  daysOf(activityId).some((day) => day.id < id && days.count(hero, day) === 0);

const tellDays = telling(ActivityModel, 187, (hero, activityId) => {
  const all = daysOf(activityId);
  const claimed = days.had(hero, all);
  // daysOf copies its rows on each call, so `includes` can match only because `claimed` was picked
  // from this same `all`.
  const open = all.find((row) => row.day <= roundDay(hero, row) && !claimed.includes(row));
  // With nothing open, the last claimed row stays current; with nothing claimed either, cfgId and
  // roundDay are 0.
  const current = open ?? claimed.at(-1);
  return {
    rewardList: claimed.map(({ id }) => id),
    rechargeTime: begun(hero),
    cfgId: current?.id ?? 0,
    rechargeCount: paid(hero).yuan,
    roundDay: current ? roundDay(hero, current) : 0,
    lastTime: begun(hero),
  };
});
tellWithGroup(Page.GROWTH, tellDays);
gives(
  ActivityModel,
  188,
  days,
  ({ activityId, configId }) => daysOf(activityId).find(({ id }) => id === configId),
  (hero, { activityId }) => tellDays(hero, activityId),
);

// ---- for days with a login

const logins = new Offers<RowOf<'ActJijinDic'>>(
  ({ id }) => id,
  ({ reward, day }, hero) => ({ reward, isReached: day <= funds(hero).days }),
  ({ day }) => day === 1,
);
const tellLogins = telling(ActivityModel, 198, (hero) => {
  const claimed = logins.had(hero, Object.values(content.tables.ActJijinDic));
  return [
    `SWORD_FUND_RECHARGE_TIME&${begun(hero)}`,
    `SWORD_FUND_LOGIN&${funds(hero).days}`,
    ...claimed.map(({ day, activityId }) => `${day}#${activityId}&1`),
  ];
});
tellWithGroup(Page.LOGIN, tellLogins);
gives(
  ActivityModel,
  197,
  logins,
  ({ configId }) => content.tables.ActJijinDic[configId],
  (hero) => tellLogins(hero),
);

function tellFunds(hero: Hero): void {
  for (const id of activitiesOf(Page.GROWTH)) tellDays(hero, id);
  tellLogins(hero);
}
when('paid', (hero) => {
  // The first recharge fixes the start; later ones change neither value.
  funds(hero).since ||= hero.world.seconds();
  funds(hero).days ||= 1;
  tellFunds(hero);
});
when('dawned', (hero) => {
  // A count of 0 stays 0 until the funds begin. After a first recharge it is 1, then 2 at the next
  // dawn, which reaches the login row of day 2.
  if (funds(hero).days) funds(hero).days++;
  tellFunds(hero);
});
