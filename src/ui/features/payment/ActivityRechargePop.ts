/*
 * Shows the rewards for recharging on three tabs: two lists of goals and the gifts of the day. The
 * first and third tab share one page class, which differs only in the activity it reads and the
 * group it asks for. Each page requests fresh numbers in `refr`, and `draw` builds its claims anew
 * from the tables and from `gd`. Claims that can be taken stand first, and goals still ahead lead
 * to the store or along the activity's link.
 */
import type { RowOf } from '#config/tables';
import { goalClaim } from '#data/activity/goalClaims';
import { type Claim, isReady, readyFirst } from '#data/shapes/claims';
import { numberedState } from '#data/shapes/goals';
import { getConditionListShow } from '#logic/conditions/show';
import { checkCondition } from '#logic/conditions/check';
import { type ActivityRow, isRunning } from '#logic/activities/running';
import { follow } from '#logic/links';
import { openPay } from '#logic/host/pay';
import { inOrder } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { RechargeModel } from '#net/models/RechargeModel';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { ActivityTimeUtil, cm, gd, ncm, uim } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { rules } from '#ui/units/common/rules';

const [WINDOW, RULES, RULES_WINDOW] = [3503, 2612, 749];
/** Groups of the activities that are shown. */
const [FEEDBACKS, REBATES] = [68, 1];
/** Its goals lead to where points are won, not to the store. */
const LINKED = 202;
/**
 * These are places in `radioName` and `pages`. The dots use them, and so does the jump from the
 * day's gifts to the third tab, so all of them have to change together.
 */
const [FEEDBACK_TAB, DAY_TAB, OPENING_TAB] = [0, 1, 2];

/**
 * Goals with unmet conditions are left out. The type outweighs the amount: type 1 with goal 300
 * comes before type 2 with goal 100.
 */
const goalsOf = ({ id }: ActivityRow) =>
  (cm.activitygoals[id] ?? [])
    .filter(({ conditions }) => checkCondition(conditions))
    .toSorted((a, b) => a.type - b.type || a.goal - b.goal);

function feedbackClaim(
  goal: RowOf<'activitygoals'>[number],
  { activityType, group, link }: ActivityRow,
): Claim {
  // A word that the claim brings along is kept. Only a goal still ahead without one gets a word
  // here, and a closed goal gets no way to go.
  const claim = goalClaim(goal);
  const isLinked = activityType === LINKED;
  return {
    ...claim,
    word: claim.word ?? (claim.state === 'ahead' ? (isLinked ? '前往' : '前往充值') : undefined),
    go: claim.state === 'closed' ? undefined : isLinked ? () => follow(link) : openPay,
    // The group is asked for after the claim is sent, so that the answer can already include it.
    claim() {
      claim.claim();
      ActivityModel.ins().send3(group);
    },
  };
}

/** Some goals are reached before the server tells of them. */
const isReached = (goal: RowOf<'activitygoals'>[number]): boolean =>
  !gd.activity.getActivityBean(goal.id, goal.goal, goal.type) && ActivityTimeUtil.checkActivityReach(goal);

/** Rewards for all that was recharged while the activity runs. */
class FeedbackPage extends skinned(UIBase, 'FeedbackPageSkin') {
  protected override subjects = () => [gd.activity, gd.recharge];
  protected readonly group: number = FEEDBACKS;
  /**
   * `draw` and `refr` reach the activity and its group only through `row` and `group`. A page for
   * another activity has to override both, or it would ask for one group and draw another.
   */
  protected get row(): ActivityRow | null {
    return gd.activity.getNewLeichongAct();
  }

  protected override myCreated(): void {
    super.myCreated();
    rules(this.img_desc, RULES);
  }

  override refr(): void {
    super.refr();
    ActivityModel.ins().send3(this.group);
  }

  protected override draw(): void {
    const { row } = this;
    const goals = row ? goalsOf(row) : [];
    const claims = row ? goals.map((goal) => feedbackClaim(goal, row)) : [];
    // `place` counts in `claims`, which runs parallel to `goals`. Both filters below therefore
    // have to work on `claims` itself: on a list already filtered or sorted, the place would point
    // to a wrong goal.
    const isFirst = (claim: Claim, place: number) => isReady(claim) || isReached(goals[place]!);
    this.list.show([
      ...claims.filter(isFirst),
      ...readyFirst(claims.filter((claim, place) => !isFirst(claim, place))),
    ]);
    this.txt_none.visible = !row;
    // The goals may carry different counts, and the largest is shown: 30, none and 100 give 100.
    // The leading 0 covers an empty list.
    this.txt_pay.text = `累计充值：${Math.max(0, ...claims.map(({ now = 0 }) => now))}元`;
    this.txt_time.visible = !!row;
    if (row) this.txt_time.until(row);
  }
}

/** Rewards for all that was recharged since the opening. */
class OpeningFeedbackPage extends FeedbackPage {
  protected override readonly group = REBATES;
  protected override get row(): ActivityRow | null {
    return gd.activity.getLeichongAct();
  }
}

function giftClaim({ id, money, reward, sequence }: RowOf<'dailypay'>): Claim[] {
  // The server's record is found by its `sequence`, not by its key. A gift without a record gives
  // an empty list, which `flatMap` drops in `draw`.
  const record = Object.values(gd.recharge.dayPayRewards).find((one) => one.sequence === sequence);
  if (!record) return [];
  const state = numberedState(record.state);
  return [
    {
      key: `day gift ${id}`,
      reward,
      title: money === 0 ? '免费礼包' : `今日累充${money / 100}元`,
      state,
      word: state === 'ahead' ? '前往充值' : undefined,
      claim: () => RechargeModel.ins().send5(id),
      go: openPay,
    },
  ];
}

/** The gifts of the day for recharges, and what so many days bring. */
class DayGiftsPage extends skinned(UIBase, 'DayGiftsPageSkin') {
  protected override subjects = () => [gd.activity, gd.races, gd.recharge, gd.serv];

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_reward, () => this.openFeedback());
    onTap(this.img_desc, () =>
      uim.showOrHide(RULES_WINDOW, new UIData(0, gd.activity.getfanliAct()?.description ?? '')),
    );
  }

  override refr(): void {
    super.refr();
    ActivityModel.ins().send3(REBATES);
    RechargeModel.ins().send105(0);
  }

  private openFeedback(): void {
    const row = gd.activity.getLeichongAct();
    // All three have to hold before the tab is opened. Otherwise the player reads the conditions,
    // or that the activity is over if there is no text for them.
    if (row && isRunning(row) && checkCondition(row.conditions))
      uim.show(WINDOW, new UIData(null, OPENING_TAB));
    else ncm.err(getConditionListShow(row?.conditions) || '活动已结束');
  }

  protected override draw(): void {
    const { openDay } = gd.serv;
    this.updateHint(this.btn_reward, gd.activity.checkOpeningHint());
    // The tab that it leads to is called like this.
    this.btn_reward.label = gd.activity.getLeichongAct()?.name || '累充回馈';
    // Both ends count: a gift from day 1 to day 7 is shown on the seventh day and gone on the
    // eighth.
    const today = inOrder(cm.dailypay).filter(
      ({ startTime, overTime, condition }) =>
        startTime <= openDay && openDay <= overTime && checkCondition(condition),
    );
    const gifts = today.flatMap(giftClaim);
    this.list.show([
      ...gifts.filter((gift) => gift.state !== 'claimed'),
      ...gifts.filter((gift) => gift.state === 'claimed'),
    ]);
    this.txt_recharge.text = `今日累充：${gd.recharge.dayTotalRecharge / 100}元`;
    const rebate = gd.activity.getfanliAct();
    this.grp_days.visible = !!rebate;
    // The gifts and the day's total are drawn by now, so without a rebate only the part about the
    // days is hidden.
    if (!rebate) return;
    const days = gd.races.dailyRebateDays[rebate.id];
    const claims = goalsOf(rebate).map(goalClaim);
    // A known number of days replaces the count of every goal, and 0 is known too. With 3 days
    // each goal stands at 3; with `undefined` the goals keep their own counts and the text takes
    // the largest.
    this.track.show(days === undefined ? claims : claims.map((claim) => ({ ...claim, now: days })));
    this.txt_day.text = `已累计${days ?? Math.max(0, ...claims.map(({ now = 0 }) => now))}天`;
  }
}

/** What recharges bring besides. */
export class ActivityRechargePop extends PopCommon {
  override radioName = ['累充回馈', '每日累充', '累充大礼'];
  override pages = [FeedbackPage, DayGiftsPage, OpeningFeedbackPage];
  override tabDots = {
    [FEEDBACK_TAB]: () => gd.activity.checkFeedbackHint(),
    [DAY_TAB]: () => gd.recharge.checkDayPayState() || gd.activity.checkRebateHint(),
    [OPENING_TAB]: () => gd.activity.checkOpeningHint(),
  };
  protected override subjects = () => [gd.activity, gd.recharge, gd.angler];
}
