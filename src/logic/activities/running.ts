import type { RowOf } from '#config/tables';
import { ActivityTimeUtil, cm } from '#registry';
import { checkCondition } from '../conditions/check';
import { numbers } from '../text/joined';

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

/** An activity and those that stand with it on its page, its own id first. */
export function withCompanions(activityId: number): number[] {
  return activityId ? [activityId, ...numbers(cm.activitys[activityId]?.showGroup)] : [];
}
