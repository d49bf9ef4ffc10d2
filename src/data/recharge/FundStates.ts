import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { groupBy, rowsBy, rowsWith } from '#logic/rows';
import { daysBetween } from '#logic/time/dailyEvents';
import { serverNow } from '#logic/time/server';
import type { Reply } from '#net/defineModel';
import type { ActivityModel } from '#net/models/ActivityModel';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import { goalState, READY_FIRST } from '../shapes/goals';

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
/** Funds whose groups all count from the day on which the character was made. */
const BY_ROLE_DAY = [30016, 30116];
/** Pets have a prize of their own, others one that their rows name, or none. */
const PETS = 42005;
const Time = { OPENING: 1, ROLE: 6, PUSHED_ROLE: 14 } as const;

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

/** How far the player's funds have come: their days, and the state of each row. */
export abstract class FundStates extends DataBase {
  data: Record<number, Fund | undefined> = {};
  groupData: Record<number, Record<number, Fund> | undefined> = {};

  getDataByActid(activityId: number): Fund {
    return (this.data[activityId] ??= newFund(activityId));
  }

  getDataByActidAndGroup(activityId: number, group: number): Fund {
    const groups = (this.groupData[activityId] ??= {});
    return (groups[group] ??= newFund(activityId));
  }

  /** The rows by activity, each fund in the order of its days. */
  get fmtConfig(): Record<number, readonly FundRow[] | undefined> {
    const activities = [...rowsBy(cm.touzinew, 'activityId').keys()];
    return Object.fromEntries(activities.map((id) => [id, rowsOf(id)]));
  }

  getMaxDay(activityId: number): number {
    return rowsOf(activityId).at(-1)?.limit ?? 0;
  }

  /** The rows of a fund by group. */
  getCfg(activityId: number): Record<number, FundRow[]> {
    return Object.fromEntries(groupBy(rowsOf(activityId), ({ group }) => group));
  }

  getListCfg(activityId: number): Record<number, FundRow[]> {
    return this.getCfg(activityId);
  }

  // The day of a fund: since it was bought, since the server opened, since the character was made.

  getDay(activityId: number, group?: number): number {
    const fund = group === undefined ? this.data[activityId] : this.groupData[activityId]?.[group];
    if (!fund) return 0;
    // Who buys it now begins today.
    const passed = fund.buy ? daysBetween(fund.day * 1000, serverNow()) : 0;
    return Math.min(passed + 1, this.getMaxDay(activityId));
  }

  getDay2(activityId: number): number {
    const row = cm.activitys[activityId];
    if (!row) return 0;
    const day = gd.openings.getRoleActivityOpenDay(activityId) || gd.serv.openDay - row.startTime + 1;
    return Math.min(day, this.getMaxDay(activityId));
  }

  getDay3(activityId: number): number {
    const row = cm.activitys[activityId];
    if (!row) return 0;
    const pushed = row.timeType === Time.PUSHED_ROLE ? gd.openings.getRoleActivityOpenDay(activityId) : 0;
    return Math.min(pushed || gd.serv.createDay - row.startTime + 1, this.getMaxDay(activityId));
  }

  /** Days since the last merge of servers. */
  getMergeDay(activityId: number): number {
    const { startTime = 1 } = cm.activitys[activityId] ?? {};
    return Math.min(gd.serv.hefuDay - startTime + 1, this.getMaxDay(activityId));
  }

  /** A row's state by the fund that it belongs to and that fund's day. */
  private stateOf({ id, limit }: FundRow, fund: Fund | undefined, day: number): number {
    if (!fund) return box.ahead;
    return box[goalState(fund.buy && limit <= day, !!fund.rewardMap[id])];
  }

  /** The same for rows of groups, whose own conditions count too. */
  private groupState(row: FundRow, day: number): number {
    if (!checkCondition(row.CollectionCondition)) return box.ahead;
    return this.stateOf(row, this.groupData[row.activityId]?.[row.group], day);
  }

  getBoxState(row: FundRow): number {
    return this.stateOf(row, this.data[row.activityId], this.getDay(row.activityId));
  }

  getBoxState1(row: FundRow): number {
    const { activityId, group } = row;
    const isByRole = BY_ROLE_DAY.includes(activityId);
    return this.groupState(row, isByRole ? this.getDay3(activityId) : this.getDay(activityId, group));
  }

  getBoxState2(row: FundRow): number {
    return this.groupState(row, this.getDay2(row.activityId));
  }

  getBoxState3(row: FundRow): number {
    return this.groupState(row, this.getDay3(row.activityId));
  }

  getMergeState(row: FundRow): number {
    return this.groupState(row, this.getMergeDay(row.activityId));
  }

  /** The state by the activity's own way to count days; -1 for others. */
  getTouZiTypeState(row: FundRow): number {
    const timeType = cm.activitys[row.activityId]?.timeType;
    if (timeType === Time.OPENING) return this.getBoxState2(row);
    return timeType === Time.ROLE ? this.getBoxState3(row) : -1;
  }

  getTouZiTypeDay(activityId: number): number {
    const timeType = cm.activitys[activityId]?.timeType;
    if (timeType === Time.OPENING) return this.getDay2(activityId);
    return timeType === Time.ROLE ? this.getDay3(activityId) : -1;
  }

  /** The prize for who has bought all groups. */
  getBigRewardState(activityId: number): number {
    const rows = rowsOf(activityId);
    for (const { group } of rows) {
      const fund = this.groupData[activityId]?.[group];
      if (fund?.bigReward) return box.claimed;
      if (!fund?.buy) return box.ahead;
    }
    const hasPrize = cm.activitys[activityId]?.showType === PETS || rows.some(({ superBonus }) => superBonus);
    return hasPrize ? box.ready : box.ahead;
  }
}
