import type { RowOf } from '#config/tables';
import { type ActivityRow, withCompanions } from '#logic/activities/running';
import { Capability } from '#logic/Capability';
import { checkCondition } from '#logic/conditions/check';
import { BoxUtil } from '#logic/items/BoxUtil';
import { present } from '#logic/lists';
import { itemCounts, sumCounts } from '#logic/text/items';
import { DAY_MS, inWindow, serverNow } from '#logic/time/server';
import { ActivityTimeUtil, cm, gd } from '#registry';
import { Reward, type Sent } from './ActivityData';
import { EventData } from './EventData';

type Day = RowOf<'activitytouzi'>[number];
type Investor = Sent<71>;

/** Buttons of the main screen that offer an investment, by the type of its page. */
const buttons: Record<number, { mobile: number; desktop: number } | undefined> = {
  501: { mobile: 102, desktop: 62 },
  121201: { mobile: 170, desktop: 997 },
};
/** Plans that only their buyers see after the first day. */
const FOR_BUYERS = 2;
const Time = { OPENING: 1, MERGE: 2, ROLE: 6, FIXED: 8, WEEKLY: 13 } as const;

const daysSince = (seconds: number): number => Math.ceil((serverNow() - seconds * 1000) / DAY_MS) - 1;

/** How many days of an investment have passed; nothing before its first, and for weekly ones. */
function daysPassed({ timeType, startTime, showFixStart }: ActivityRow): number | undefined {
  const { openDay, hefuDay, createDay } = gd.serv;
  const since = (day: number) => (day >= startTime ? day - startTime : undefined);
  if (timeType === Time.OPENING) return since(openDay);
  if (timeType === Time.ROLE) return since(createDay);
  if (timeType === Time.MERGE) return since(hefuDay) ?? daysSince(showFixStart);
  return timeType === Time.FIXED ? daysSince(showFixStart) : undefined;
}

/** Whether an investment can be bought by its time. */
function canBuy({ timeType, startTime, overTime, ...row }: ActivityRow): boolean {
  const { openDay, hefuDay, createDay, curWeekDay, openTime } = gd.serv;
  const isIn = (day: number) => startTime <= day && day <= overTime;
  if (timeType === Time.OPENING) return isIn(openDay);
  if (timeType === Time.ROLE) return isIn(createDay);
  if (timeType === Time.MERGE) return isIn(hefuDay);
  if (timeType === Time.WEEKLY)
    return (curWeekDay === row.fixStartTime || curWeekDay === row.fixOverTime) && isIn(openDay);
  const age = Math.ceil((row.showFixStart * 1000 - openTime) / DAY_MS);
  return timeType === Time.FIXED && inWindow(row.showFixStart, row.showFixOver) && age >= row.showOverTime;
}

/** Investments: bought once, they give a reward a day. */
export class InvestmentsData extends EventData {
  touZiAlreadyBought: Record<number, boolean | undefined> = {};
  /** By type of page and activity: whether it is on offer. */
  touZiRewardFlag: Record<number, Record<number, number> | undefined> = {};
  specialDay: Record<number, number> = {};
  investmentInfo: Sent<163> = [];
  /** Paid plans: the day reached, and the days claimed. */
  private readonly payPlans: Record<number, Sent<50> | undefined> = {};

  checkTouZiReward({ activityId, show }: Sent<68>): void {
    const showType = cm.activitys[activityId]?.showType;
    if (showType === undefined) return;
    (this.touZiRewardFlag[showType] ??= {})[activityId] = show;
    const button = buttons[showType];
    if (button) this.sendNotif(529, Capability.mobileUI ? button.mobile : button.desktop);
  }

  setTZSpecialDay({ activityId, specialDay }: Sent<76>): void {
    this.specialDay[activityId] = specialDay;
  }

  setTouZiBuyInfo(plans: Investor): void {
    for (const { activityId, buy } of present(plans)) this.touZiAlreadyBought[activityId] = buy;
  }

  setPayTZData = (plan: Sent<50>): void => this.put(this.payPlans, plan, 530);
  updateInvestmentInfo = (plans: Sent<163>): void => this.keep('investmentInfo', plans, 585);

  getTzList(activityId: number): Day[] {
    return [...(cm.activitytouzi[activityId] ?? [])].sort((a, b) => a.day - b.day);
  }

  /** The days of an investment, each with its goal and the seconds that are left. */
  getTouZiList(activityId: number) {
    const row = cm.activitys[activityId];
    const onlytime = (row && ActivityTimeUtil.checkActivityLastTime(row)?.timedis) ?? 0;
    return this.getTzList(activityId).map((cfg, place) => {
      return { cfg, goalCfg: cm.activitygoals[cfg.id]?.[place], actid: cfg.id, onlytime };
    });
  }

  /** What buys an investment. */
  getrechargeCfg(activityId: number): RowOf<'recharge'> | null {
    return cm.recharge[this.getTzList(activityId)[0]?.recharge ?? 0] ?? null;
  }

  /** The rewards of all days together. */
  getAllRewardById(activityId: number) {
    const sums = sumCounts(this.getTzList(activityId).flatMap(({ reward }) => itemCounts(reward)));
    const inOrder = [...sums].sort(([a], [b]) => a - b);
    return BoxUtil.getItemOrBox(inOrder.map((entry) => entry.join('#')).join('&'));
  }

  checkIsTouZi(activityId: number): boolean {
    return this.touZiAlreadyBought[activityId] ?? false;
  }

  /** A day can be claimed. */
  checkTouZiHint(activityId: number): boolean {
    const group = cm.activitys[activityId]?.group ?? 0;
    return this.getTzList(activityId).some(
      ({ day }) => gd.activity.getTzNewRewardStateByIdx(group, activityId, day - 1) === Reward.READY,
    );
  }

  checkTouziHintByAid(activityId: number, group: number): boolean {
    return present(gd.activity.getTzNewBean(group, activityId)).some(
      ({ rewardState }) => rewardState === Reward.READY,
    );
  }

  /** A day of a paid plan that has come is not claimed. */
  checkPayTZHintByAid(activityId: number): boolean {
    const plan = this.payPlans[activityId];
    return (
      !!plan &&
      this.getTzList(activityId).some(({ day }) => day <= plan.day && !plan.rewardList.includes(day))
    );
  }

  /** The last day is still to come. */
  checkTouZiDay(activityId: number): boolean {
    const row = cm.activitys[activityId];
    const passed = row && daysPassed(row);
    return passed !== undefined && (this.getTzList(activityId).at(-1)?.day ?? 0) >= passed + 1;
  }

  /** What can be claimed keeps its page. A buyer's days are his until the last, whenever he has bought them. */
  private hasDaysLeft(activityId: number): boolean {
    if (this.checkTouZiHint(activityId)) return true;
    const beans = present(gd.activity.getTzNewBean(cm.activitys[activityId]?.group ?? 0, activityId));
    const hasMore = beans.some(({ rewardState }) => rewardState !== Reward.CLAIMED);
    return this.checkIsTouZi(activityId) && (hasMore || this.checkTouZiDay(activityId));
  }

  /** Whether an investment is listed: while it can be bought, and for its buyers while it gives something. */
  checkTouziShow(activityId: number): boolean {
    const row = cm.activitys[activityId];
    const kind = cm.activitytouzi[activityId]?.[0]?.activityType;
    if (!row || !kind || row.startTime > gd.serv.openDay) return false;
    if (kind !== FOR_BUYERS) return canBuy(row) || this.hasDaysLeft(activityId);

    const isBought = this.checkIsTouZi(activityId);
    const { timeType } = row;
    if (timeType === Time.MERGE && !this.isTrueHeFuCount(activityId)) return false;
    if (!canBuy(row)) return isBought && this.hasDaysLeft(activityId);
    const isFirstDayOnly = timeType === Time.OPENING || timeType === Time.FIXED;
    return !isFirstDayOnly || isBought || (daysPassed(row) ?? 0) <= 0;
  }

  /** Whether an investment belongs to the last merge of servers. */
  isTrueHeFuCount(activityId: number): boolean {
    const row = cm.activitys[activityId];
    const isOther = !!row?.hftime && row.hftime !== gd.serv.hefuCount;
    return !isOther && checkCondition(row?.superconditon);
  }

  /** The last plan that is bought or can be is shown for twice its days and two more. */
  checkInvestmentShow(): boolean {
    const plan = present(this.investmentInfo).findLast(({ state }) => state === 1 || state === 2);
    return !!plan && gd.serv.openDay <= 2 * plan.days + 2;
  }

  // Investments that share a page.

  checkTianShiTouZiShow(activityId: number): boolean {
    return withCompanions(activityId).some((id) => this.checkTouziShow(id));
  }

  checkTianShiTouZiHint(activityId: number): boolean {
    return withCompanions(activityId).some((id) => this.checkTouZiHint(id));
  }

  checkFinishTianShiTouZi(activityId: number, group: number): boolean {
    return withCompanions(activityId).every((id) => gd.activity.checkFinshTouzi(id, group));
  }
}
