/*
 * Keeps the goals of activities as the server sent them, by group and activity, and answers
 * questions about them for pages and red dots. A full list replaces its group; messages about
 * single goals change the stored ones in place, and windows hear of both by number. Nothing is
 * worked out in advance: the methods join the stored goals with the rows of `cm` when asked. While
 * a group hasn't come its goals count as absent, which gives null, false, 0 or an empty list.
 */
import type { RowOf } from '#config/tables';
import { type ActivityRow, isOpen, isRunning } from '#logic/activities/running';
import { present } from '#logic/lists';
import { withAll } from '#net/backlog';
import type { Reply } from '#net/defineModel';
import type { ActivityModel } from '#net/models/ActivityModel';
import { cm } from '#registry';
import { EventData } from './EventData';

export type Sent<N extends keyof (typeof ActivityModel)['replies']> = Reply<typeof ActivityModel, N>;
export type ActivityEntry = NonNullable<Sent<4>['activityList'][number]>;
/** A goal as the server counts it. */
export type GoalBean = NonNullable<ActivityEntry['goalBean'][number]>;
type Goal = RowOf<'activitygoals'>[number];

/** How the server numbers the states of a goal's reward; lists of prizes count in another way. */
export const Reward = { AHEAD: 0, READY: 1, CLAIMED: 2 } as const;

/** Types of pages that find their activity themselves. */
const Page = {
  REBATE: 39,
  CUMULATIVE: 170,
  CUMULATIVE_NEW: 172,
  CUMULATIVE_MERGED: 222,
  THREE_TO_FOUR: 220,
  FEEDBACK: 531,
  SURPRISE: 550,
  STRENGTHENING: 440,
  CONSECUTIVE: 223,
  DAILY_GIFT: 22000,
} as const;
/** Goals of this type are no days. */
const NO_DAY = 2;
/**
 * These three are groups, the first keys of `activitygroups`, not ids of activities or types of
 * pages.
 */
const OPENING = 1;
const SURPRISES = 25;
const FEEDBACKS = 68;

/** The goals of activities: how far the player has come, and what he can claim. */
export class ActivityData extends EventData {
  /** By group and activity. */
  activitygroups: Record<number, Record<number, ActivityEntry | undefined> | undefined> = {};

  /**
   * An activity that the new list lacks disappears from the group. Other groups stay as they are.
   */
  updateActivity({ groupId, activityList }: Sent<4>): void {
    const entries = present(activityList).map((entry) => [entry.activityId, entry]);
    this.activitygroups[groupId] = Object.fromEntries(entries);
    this.sendNotif(135);
  }

  changeActivity(change: Sent<2>): void {
    const { leftCount, state, state2 } = change;
    this.changeGoal(change, { leftCount, rewardState: state, rewardState2: state2 });
    this.sendNotif(136, change);
  }

  /**
   * Number 137 goes out only if the group has come before, while `changeActivity` sends 136 in any
   * case.
   */
  changeActivity2(change: Sent<12>): void {
    const { now, total, state, state2 } = change;
    this.changeGoal(change, { now, total, rewardState: state, rewardState2: state2 });
    if (this.activitygroups[change.group]) this.sendNotif(137, change);
  }

  private changeGoal(which: Sent<2> | Sent<12>, values: Partial<GoalBean>): void {
    const beans = present(this.activitygroups[which.group]?.[which.activityId]?.goalBean);
    // Goal and type together name the bean; an unknown pair changes nothing and rechecks no dots.
    const bean = beans.find(({ goal, goalType }) => goal === which.goal && goalType === which.type);
    if (!bean) return;
    // Changes the stored bean itself, so a page that holds the entry sees the new values. The dots
    // are asked after it, so that they don't judge by the old state.
    Object.assign(bean, values);
    withAll(({ activityDots }) => activityDots.checkActivityAngler(true, which.group));
  }

  private entryOf(activityId: number): ActivityEntry | undefined {
    return this.activitygroups[cm.activitys[activityId]?.group ?? 0]?.[activityId];
  }

  /**
   * Gaps in the server's list are dropped here, so places can differ from those in `getTzNewBean`.
   */
  beansOf(activityId: number): GoalBean[] {
    return present(this.entryOf(activityId)?.goalBean);
  }

  getActivityBean(activityId: number, goal: number, goalType: number): GoalBean | null {
    return this.beansOf(activityId).find((bean) => bean.goal === goal && bean.goalType === goalType) ?? null;
  }

  /**
   * Takes the type before the goal, while `getActivityBean` takes the goal first. Both are
   * numbers, so a swap compiles and finds nothing or the wrong row.
   */
  getActivityGoal(activityId: number, goalType: number, goal: number): Goal | null {
    return cm.activitygoals[activityId]?.find((row) => row.type === goalType && row.goal === goal) ?? null;
  }

  /** The last goal of an activity. */
  getActivityBean2(activityId: number): GoalBean | null {
    return this.beansOf(activityId).at(-1) ?? null;
  }

  /** The goals by their places, day after day. */
  getTzNewBean(group: number, activityId: number): ActivityEntry['goalBean'] | null {
    return this.activitygroups[group]?.[activityId]?.goalBean ?? null;
  }

  getTzNewRewardStateByIdx(group: number, activityId: number, index: number): number {
    return this.getTzNewBean(group, activityId)?.[index]?.rewardState ?? Reward.AHEAD;
  }

  getAct3to4Day(activityId: number): number {
    return this.daysReached(activityId, Page.THREE_TO_FOUR, Page.CONSECUTIVE);
  }

  getActHeFuLeiChongDay(activityId: number): number {
    return this.daysReached(activityId, Page.CUMULATIVE_MERGED);
  }

  /** The goals reached; on pages of one type only those that stand for days. */
  private daysReached(activityId: number, ...showTypes: readonly number[]): number {
    // Goals count whether claimed or just ready. On a page of the given types, with goals of types
    // 1, 2, 1 in the table and states 2, 1, 0, the second is no day and the third isn't reached:
    // the result is 1. On another page it would be 2.
    const rows = cm.activitygoals[activityId];
    const onlyDays = !!rows && showTypes.includes(cm.activitys[activityId]?.showType ?? 0);
    const isDay = (place: number): boolean => {
      const row = rows?.[place];
      return !onlyDays || (!!row && row.type !== NO_DAY);
    };
    // Read with its gaps, not through `beansOf`: `isDay` looks up the table's row at the same
    // place.
    const beans = this.entryOf(activityId)?.goalBean ?? [];
    return beans.filter((bean, place) => bean && bean.rewardState !== Reward.AHEAD && isDay(place)).length;
  }

  /** The chapter that a player has reached. */
  getZhangJieTaskState({ id }: ActivityRow): number {
    let chapter = 0;
    // Sorts a copy, since the table is shared. The first goal still ahead ends the search: with
    // states 2, 1, 0 at indexes 1, 2, 3 the result is 2. Rows without a goal from the server are
    // passed over.
    for (const row of [...(cm.activitygoals[id] ?? [])].sort((a, b) => a.index - b.index)) {
      const bean = this.getActivityBean(id, row.goal, row.type);
      if (bean?.rewardState === Reward.AHEAD) return row.index - 1;
      if (bean) chapter = row.index;
    }
    return chapter;
  }

  /** Every reward of an activity is claimed. */
  checkFinshTouzi(activityId: number, group: number): boolean {
    const beans = present(this.getTzNewBean(group, activityId));
    // `every` is true for an empty list, so the length keeps an activity without goals from
    // counting as finished.
    return beans.length > 0 && beans.every(({ rewardState }) => rewardState === Reward.CLAIMED);
  }

  RechargeIsOver(activityId: number): boolean {
    return this.checkFinshTouzi(activityId, cm.activitys[activityId]?.group ?? 0);
  }

  protected hasClaimable(activityId: number): boolean {
    // The second reward, `rewardState2`, doesn't count here; `checkKaoshanglingHint` looks at
    // both.
    return this.beansOf(activityId).some(({ rewardState }) => rewardState === Reward.READY);
  }

  rechargeRewardHint(): boolean {
    return Object.keys(this.activitygroups[OPENING] ?? {}).some((id) => {
      const row = cm.activitys[id];
      return row?.showType === Page.DAILY_GIFT && isOpen(row) && this.hasClaimable(row.id);
    });
  }

  rechargeRewardCfgHint(activityId: number): boolean {
    const beans = present(this.getTzNewBean(OPENING, activityId));
    return beans.some(({ rewardState }) => rewardState === Reward.READY);
  }

  /** A goal of the table has one of its two rewards to claim. */
  checkKaoshanglingHint({ id }: ActivityRow): boolean {
    const goals = cm.activitygoals[id] ?? [];
    return this.beansOf(id).some(
      (bean) =>
        (bean.rewardState === Reward.READY || bean.rewardState2 === Reward.READY) &&
        goals.some(({ goal }) => goal === bean.goal),
    );
  }

  checkXsjxHint(activityId: number): boolean {
    return (cm.activitygoals[activityId] ?? []).some(
      ({ goal, type }) => this.getActivityBean(activityId, goal, type)?.rewardState === Reward.READY,
    );
  }

  quanMinChongFengRedPoint(activityId: number): boolean {
    return isRunning(activityId) && this.checkXsjxHint(activityId);
  }

  /** A limited surprise has reached its first goal. */
  xinShiJingXiHit(): boolean {
    // Compares the progress itself instead of waiting for READY: with a goal of 100, 120 reached
    // and the reward unclaimed, the answer is true. The first bean is measured by the first row,
    // and a missing or zero goal gives false.
    return Object.values(this.activitygroups[SURPRISES] ?? {}).some((entry) => {
      const [bean] = entry?.goalBean ?? [];
      const goal = cm.activitygoals[entry?.activityId ?? 0]?.[0]?.goal;
      const isSurprise = cm.activitys[entry?.activityId ?? 0]?.showType === Page.SURPRISE;
      return isSurprise && !!bean && !!goal && bean.now >= goal && bean.rewardState !== Reward.CLAIMED;
    });
  }

  /** Strengthening stones can be claimed. */
  checkQianghuashiHit(): boolean {
    const rows = Object.values(cm.activitys).filter(({ showType }) => showType === Page.STRENGTHENING);
    return rows.some((row) => isOpen(row) && this.hasClaimable(row.id));
  }

  private isUnclaimed(activityId: number): boolean {
    return this.beansOf(activityId).some(({ rewardState }) => rewardState !== Reward.CLAIMED);
  }

  /** The activity that a page of a type shows now: the first with something left, else the last. */
  private currentOf(group: number, showType: number): ActivityRow | null {
    // Keys that are whole numbers come in ascending order, so first and last mean the lowest and
    // the highest id. If 101 is all claimed and 102 isn't, 102 is shown; once both are, it is 102
    // again, as the last. An activity without goals has nothing left either.
    const rows = present(Object.keys(this.activitygroups[group] ?? {}).map((id) => cm.activitys[id]));
    const shown = rows.filter((row) => row.showType === showType);
    return shown.find(({ id }) => this.isUnclaimed(id)) ?? shown.at(-1) ?? null;
  }

  getfanliAct(): ActivityRow | null {
    return this.currentOf(OPENING, Page.REBATE);
  }

  getLeichongAct(): ActivityRow | null {
    return this.currentOf(OPENING, Page.CUMULATIVE);
  }

  getLeichongActNew(): ActivityRow | null {
    return this.currentOf(OPENING, Page.CUMULATIVE_NEW);
  }

  getNewLeichongAct(): ActivityRow | null {
    return this.currentOf(FEEDBACKS, Page.FEEDBACK);
  }

  private waitsIn = (row: ActivityRow | null): boolean => !!row && this.checkXsjxHint(row.id);

  /** What cumulative recharges bring can be claimed; so can a day's rebate, and what all since the opening bring. */
  checkFeedbackHint = (): boolean => this.waitsIn(this.getNewLeichongAct());
  checkRebateHint = (): boolean => this.waitsIn(this.getfanliAct());
  checkOpeningHint = (): boolean => this.rechargeRewardCfgHint(this.getLeichongAct()?.id ?? 0);

  checkLeichongActNew(activityId: number): ActivityRow | null {
    const row = cm.activitys[activityId];
    // Unlike `getLeichongActNew` this doesn't fall back on the last one: a finished activity gives
    // null.
    return row?.showType === Page.CUMULATIVE_NEW && this.isUnclaimed(activityId) ? row : null;
  }
}
