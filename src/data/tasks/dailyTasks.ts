import type { Claim } from '#data/shapes/claims';
import type { TaskInfo } from '#data/tasks/TaskData';
import { TaskModel } from '#net/models/TaskModel';
import { cm, gd } from '#registry';
import { Lang } from '#logic/Lang';
import { follow } from '#logic/links';
import { TaskState } from '#logic/states';
import { type Joined, numbers } from '#logic/text/joined';

/** Where the player stands with a task of the day; nothing when it is none of today's. */
export function dailyTask(taskId: number): TaskInfo | undefined {
  const info = gd.task.dailyTaskDic[cm.task[taskId]?.type ?? 0];
  return info?.id === taskId ? info : undefined;
}

const goalOf = (taskId: number) => cm.goals[numbers(cm.task[taskId]?.goals, '&')[0] ?? 0];

/** How far the first goal of a task has come; all the way once the server no longer tells of it. */
export function taskProgress(taskId: number): { now: number; target: number } {
  const goal = numbers(cm.task[taskId]?.goals, '&')[0] ?? 0;
  const target = cm.goals[goal]?.count ?? 0;
  const info = dailyTask(taskId);
  const reached = info?.goalDataList?.find((one) => one?.goalId === goal) ?? info?.goalDataList?.[0];
  return { now: info ? (reached?.curCount ?? 0) : target, target };
}

/** A task of the day as a claim. One that the server no longer tells of is done. */
export function taskClaim(taskId: number): Claim {
  const row = cm.task[taskId];
  const goal = goalOf(taskId);
  const info = dailyTask(taskId);
  const isDone = !info || info.state >= TaskState.Committed;
  const count = isDone ? (goal?.count ?? 0) : (info.goalDataList?.[0]?.curCount ?? 0);
  return {
    key: `task ${taskId}`,
    reward: row?.rewards,
    title: Lang.get(goal?.goInfo ?? '', count),
    state: isDone ? 'claimed' : info.state === TaskState.Finish ? 'ready' : 'ahead',
    claim: () => TaskModel.ins().send2(taskId, 1),
    go: () => pursue(taskId),
  };
}

/** Follows the link of a task. What is to be hunted or gathered there the hero does by himself. */
export function pursue(taskId: number, link = goalOf(taskId)?.link): void {
  if (!follow(link)) return;
  gd.arpgInst.forgetHerbs();
  gd.questing.hunt(taskId);
}

/** Tasks of a list ("id#id"): what can be claimed first, then what is under way, then what is done. */
export function tasksInOrder(ids: Joined): number[] {
  const place = (id: number): number => {
    const state = dailyTask(id)?.state ?? TaskState.Committed;
    return state >= TaskState.Committed ? 0 : state;
  };
  return numbers(ids).toSorted((a, b) => place(b) - place(a));
}
