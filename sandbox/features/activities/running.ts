import type { RowOf } from '#config/tables';
import { numbers } from '#logic/text/joined';
import { content } from '../../content';
import { missing } from '../../world/conditions';
import { DAY, openDay } from '../../world/days';
import type { Hero } from '../../world/Hero';
import { ofEach } from '../../world/ofHero';
import type { World } from '../../world/World';
import { dayOfLife } from '../role';

type Activity = RowOf<'activitys'>;

/** How activities name their days. Others run all the time here. */
const [OPENING, MERGE, HEROES, WEEKLY, MONTHLY] = [1, 2, 6, 13, 15];

/** Whether an activity takes place for all heroes alike: today, or so many days ago. */
export function takesPlace(world: World, { timeType, ...row }: Activity, ago = 0): boolean {
  const day = openDay(world) - ago;
  const isWithin = row.startTime <= day && day <= row.overTime;
  if (timeType === OPENING || timeType === MERGE) return isWithin;
  const date = new Date(world.timeAt() - ago * DAY * 1000);
  if (timeType === MONTHLY) return row.startTime <= date.getDate() && date.getDate() <= row.overTime;
  const weekday = date.getDay() || 7;
  return timeType !== WEEKLY || (isWithin && [row.fixStartTime, row.fixOverTime].includes(weekday));
}

/** Whether an activity has ended for a hero with one of the days that have just passed. */
export const hasJustEnded = (hero: Hero, activityId: number, days: number): boolean =>
  !runs(hero, activityId) && runs(hero, activityId, days);

/** Whether a hero finds an activity: the button of its hub comes with his level. Of what he has never seen he has forgotten nothing. */
export function isInSight(hero: Hero, activityId: number): boolean {
  const { activitys, activebuttons } = content.tables;
  const hub = `536#${activitys[activityId]?.group}`;
  const button = Object.values(activebuttons).find(({ data }) => data === hub);
  return !missing(hero, button?.showCondition ?? '');
}

/** The activity on whose page another one stands. */
const hosts = ofEach(
  (rows: typeof content.tables.activitys) =>
    new Map(Object.values(rows).flatMap(({ id, showGroup }) => numbers(showGroup).map((part) => [part, id]))),
);

/** Whether a hero can still get something from an activity, or could so many days ago: what stands on a page ends with it. */
export function runs(hero: Hero, activityId: number, ago = 0): boolean {
  const row = content.tables.activitys[activityId];
  const host = hosts(content.tables.activitys).get(activityId);
  if (!row || (host !== undefined && !runs(hero, host, ago))) return false;
  const day = dayOfLife(hero) - ago;
  const isOwn = row.timeType === HEROES;
  return isOwn ? row.startTime <= day && day <= row.overTime : takesPlace(hero.world, row, ago);
}
