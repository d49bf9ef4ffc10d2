import type { RowOf } from '#config/tables';
import { ActivityTimeUtil, cm, gd } from '#registry';
import { checkCondition } from '../conditions/check';
import { numbers } from '../text/joined';
import { DAY_SECONDS } from '../time/server';

export type ActivityRow = RowOf<'activitys'>;

/** Whether an activity runs now for this character. One without a row doesn't. */
export function isRunning(activity: ActivityRow | number | undefined): boolean {
  const row = typeof activity === 'number' ? cm.activitys[activity] : activity;
  return !!row && ActivityTimeUtil.checkActivityState(row);
}

/** Whether it runs and its conditions hold. */
export function isOpen(activity: ActivityRow | number | undefined): boolean {
  const row = typeof activity === 'number' ? cm.activitys[activity] : activity;
  return isRunning(row) && checkCondition(row?.conditions);
}

/** Activities that run by the days of each hero. */
const BY_HERO = 6;

/** The day to which an activity has come, the first is 1: of the server, or of the hero. */
export const activityDay = ({ timeType, startTime }: ActivityRow): number =>
  (timeType === BY_HERO ? gd.serv.createDay : gd.serv.openDay) - startTime + 1;

/** How many whole days of an activity come after this one; no end that is known is none. */
export function daysAhead(row: ActivityRow): number {
  const end = ActivityTimeUtil.checkActivityLastTime(row)?.endtime ?? Infinity;
  return Math.max(0, Math.round((end - gd.serv.curZeroTime / 1000) / DAY_SECONDS) - 1);
}

/** An activity and those that stand with it on its page, its own id first. */
export function withCompanions(activityId: number): number[] {
  return activityId ? [activityId, ...numbers(cm.activitys[activityId]?.showGroup)] : [];
}
