import type { RowOf } from '#config/tables';
import { rowsWith } from '#logic/rows';
import { serverNow } from '#logic/time/server';
import type { Reply } from '#net/defineModel';
import type { ActivityModel } from '#net/models/ActivityModel';
import { cm, gd } from '#registry';
import { READY_FIRST } from '../shapes/goals';

export type FundRow = RowOf<'touzinew'>;
type Bean = NonNullable<Reply<typeof ActivityModel, 275>['beanList'][number]>;

/** A fund that the player has or could buy. */
export interface Fund {
  actid: number;
  buy: boolean;
  hide: boolean;
  /** When it was bought, in server seconds. */
  day: number;
  day2: number;
  /** The rows claimed. */
  rewardMap: Record<number, boolean | undefined>;
  /** The prize for all groups is taken. */
  bigReward: boolean;
}

/** Funds count their states like this. */
export const box = READY_FIRST;
export const Time = { OPENING: 1, ROLE: 6, PUSHED_ROLE: 14 } as const;

const byDay = new WeakMap<readonly FundRow[], readonly FundRow[]>();

/** In the order of their days: worked out once, since every red dot asks for them. */
export function rowsOf(activityId: number): readonly FundRow[] {
  const rows = rowsWith(cm.touzinew, 'activityId', activityId);
  const known = byDay.get(rows) ?? rows.toSorted((a, b) => a.limit - b.limit);
  byDay.set(rows, known);
  return known;
}

export function newFund(actid: number, bigReward = false, bean?: Bean): Fund {
  const now = Math.floor(serverNow() / 1000);
  const rewardMap = Object.fromEntries((bean?.rewardList ?? []).map((id) => [id, true]));
  return {
    actid,
    buy: !!bean,
    hide: false,
    day: bean?.day ?? now,
    day2: bean?.day2 ?? now,
    rewardMap,
    bigReward,
  };
}

export function getMaxDay(activityId: number): number {
  return rowsOf(activityId).at(-1)?.limit ?? 0;
}

// The day of a fund by the calendar: since the server opened, since the character was made.

export function getDay2(activityId: number): number {
  const row = cm.activitys[activityId];
  if (!row) return 0;
  const day = gd.openings.getRoleActivityOpenDay(activityId) || gd.serv.openDay - row.startTime + 1;
  return Math.min(day, getMaxDay(activityId));
}

export function getDay3(activityId: number): number {
  const row = cm.activitys[activityId];
  if (!row) return 0;
  const pushed = row.timeType === Time.PUSHED_ROLE ? gd.openings.getRoleActivityOpenDay(activityId) : 0;
  return Math.min(pushed || gd.serv.createDay - row.startTime + 1, getMaxDay(activityId));
}

/** Days since the last merge of servers. */
export function getMergeDay(activityId: number): number {
  const { startTime = 1 } = cm.activitys[activityId] ?? {};
  return Math.min(gd.serv.hefuDay - startTime + 1, getMaxDay(activityId));
}

/** By the activity's own way to count days; -1 for others. */
export function getTouZiTypeDay(activityId: number): number {
  const timeType = cm.activitys[activityId]?.timeType;
  if (timeType === Time.OPENING) return getDay2(activityId);
  return timeType === Time.ROLE ? getDay3(activityId) : -1;
}
