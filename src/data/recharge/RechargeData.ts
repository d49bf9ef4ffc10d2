import type { RowOf } from '#config/tables';
import { isOpen } from '#logic/activities/running';
import { Capability } from '#logic/Capability';
import { checkCondition } from '#logic/conditions/check';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { ButtonEvent } from '#logic/states';
import { DAY_MS } from '#logic/time/server';
import { withAll } from '#net/backlog';
import type { ActivityDotsData } from '../angler/ActivityDotsData';
import type { Reply } from '#net/defineModel';
import { ActivityModel } from '#net/models/ActivityModel';
import type { RechargeModel } from '#net/models/RechargeModel';
import { GameEventCenter } from '#platform/services/GameEventCenter';
import { cm, gd, uim } from '#registry';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';
import { type GoalNumbers, goalState } from '../shapes/goals';
import { PendingPayment } from './PendingPayment';

type Sent<N extends keyof (typeof RechargeModel)['replies']> = Reply<typeof RechargeModel, N>;
type DayReward = NonNullable<Sent<106>['infos'][number]>;
type Purchase = NonNullable<Sent<11>[number]>;
type Welfare = NonNullable<Sent<15>[number]>;
type Tailored = NonNullable<Sent<17>['optionRechargeInfoList'][number]>;
type DayState = NonNullable<NonNullable<Sent<19>['firstRechargeBean'][number]>['rewardState'][number]>;
type Offer = RowOf<'purchase'>[number];

const PAY_BY_CODE = 1001;
const FIRST_RECHARGE = { id: 17, button: 24, mobileButton: 109 } as const;
/** Days of a first recharge: to be claimed, claimed, and not there yet. */
const days: GoalNumbers = { ready: 1, claimed: 2, ahead: 3 };
/** Activities of this group and type have goals for recharges of a day. */
const DailyGoals = { group: 5, type: 129 } as const;

const byId = <T extends { cfgId: number }>(list: readonly (T | null)[]): Record<number, T> =>
  Object.fromEntries(present(list).map((entry) => [entry.cfgId, entry]));

/** How many days of a first recharge are open, by the second at which its amount was reached. */
function openDays(reachTime: number): number {
  if (!reachTime) return 0;
  const midnight = gd.serv.curZeroTime;
  const reached = reachTime * 1000;
  if (reached >= midnight && reached <= midnight + DAY_MS) return 1;
  return reached < midnight && midnight - reached <= DAY_MS ? 2 : 3;
}

const offersOf = (activityId: number): Offer[] =>
  inOrder(cm.purchase[activityId]).filter(({ showcondition }) => checkCondition(showcondition));

/** What the player has recharged, and the rewards and offers bound to it. Amounts of a day are in cents. */
export class RechargeData extends DataBase {
  dayTotalRecharge = 0;
  dayTotalRechargeNew = 0;
  /** All that was ever recharged, in yuan. */
  allChargeState = 0;
  dayPayRewards: Record<number, DayReward> = {};
  dayPayRewardsNew?: Record<number, DayReward>;

  /** First recharges by level: the days with 1 for claimed, and the second at which the amount was reached. */
  firstChargeInfo: Record<number, DayState[]> = {};
  firstChargeTime: Record<number, number> = {};
  /** The states of the days, level after level. */
  firstCharge: number[][] = [];
  /** The first of them; 0 before anything is known. */
  firstChargeState = 0;
  firstChargeBol = false;
  /** 1 when every day of every level is claimed. */
  firstTotalGetBol = 0;
  private hadSetFirstChargeTag = false;

  PurchaseInfo: Record<number, Purchase | undefined> = {};
  vipfuliInfo: Record<number, Welfare> = {};
  vipfuliHint = 0;
  personalTailorInfo: Record<number, Record<number, Tailored> | undefined> = {};
  doubleRechargeInfo?: Sent<103>;
  storeBuyInfo?: Sent<109>;
  rechargeIds: number[] = [];
  /** The largest row that was ever bought in the shop since the login. */
  maxRechargeId = 0;
  /** Payments offer vouchers first; the window that does so switches it off for its own payment. */
  isShowRechargeAlert = true;
  readonly payment = new PendingPayment();

  /** Nothing needs the list of rows. */
  setRechargeIds(_ids?: Sent<2>): void {}

  payCallBack(): void {
    this.payment.end();
    uim.hide(PAY_BY_CODE);
  }

  setFirstCharge({ firstRechargeBean }: Sent<19>): void {
    for (const { level, reachTime, rewardState } of present(firstRechargeBean)) {
      this.firstChargeInfo[level] = present(rewardState);
      this.firstChargeTime[level] = reachTime;
    }
    this.countFirstCharge();
  }

  /** Every day opens more of what the first recharges give. */
  countFirstCharge(): void {
    const hadAll = this.firstTotalGetBol;
    const levels = Object.keys(this.firstChargeInfo).map(Number);
    this.firstCharge = levels.map((level) => this.dayStates(level));
    this.firstChargeState = this.firstCharge[0]?.[0] ?? 0;
    this.firstChargeBol = this.firstChargeState > 0 && this.firstChargeState < days.ahead;
    const claimed = levels
      .flatMap((level) => this.firstChargeInfo[level] ?? [])
      .filter(({ value }) => value === 1);
    const all = inOrder(cm.firstpay).flatMap(inOrder).length;
    this.firstTotalGetBol = Number(all > 0 && claimed.length === all);
    if (this.firstChargeBol) {
      const button = Capability.mobileUI ? FIRST_RECHARGE.mobileButton : FIRST_RECHARGE.button;
      GameEventCenter.Instance.dispatcher(ButtonEvent.Refresh, button);
    }
    this.sendNotif(153);
    if (this.firstTotalGetBol) this.endFirstCharge(!hadAll);
    this.hadSetFirstChargeTag = true;
  }

  private dayStates(level: number): number[] {
    const open = openDays(this.firstChargeTime[level] ?? 0);
    const states = this.firstChargeInfo[level] ?? [];
    return states.map(({ key, value }) => (key > open ? days.ahead : days[goalState(true, value !== 0)]));
  }

  /** Nothing is left to claim: the button goes, and the adventure fund follows when that has just happened. */
  private endFirstCharge(isNew: boolean): void {
    this.showRechargeTips({ id: FIRST_RECHARGE.id, type: 2 });
    GameEventCenter.Instance.dispatcher(ButtonEvent.Remove, FIRST_RECHARGE.id);
    if (!isNew || !this.hadSetFirstChargeTag) return;
    console.log('所有首充领取完');
    gd.funds.qiYuFirstRedhint = true;
    this.sendNotif(639);
  }

  showRechargeTips(tip: { id: number; type: number }): void {
    this.sendNotif(213, tip);
  }

  setDayPayInfo(totals: Sent<106>): void {
    this.dayPayRewards = byId(totals.infos);
    this.setDayTotal(totals);
  }

  setDayTotal(totals: Sent<106>): void {
    const hasChanged = this.dayTotalRecharge !== totals.dayTotalRecharge;
    this.allChargeState = totals.lifeTotalRecharge;
    this.dayTotalRecharge = totals.dayTotalRecharge;
    this.sendNotif(154, totals);
    if (hasChanged) withAll(({ activityDots }) => this.askForDailyGoals(activityDots.activity_groups));
  }

  /** The day's total has changed: goals that it may have reached are asked for anew, unless something waits already. */
  private askForDailyGoals(groups: ActivityDotsData['activity_groups']): void {
    const dots = groups[DailyGoals.group] ?? {};
    for (const [id, dot] of Object.entries(dots)) {
      const row = cm.activitys[id];
      if (row?.activityType !== DailyGoals.type || !isOpen(row)) continue;
      if (dot) return;
      const goal = cm.activitygoals[id]?.[0];
      const bean = goal && gd.activity.getActivityBean(row.id, goal.goal, goal.type);
      if (bean?.rewardState === 0) ActivityModel.ins().send3(row.group);
    }
  }

  setLeiChong(totals: Sent<108>): void {
    this.allChargeState = totals.lifeTotalRecharge;
    this.dayTotalRechargeNew = totals.dayTotalRecharge;
    this.dayPayRewardsNew = byId(totals.infos);
    this.sendNotif(652, totals);
  }

  updateDayPayInfo(): void {
    this.sendNotif(154);
  }

  /** A reward for today's total can be claimed. */
  checkDayPayState(): boolean {
    return Object.values(this.dayPayRewards).some(({ state }) => state === 1);
  }

  checkNewLeiChongHint(): boolean {
    return Object.values(this.dayPayRewardsNew ?? {}).some(({ state }) => state === 1);
  }

  /** Purchases that have changed; an empty list clears them all. */
  updataPurchaseInfo(purchases: Sent<11>): void {
    this.PurchaseInfo = purchases.length === 0 ? {} : { ...this.PurchaseInfo, ...byId(purchases) };
    this.sendNotif(155, purchases);
    gd.angler.sendNotif(Notif.RED_DOTS);
  }

  /** What an activity sells to the player, by place. */
  getPurchaseConfigByActID(activityId: number): Record<number, Offer> {
    return Object.fromEntries(offersOf(activityId).map((offer) => [offer.index, offer]));
  }

  /** 0 also for an offer without a limit. */
  getPurchaseLeftBuyCount(offer: Offer | undefined): number {
    return offer?.time ? Math.max(0, offer.time - (this.PurchaseInfo[offer.id]?.count ?? 0)) : 0;
  }

  /** One of the offers shown is sold out: the next activity of the chain takes over. */
  checkActivityHasBuyAll(activityId: number): boolean {
    return offersOf(activityId).some((offer) => this.getPurchaseLeftBuyCount(offer) <= 0);
  }

  /** Some offer shown can still be bought. */
  hasPurchaseLeft(activityId: number): boolean {
    return offersOf(activityId).some((offer) => this.getPurchaseLeftBuyCount(offer) > 0);
  }

  updatavipfuliInfo(list: Sent<15>): void {
    Object.assign(this.vipfuliInfo, byId(list));
    this.sendNotif(156);
  }

  updataPersonalTailorInfo({ actId, optionRechargeInfoList }: Sent<17>): void {
    this.personalTailorInfo[actId] = { ...this.personalTailorInfo[actId], ...byId(optionRechargeInfoList) };
    this.sendNotif(480);
  }

  setDoubleRechargeInfo(info: Sent<103>): void {
    this.doubleRechargeInfo = info;
    this.sendNotif(567);
    withAll(({ races }) => races.sendNotif(143));
  }

  setStoreBuyInfo(info: Sent<109>): void {
    this.storeBuyInfo = info;
    this.rechargeIds = present(info.bean).map(({ rechargeId }) => rechargeId);
    const bought = present(info.bean).flatMap(({ rechargeId, count }) => (count > 0 ? rechargeId : []));
    this.maxRechargeId = Math.max(this.maxRechargeId, ...bought);
    this.sendNotif(152);
  }
}
