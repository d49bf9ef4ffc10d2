import type { RowOf } from '#config/tables';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { Walker } from '../../world/Walker';
import { sumsOf } from '../orders';
import { lastFirstDay } from '../role';
import { activitiesOf, gives, Offers, rowsOf, telling, tellWithGroup } from './shapes';

type Day = RowOf<'master'>[number];

const PAGE = 143;
/** What asks for a recharge asks for it on that very day, but waits to be taken. */
const isReached = (hero: Hero, { day, money }: Day): boolean =>
  day <= lastFirstDay(hero) && (sumsOf(hero)[day - 1] ?? 0) >= money;

const days = new Offers<Day>(
  ({ activityid, day, group }) => `${activityid} ${day} ${group}`,
  (row, hero) => ({ reward: row.reward, isReached: isReached(hero, row) }),
  ({ day }) => day === 1,
).kept(
  '七日豪礼',
  () => rowsOf(content.tables.master),
  ({ activityid }) => activityid,
);
const bean = (hero: Hero, row: Day) => ({
  activityId: row.activityid,
  day: row.day,
  group: row.group,
  rewardState: days.state(hero, row),
});
tellWithGroup(
  PAGE,
  telling(ActivityModel, 106, (hero) => rowsOf(content.tables.master).map((row) => bean(hero, row))),
);

// What so many days bring on top comes by itself.
const totals = new Offers<RowOf<'mastershow'>[number] & { activityId: number }>(
  ({ activityId, id }) => `${activityId} ${id}`,
  ({ activityId, value, reward }, hero) => {
    const claimed = days.had(hero, content.tables.master[activityId] ?? []);
    return { reward, isReached: new Set(claimed.map(({ day }) => day)).size >= value };
  },
);
function giveTotals(hero: Hero, activityId = 0): void {
  const rows = (content.tables.mastershow[activityId] ?? []).map((row) => ({ ...row, activityId }));
  for (const row of rows) if (totals.why(hero, row) === undefined) totals.take(hero, row);
  hero.send(ActivityModel, 109, { activityId, rewardList: totals.had(hero, rows).map(({ id }) => id) });
}
tellWithGroup(PAGE, giveTotals);
// Days whose gifts have just been sent after him count, too.
when('dawned', (hero) => {
  if (!(hero instanceof Walker)) for (const id of activitiesOf(PAGE)) giveTotals(hero, id);
});

gives(
  ActivityModel,
  107,
  days,
  ({ activityId, day, group }) =>
    content.tables.master[activityId]?.find((row) => row.day === day && row.group === group),
  (hero, row) => {
    hero.send(ActivityModel, 108, bean(hero, row));
    giveTotals(hero, row.activityid);
  },
);
