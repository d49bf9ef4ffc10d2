import type { RowOf } from '#config/tables';
import { follow } from '#logic/links';
import { ActivityModel } from '#net/models/ActivityModel';
import { ActivityTimeUtil, cm, gd } from '#registry';
import type { Claim } from '../shapes/claims';
import type { GoalState } from '../shapes/goals';

type Goal = RowOf<'activitygoals'>[number];

const STATES: readonly GoalState[] = ['ahead', 'ready', 'claimed'];
const stateOf = (number = 0): GoalState => STATES[number] ?? 'ahead';

/** The attribute that counts as attack, by career. */
const ATTACK = [0, 5, 93, 95];

/** Types of activities by what the numbers of their goals are; those of all others name rows of `goals`. */
const Counted = {
  cents: [37, 170, 172, 170001, 19858],
  attack: 41,
  chapters: 150,
  /** Levels, stars, days. */
  itself: [113, 40101, 220, 222, 223, 460007, 1002, 19824, 19832, 21001, 60001],
} as const;

const isIn = (types: readonly number[], type: number): boolean => types.includes(type);

/** How far the player is with a goal, and how far he must come, as he reads it. */
function progressOf({ id, goal, type }: Goal): { now: number; target: number } {
  const row = cm.activitys[id];
  const kind = row?.activityType ?? 0;
  const now = gd.activity.getActivityBean(id, goal, type)?.now ?? 0;
  if (isIn(Counted.cents, kind)) return { now: now / 100, target: goal / 100 };
  if (kind === Counted.attack) {
    return { now: gd.player.attribute[ATTACK[gd.player.career] ?? 0] ?? 0, target: goal };
  }
  const target = isIn(Counted.itself, kind) ? goal : (cm.goals[goal]?.showCount ?? goal);
  return { now: kind === Counted.chapters && row ? gd.activity.getZhangJieTaskState(row) : now, target };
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
  const state = stateOf(gd.activity.getActivityBean(id, goal, type)?.rewardState);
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
    state: stateOf(gd.activity.getActivityBean(id, goal, type)?.rewardState2),
    word: undefined,
    claim: () => ActivityModel.ins().send232(id, type, goal, 1),
  };
}

/** The goals of an activity in the table's order. */
export const goalClaims = (activityId: number): Claim[] =>
  (cm.activitygoals[activityId] ?? []).map(goalClaim);
