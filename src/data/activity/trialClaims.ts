/*
 * Joins the rows of `cm.shilianrenwu` with the task states in `gd.task` and turns them into claims
 * for display. Both exports filter the same flattened rows and build each claim through
 * `trialClaim`, so a row without task info drops out of either list. One splits an activity's rows
 * by difficulty and leaves out group 100; the other gathers that group across activities. Nothing
 * is cached: a claim is a snapshot of its call.
 */
import type { RowOf } from '#config/tables';
import { pursue } from '#data/tasks/dailyTasks';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { TaskState } from '#logic/states';
import { ActivityModel } from '#net/models/ActivityModel';
import { cm, gd } from '#registry';
import type { Claim } from '../shapes/claims';
import type { GoalState } from '../shapes/goals';

type Trial = RowOf<'shilianrenwu'>[number];

/** Tasks of this group stand on the welfare page. */
const WELFARE = 100;
/**
 * A state missing here, `Accepted` among them, becomes 'ahead'; only `Accepted` also gets a `word`
 * and a `go`.
 */
const states: Readonly<Record<number, GoalState | undefined>> = {
  [TaskState.Finish]: 'ready',
  [TaskState.Committed]: 'claimed',
};

const goalOf = ({ taskid }: Trial) => cm.goals[Number(cm.task[taskid]?.goals)];

/** A task that the server knows; others don't show. */
function trialClaim(row: Trial): Claim | undefined {
  const { taskid, link, goalShow, showReward } = row;
  const task = gd.task.getZhiZunShiLianInfoById(taskid);
  if (!task) return undefined;
  const goal = goalOf(row);
  // Progress comes from the count whose `goalId` matches the goal, else from the first count, else
  // it is 0.
  const counts = present(task.goalDataList);
  return {
    key: `trial ${taskid}`,
    reward: showReward,
    title: goalShow,
    state: states[task.state] ?? 'ahead',
    word: task.state === TaskState.Accepted ? '前往完成' : undefined,
    now: (counts.find(({ goalId }) => goalId === goal?.id) ?? counts[0])?.curCount ?? 0,
    target: goal?.showCount ?? 0,
    claim: () => ActivityModel.ins().send313(taskid),
    go: task.state === TaskState.Accepted ? () => pursue(taskid, link) : undefined,
  };
}

const claimsOf = (rows: readonly Trial[]): Claim[] => {
  const claims = present(rows.toSorted((a, b) => a.index - b.index).map(trialClaim));
  // Sorting is stable, so the index order survives within both halves: indexes 1 (claimed), 2, 3
  // come out as 2, 3, 1.
  return claims.toSorted((a, b) => Number(a.state === 'claimed') - Number(b.state === 'claimed'));
};

const allTrials = (): Trial[] => inOrder(cm.shilianrenwu).flat();

/** The tasks of a board by difficulty. */
export function trialGroups(activityId: number): { key: number; name: string; claims: Claim[] }[] {
  const rows = allTrials().filter((row) => row.activityId === activityId && row.difficultyGroup !== WELFARE);
  // Without the comparator keys would sort as text, 10 before 2.
  const keys = [...new Set(rows.map(({ difficultyGroup }) => difficultyGroup))].sort((a, b) => a - b);
  return keys.map((key) => {
    const ofGroup = rows.filter(({ difficultyGroup }) => difficultyGroup === key);
    return { key, name: ofGroup[0]?.name ?? '', claims: claimsOf(ofGroup) };
  });
}

/** The welfare tasks of all activities: those that ask least come first. */
export function welfareClaims(): Claim[] {
  const rows = allTrials().filter(({ difficultyGroup }) => difficultyGroup === WELFARE);
  const ofCount = (row: Trial): number => goalOf(row)?.showCount ?? 0;
  // The row travels beside its claim because the sorting below needs its index and goal. The title
  // loses everything from the first "(" to the last ")".
  const shown = rows.flatMap((row) => {
    const claim = trialClaim(row);
    if (!claim) return [];
    const title = (goalOf(row)?.goInfo ?? '').replace(/\(.*\)/, '');
    return { claim: { ...claim, reward: row.reward, title }, row };
  });
  const isTaken = ({ claim }: (typeof shown)[number]): boolean => claim.state === 'claimed';
  return [
    ...shown.filter((one) => !isTaken(one)).sort((a, b) => ofCount(a.row) - ofCount(b.row)),
    ...shown.filter(isTaken).sort((a, b) => a.row.index - b.row.index),
  ].map(({ claim }) => claim);
}
