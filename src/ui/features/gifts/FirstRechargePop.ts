/*
 * Shows a tab for each recharge amount and, under it, the gifts of that amount by day. On every
 * draw the levels are rebuilt from cm.firstpay and joined with the states in gd.recharge; dayClaim
 * settles what a single day offers. Choosing a tab just draws again, with tabs.chosen as the only
 * memory of the choice.
 */
import type { RowOf } from '#config/tables';
import { Notif } from '#data/Notif';
import { type Claim, isReady } from '#data/shapes/claims';
import { openPay } from '#logic/host/pay';
import { inOrder } from '#logic/rows';
import { RechargeModel } from '#net/models/RechargeModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

type Day = RowOf<'firstpay'>[number];

/** By the day's state, as the recharge data has it. */
const STATES: Readonly<Record<number, Claim['state']>> = { 1: 'ready', 2: 'claimed' };

/**
 * The place counts from 0 and the day sent to the server from 1. With states 2, 0, 0 the second
 * day says tomorrow, because the day before it is claimed, and the third says the day after.
 */
function dayClaim({ level, reward }: Day, place: number, isReached: boolean): Claim {
  const day = place + 1;
  const levels = Object.keys(gd.recharge.firstChargeInfo).map(Number);
  // States are found by the position of the level among the keys of firstChargeInfo. An unknown
  // level gives index -1, hence no states, and its days are all ahead.
  const states = gd.recharge.firstCharge[levels.indexOf(level)] ?? [];
  const state = STATES[states[place] ?? 0] ?? 'ahead';
  // Each day opens one more.
  const isNext = place === 0 || !!STATES[states[place - 1] ?? 0];
  return {
    key: `first recharge ${level} ${day}`,
    reward,
    title: `第${day}天`,
    state,
    word: state === 'ahead' ? (!isReached ? '前往充值' : isNext ? '明日可领' : '后日可领') : undefined,
    claim: () => RechargeModel.ins().send20(level, day),
    go: isReached ? undefined : openPay,
  };
}

/** What the first recharges give: each amount brings gifts for three days. */
export class FirstRechargePop extends skinned(PopUpBase, 'FirstRechargeSkin') {
  protected override subjects = () => [gd.recharge];

  protected override myCreated(): void {
    super.myCreated();
    this.tabs.onChoose(() => this.draw());
  }

  /** It has called for attention once, and is looked at now. */
  override refr(): void {
    super.refr();
    if (!gd.rewardDots.is_first_charge_first_show) return;
    // Cleared before the notice goes out, so that whoever recounts the dots on it reads the new
    // value.
    gd.rewardDots.is_first_charge_first_show = false;
    gd.angler.sendNotif(Notif.RED_DOTS);
  }

  protected override draw(): void {
    const total = gd.recharge.allChargeState;
    const levels = inOrder(cm.firstpay).map((days) => {
      const rows = inOrder(days);
      const { level = 0, cost = 0 } = rows[0] ?? {};
      return { level, cost, claims: rows.map((row, place) => dayClaim(row, place, total >= cost)) };
    });
    // Only an unset choice is filled, with the first level that has something to take. A tab the
    // player chose survives later draws.
    this.tabs.chosen ??= levels.find(({ claims }) => claims.some(isReady))?.level;
    this.tabs.show(
      levels.map(({ level, cost, claims }) => ({
        key: level,
        name: `充值${cost}元`,
        dot: claims.some(isReady),
      })),
    );
    const { cost = 0, claims = [] } = levels.find(({ level }) => level === this.tabs.chosen) ?? {};
    this.txt_total.text = `进度：${total}/${cost}元`;
    this.list.show(claims);
  }
}
