import type { ActivityRow } from '#logic/activities/running';
import { checkCondition } from '#logic/conditions/check';
import { present } from '#logic/lists';
import { itemCounts } from '#logic/text/items';
import { numberAt, numbers } from '#logic/text/joined';
import { landRiseWaits } from '../activity/joinedDots';
import { cm, gd } from '#registry';
import type { GoalBean } from '../activity/ActivityData';

type Test = (row: ActivityRow, group: number) => boolean;

const WHEEL_TICKET = 1240113;
const INVESTMENTS = 23;
const CLAIMABLE = 1;
const CLAIMED = 2;

/** The goals of an activity as the server counts them. */
const beansOf = (group: number, id: number): GoalBean[] =>
  present(gd.activity.activitygroups[group]?.[id]?.goalBean);

/** Goals that can be claimed several times, and were. */
function isExhausted(activityId: number, bean: GoalBean): boolean {
  const goal = gd.activity.getActivityGoal(activityId, bean.goalType, bean.goal);
  return !!goal?.count && bean.leftCount <= 0;
}

const hasClaimable = (group: number, id: number): boolean =>
  beansOf(group, id).some((bean) => bean.rewardState === CLAIMABLE && !isExhausted(id, bean));

/** The first goal that can be claimed decides by its conditions. */
function firstClaimable(group: number, id: number, withSecond: boolean): boolean {
  const bean = beansOf(group, id).find(
    (goal) =>
      (goal.rewardState === CLAIMABLE || (withSecond && goal.rewardState2 === CLAIMABLE)) &&
      !isExhausted(id, goal),
  );
  if (!bean) return false;
  return checkCondition(gd.activity.getActivityGoal(id, bean.goalType, bean.goal)?.conditions);
}

/** Most pages show the activity's goals, and those of the activities that stand with it. */
const goalTest: Test = ({ id, showGroup }, group) =>
  firstClaimable(group, id, true) || numbers(showGroup).some((other) => firstClaimable(group, other, false));

const canDraw: Test = ({ id }) => (gd.draws.fuliWheelInfo[id]?.canDrawCount ?? 0) > 0;

/** Points for what was done pay for draws that cost more each time. */
function hasPointsForDraw({ id, remarks, param }: ActivityRow): boolean {
  const wheel = gd.draws.fuliWheelInfo2[id];
  if (!wheel) return false;
  const worth = itemCounts(remarks);
  const points = present(wheel.scores).reduce(
    (sum, { index, count }) => sum + count * (worth[index]?.count ?? 0),
    0,
  );
  const prices = numbers(param);
  const drawn = wheel.alreadyExtractIndex.length;
  const price = prices[drawn];
  const spent = prices.slice(0, drawn).reduce((sum, each) => sum + each, 0);
  return price !== undefined && points - spent >= price;
}

/** Seven steps that lead to an eighth, beside a goal of another activity. */
function hasStep({ id, showGroup }: ActivityRow): boolean {
  const stateOf = (activityId: number, goal: { goal: number; type: number } | undefined) =>
    (goal && gd.activity.getActivityBean(activityId, goal.goal, goal.type)?.rewardState) ?? 0;
  const states = (cm.activitygoals[id] ?? []).slice(0, 8).map((goal) => stateOf(id, goal));
  if (states[7] === CLAIMED) return false;
  const steps = states.slice(0, 7);
  const other = numberAt(showGroup, 0);
  return (
    steps.includes(CLAIMABLE) ||
    stateOf(other, cm.activitygoals[other]?.[0]) === CLAIMABLE ||
    (steps.length === 7 && steps.every((state) => state > 0))
  );
}

const hasRoadReward: Test = ({ id }) => gd.newTouziData.showDrawRedPoint(id);

/** Pages whose dot is also asked for by itself, by page type. */
export const actRedFunc: Record<number, Test> = {
  42001: (row) => gd.touziData.checkHint(row),
  42002: (row) => gd.touziData.checkHint(row),
  42003: (row) => gd.touziData.checkHint(row),
  42007: (row) => gd.touziData.checkHint(row),
  42005: (row) => gd.touziData.checkHint1(row),
  42006: ({ id }) => gd.touziData.getAllRedPoint(id),
  42008: ({ id }) => gd.touziData.checkTouZiNewHint(id),
  42004: (row) => gd.linglongtouziData.checkHint(row),
  718: (row) => gd.linglongtouziData.checkHint(row),
  70401: ({ id }) => gd.passes.checkZhanLingHint(id),
  65001: ({ id }) => gd.gifts.checkFirstOpenLayer(id),
  60001: landRiseWaits,
  19994: ({ id }) => gd.huntCounts.checkFuXiXunBaoHint(id),
  35101: hasRoadReward,
  52001: hasRoadReward,
};

/** Types of pages whose own rule holds in every group. */
const pageTests: Record<number, Test> = {
  45: ({ id }) => (gd.draws.dialData[id]?.wheelNum ?? 0) > 0,
  177: () => gd.bag.getCount(WHEEL_TICKET) > 0,
  46: () => present(Object.values(gd.recharge.PurchaseInfo ?? {})).some(({ state }) => state === 1),
  418: ({ id }) => id === 418 && gd.activityDots.activityGeRenArmRecycleHint === 1,
  420: ({ id }) => id === 421 && gd.activityDots.activitySuitRecycleHint === 1,
  19903: (row) => gd.offers.checkStoreAngler(row),
  100004: canDraw,
  100005: canDraw,
  100006: canDraw,
  21009: canDraw,
  100050: (row) => gd.draws.checkStakeWheelHint(row),
  100051: canDraw,
  52001: hasRoadReward,
};

/** The others, outside the group of investments. */
const furtherTests: Record<number, Test> = {
  137: ({ id }) => gd.investments.checkPayTZHintByAid(id),
  100003: ({ id, param }) => {
    const info = gd.recharged.RechargeDoubleInfo[id];
    return (
      !!info &&
      numberAt(param, 1) > info.currentDrawRewardCount &&
      info.totalRechargeCount > info.currentDrawRewardCount
    );
  },
  334: ({ showGroup }, group) => numbers(showGroup).some((other) => hasClaimable(group, other)),
  100009: hasPointsForDraw,
  333: hasStep,
  20004: ({ id }) => (gd.draws.ruyiZhuanpan[id]?.residueCount ?? 0) > 0,
  36001: () => gd.offers.checkMeiRiTeHuiRedPoint(),
  ...actRedFunc,
};

/** Whether the page of a running activity has something to claim. */
export function activityHint(row: ActivityRow, group: number): boolean {
  const own = pageTests[row.showType];
  if (own) return own(row, group);
  if (group === INVESTMENTS) return gd.investments.checkTouziHintByAid(row.id, INVESTMENTS);
  return (furtherTests[row.showType] ?? goalTest)(row, group);
}
