import type { RowOf } from '#config/tables';
import { goalClaim } from '#data/activity/goalClaims';
import { isReady } from '#data/shapes/claims';
import { isToday } from '#logic/time/server';
import { gd } from '#registry';

type Goal = RowOf<'activitygoals'>[number];

/** What can be taken, else the one after the last that was, from the day after on. */
export function dailyGoal(id: number, goals: readonly Goal[]): Goal | undefined {
  const claims = goals.map(goalClaim);
  const time = gd.openings.actTimeDic[id];
  const last = time === undefined ? -1 : claims.findLastIndex(({ state }) => state === 'claimed');
  const next = time === undefined || isToday(time * 1000) ? last : last + 1;
  return goals[claims.findIndex(isReady)] ?? goals[Math.min(Math.max(next, 0), goals.length - 1)];
}
