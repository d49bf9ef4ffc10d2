import { type ActivityRow, isRunning } from '#logic/activities/running';
import { checkCondition } from '#logic/conditions/check';
import { toPay } from '#logic/host/pay';
import { present } from '#logic/lists';
import { DAY_SECONDS } from '#logic/time/server';
import type { Reply } from '#net/defineModel';
import { ActivityModel } from '#net/models/ActivityModel';
import type { CountModel } from '#net/models/CountModel';
import { cm, gd } from '#registry';
import { box, type FundRow, FundStates, newFund, rowsOf } from './FundStates';

const FREE_CLAIMS = 252;
const Page = { MERGE_DAYS: 42007, ROLE_DAYS: 42008 } as const;
/** The text of the player that remembers that the first-day page was seen. */
const SEEN = 1;

/** Funds that give a reward a day: bought as a whole, or group by group. */
export class TouziData extends FundStates {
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
      gd.angler.checkActivityAngler(true, row.group);
      gd.angler.checkActHintById(row.showType);
    }
    this.sendNotif(765);
  }

  refreshFreeCount(counters: Reply<typeof CountModel, 1>): void {
    for (const { countType, groupId, countNum } of present(counters)) {
      if (countType !== FREE_CLAIMS) continue;
      const activityId = groupId.toNumber();
      this.freeCount[activityId] = countNum > 0;
      const row = cm.activitys[activityId];
      if (row) gd.angler.checkActHintById(row.showType);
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
