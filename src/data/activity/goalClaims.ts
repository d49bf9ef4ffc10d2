import type { RowOf } from '#config/tables';
import { goalNumber } from '#logic/activities/goalNumbers';
import { checkCondition } from '#logic/conditions/check';
import { follow } from '#logic/links';
import { ActivityModel } from '#net/models/ActivityModel';
import { ActivityTimeUtil, cm, gd } from '#registry';
import type { Claim } from '../shapes/claims';
import { type GoalState, numberedState } from '../shapes/goals';

type Goal = RowOf<'activitygoals'>[number];

/** The attribute that counts as attack, by career. */
const ATTACK = [0, 5, 93, 95];

/** How far the player is with a goal, and how far he must come, as he reads it. */
function progressOf({ id, goal, type }: Goal): { now: number; target: number } {
  const row = cm.activitys[id];
  const now = gd.activity.getActivityBean(id, goal, type)?.now ?? 0;
  const target = cm.goals[goal]?.showCount ?? goal;
  switch (goalNumber(row?.activityType ?? 0)) {
    case 'cents':
      return { now: now / 100, target: goal / 100 };
    case 'attack':
      return { now: gd.player.attribute[ATTACK[gd.player.career] ?? 0] ?? 0, target: goal };
    case 'chapters':
      return { now: row ? gd.activity.getZhangJieTaskState(row) : now, target };
    case 'plain':
      return { now, target: goal };
    case 'row':
      return { now, target };
  }
}

/** Why a goal that was reached can't be claimed any more, or not yet. */
function closedWord({ id, goal, type, count }: Goal, state: GoalState): string | undefined {
  const left = gd.activity.getActivityBean(id, goal, type)?.leftCount ?? count;
  if (state !== 'claimed' && count > 0 && left <= 0) return '已领完';
  const row = cm.activitys[id];
  const time = state === 'ready' && row ? ActivityTimeUtil.checkActivityLastTime(row) : undefined;
  if (!time || (time.open && time.timedis > 0)) return undefined;
  return time.timedis > 0 ? '未开启' : '已结束';
}

/** A goal of an activity. It leads where its own link leads. */
export function goalClaim(row: Goal): Claim {
  const { id, goal, type, link } = row;
  const { now, target } = progressOf(row);
  const state = numberedState(gd.activity.getActivityBean(id, goal, type)?.rewardState);
  const word = closedWord(row, state);
  return {
    key: `goal ${id} ${type} ${goal}`,
    reward: row.showReward,
    title: row.goalShow.replaceAll('{s}', String(target)),
    state: word ? 'closed' : state,
    now,
    target,
    word,
    claim: () => ActivityModel.ins().send1(id, type, goal, 1),
    go: link && !word ? () => follow(link) : undefined,
  };
}

/** The second reward of a goal, for who has paid for it. */
export function extraClaim(row: Goal): Claim {
  const { id, goal, type } = row;
  return {
    ...goalClaim(row),
    key: `extra ${id} ${type} ${goal}`,
    reward: row.extraReward,
    state: numberedState(gd.activity.getActivityBean(id, goal, type)?.rewardState2),
    word: undefined,
    claim: () => ActivityModel.ins().send232(id, type, goal, 1),
  };
}

/** The goals of an activity that are meant for the player, in the table's order. */
export const shownGoals = (activityId: number): Goal[] =>
  (cm.activitygoals[activityId] ?? []).filter(({ conditions }) => checkCondition(conditions));

export const goalClaims = (activityId: number): Claim[] => shownGoals(activityId).map(goalClaim);
