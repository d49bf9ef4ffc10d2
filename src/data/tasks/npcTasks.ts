import type { TaskInfo } from '#data/tasks/TaskData';
import { cm, gd } from '#registry';
import { present } from '#logic/lists';
import { TaskState } from '#logic/states';

/** Whom a task waits for: who gives it, or who takes it back. */
function awaited({ id, state }: TaskInfo): number {
  const row = cm.task[id];
  if (state === TaskState.NotAccepted) return row?.fnpc ?? 0;
  return state === TaskState.Finish ? (row?.tnpc ?? 0) : 0;
}

/** The task that an NPC has for the player now, the story's first. */
export function taskOfNpc(npcId: number): TaskInfo | undefined {
  const { currentMainTask, dailyTaskDic } = gd.task;
  return present([currentMainTask, ...Object.values(dailyTaskDic)]).find(
    (task) => cm.mapnpc[awaited(task)]?.npcId === npcId,
  );
}
