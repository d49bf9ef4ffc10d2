import type { RowOf } from '#config/tables';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import type { Hero } from '../../world/Hero';
import { paid } from '../orders';
import { gives, Offers, rowsOf, telling, tellWithGroup } from './shapes';

type Day = RowOf<'master'>[number];

const PAGE = 143;
/** The week has come to its third day when a player comes. */
const TODAY = 3;

const days = new Offers<Day>(
  ({ activityid, day, group }) => `${activityid} ${day} ${group}`,
  ({ day, money, reward }, hero) => ({ reward, isReached: day <= TODAY && paid(hero).today >= money }),
  ({ day }) => day === 1,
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

gives(
  ActivityModel,
  107,
  days,
  ({ activityId, day, group }) =>
    content.tables.master[activityId]?.find((row) => row.day === day && row.group === group),
  (hero, row) => hero.send(ActivityModel, 108, bean(hero, row)),
);
