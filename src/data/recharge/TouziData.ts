import { type ActivityRow, isRunning } from '#logic/activities/running';
import { checkCondition } from '#logic/conditions/check';
import { toPay } from '#logic/host/pay';
import { present } from '#logic/lists';
import { groupBy, rowsBy } from '#logic/rows';
import { daysBetween } from '#logic/time/dailyEvents';
import { DAY_SECONDS, serverNow } from '#logic/time/server';
import type { Reply } from '#net/defineModel';
import { ActivityModel } from '#net/models/ActivityModel';
import type { CountModel } from '#net/models/CountModel';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import { goalState } from '../shapes/goals';
import {
  box,
  type Fund,
  type FundRow,
  getDay2,
  getDay3,
  getMaxDay,
  getMergeDay,
  newFund,
  rowsOf,
  Time,
} from './fundDays';

const FREE_CLAIMS = 252;
const Page = { MERGE_DAYS: 42007, ROLE_DAYS: 42008 } as const;
/** The text of the player that remembers that the first-day page was seen. */
const SEEN = 1;
/** Funds whose groups all count from the day on which the character was made. */
const BY_ROLE_DAY = [30016, 30116];
/** Pets have a prize of their own, others one that their rows name, or none. */
const PETS = 42005;

/** Funds that give a reward a day: bought as a whole, or group by group. */
export class TouziData extends DataBase {
  data: Record<number, Fund | undefined> = {};
  groupData: Record<number, Record<number, Fund> | undefined> = {};
  /** Whether a fund's free reward can be claimed. */
  freeCount: Record<number, boolean> = {};
  /** The page of the group funds was opened since the login. */
  isBuyLunJian = false;

  refreshData({ activityID: id, beanList, bigReward }: Reply<typeof ActivityModel, 275>): void {
    const beans = present(beanList);
    this.data[id] = newFund(id, bigReward, beans[0]);
    this.groupData[id] =
      beans.length > 0
        ? Object.fromEntries(beans.map((bean) => [bean.group, newFund(id, bigReward, bean)]))
        : { 1: newFund(id, bigReward) };
    const row = cm.activitys[id];
    if (row?.group) {
      gd.activityDots.checkActivityAngler(true, row.group);
      gd.activityDots.checkActHintById(row.showType);
    }
    this.sendNotif(765);
  }

  refreshFreeCount(counters: Reply<typeof CountModel, 1>): void {
    for (const { countType, groupId, countNum } of present(counters)) {
      if (countType !== FREE_CLAIMS) continue;
      const activityId = groupId.toNumber();
      this.freeCount[activityId] = countNum > 0;
      const row = cm.activitys[activityId];
      if (row) gd.activityDots.checkActHintById(row.showType);
    }
    this.sendNotif(765);
  }

  sendBuy(activityId: number): void {
    const recharge = rowsOf(activityId)[0]?.recharge;
    if (recharge) toPay(recharge);
  }

  /** Buys the group of a row. */
  sendBuyByConfigId(id: number, _activityId?: number): void {
    const recharge = cm.touzinew[id]?.recharge;
    if (recharge) toPay(recharge);
  }

  sendFreeReward(activityId: number): void {
    const first = rowsOf(activityId)[0];
    if (first) ActivityModel.ins().send276(first.id);
  }

  sendReward(id: number): void {
    ActivityModel.ins().send274(id);
  }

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

  /** The rows of a fund by group. */
  getCfg(activityId: number): Record<number, FundRow[]> {
    return Object.fromEntries(groupBy(rowsOf(activityId), ({ group }) => group));
  }

  getListCfg(activityId: number): Record<number, FundRow[]> {
    return this.getCfg(activityId);
  }

  /** The day of a fund since it was bought. `fundDays.ts` counts those of the calendar. */
  getDay(activityId: number, group?: number): number {
    const fund = group === undefined ? this.data[activityId] : this.groupData[activityId]?.[group];
    if (!fund) return 0;
    // Who buys it now begins today.
    const passed = fund.buy ? daysBetween(fund.day * 1000, serverNow()) : 0;
    return Math.min(passed + 1, getMaxDay(activityId));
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
    return this.groupState(row, isByRole ? getDay3(activityId) : this.getDay(activityId, group));
  }

  getBoxState2(row: FundRow): number {
    return this.groupState(row, getDay2(row.activityId));
  }

  getBoxState3(row: FundRow): number {
    return this.groupState(row, getDay3(row.activityId));
  }

  getMergeState(row: FundRow): number {
    return this.groupState(row, getMergeDay(row.activityId));
  }

  /** The state by the activity's own way to count days; -1 for others. */
  getTouZiTypeState(row: FundRow): number {
    const timeType = cm.activitys[row.activityId]?.timeType;
    if (timeType === Time.OPENING) return this.getBoxState2(row);
    return timeType === Time.ROLE ? this.getBoxState3(row) : -1;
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

  // Red dots.

  checkHint({ id }: ActivityRow): boolean {
    return !!this.freeCount[id] || rowsOf(id).some((row) => this.getBoxState(row) === box.ready);
  }

  /** The player has never looked at the funds that are bought as a whole. */
  get isUnseen(): boolean {
    const seen = gd.kept.getClientStringDataExt(SEEN);
    return seen !== '-1' && (seen === '' || seen.value !== '1');
  }

  checkHint1({ id }: ActivityRow): boolean {
    const rows = rowsOf(id);
    return (
      this.getBigRewardState(id) === box.ready || rows.some((row) => this.getBoxState1(row) === box.ready)
    );
  }

  private groupHint(activityId: number, group: number, stateOf: (row: FundRow) => number): boolean {
    return (
      !!this.groupData[activityId]?.[group]?.buy &&
      rowsOf(activityId).some((row) => row.group === group && stateOf(row) === box.ready)
    );
  }

  checkGroupHint(activityId: number, group: number): boolean {
    return this.groupHint(activityId, group, (row) => this.getBoxState1(row));
  }

  checkGroupHint2(activityId: number, group: number): boolean {
    return this.groupHint(activityId, group, (row) => this.getBoxState2(row));
  }

  checkGroupHint3(activityId: number, group: number): boolean {
    return this.groupHint(activityId, group, (row) => this.getBoxState3(row));
  }

  private groupsOf(activityId: number): number[] {
    return Object.keys(this.getCfg(activityId)).map(Number);
  }

  checkTouZiNewHint(activityId: number): boolean {
    return (
      this.getBigRewardState(activityId) === box.ready ||
      this.groupsOf(activityId).some((group) => this.checkGroupHint(activityId, group))
    );
  }

  getGroupRedPoint(activityId: number, group: number): boolean {
    const fund = this.groupData[activityId]?.[group];
    if (!fund?.buy) return false;
    const { showType = 0, startTime = 0 } = cm.activitys[activityId] ?? {};
    const { hefuDay, createDay, openDay } = gd.serv;
    const today = { [Page.MERGE_DAYS]: hefuDay, [Page.ROLE_DAYS]: createDay }[showType] ?? openDay;
    return rowsOf(activityId).some(
      (row) => row.group === group && !fund.rewardMap[row.id] && row.limit <= today - startTime + 1,
    );
  }

  /** The prize for who has bought all groups waits. */
  getMaxRewardRedPoint(activityId: number): boolean {
    return this.getBigRewardState(activityId) === box.ready;
  }

  getAllRedPoint(activityId: number): boolean {
    return (
      checkCondition(cm.activitys[activityId]?.conditions) &&
      this.groupsOf(activityId).some(
        (group) => this.getGroupRedPoint(activityId, group) || this.getMaxRewardRedPoint(activityId),
      )
    );
  }

  getTouZiRedPoint(activityId: number): boolean {
    return (
      isRunning(activityId) && rowsOf(activityId).some((row) => this.getTouZiTypeState(row) === box.ready)
    );
  }

  // Whether a fund is still shown.

  checkCanTouZiByTime(activityId: number): boolean {
    const { showtime = 0, startTime = 0 } = cm.activitys[activityId] ?? {};
    return !showtime || showtime / DAY_SECONDS > gd.serv.openDay - startTime;
  }

  checkShowTouZiActivity(activityId: number): boolean {
    const funds = this.groupsOf(activityId).map((group) => this.groupData[activityId]?.[group]);
    return (
      !funds.some((fund) => fund?.bigReward) ||
      (this.checkCanTouZiByTime(activityId) && funds.some((fund) => !fund?.buy)) ||
      rowsOf(activityId).some(
        (row) => this.groupData[activityId]?.[row.group]?.buy && this.shownState(row) !== box.claimed,
      )
    );
  }

  private shownState(row: FundRow): number {
    const state = this.getTouZiTypeState(row);
    return state < 0 ? this.getBoxState1(row) : state;
  }

  /** A fund bought as a whole is claimed to its last day, with the gift that came with it. */
  bOverTouzi({ id }: ActivityRow): boolean {
    const rows = rowsOf(id);
    return (
      rows.length > 0 &&
      !this.freeCount[id] &&
      !rows[0]?.activityType &&
      !!this.data[id]?.buy &&
      rows.every((row) => this.getBoxState(row) === box.claimed)
    );
  }
}
