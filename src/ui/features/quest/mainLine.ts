/** The main line: its tasks, and where one stands to the task that the player is at. */
import type { RowOf } from '#config/tables';
import { pursue } from '#data/tasks/dailyTasks';
import type { TaskInfo } from '#data/tasks/TaskData';
import { leave } from '#logic/links';
import { present } from '#logic/lists';
import { TaskType } from '#logic/states';
import { cm, gd } from '#registry';

export type TaskRow = RowOf<'task'>;
export type GoalRow = RowOf<'goals'>;

export const currentTask = (): TaskInfo | undefined => gd.task.dailyTaskDic[TaskType.MainUiTask];

export const currentRow = (): TaskRow | undefined => cm.task[currentTask()?.id ?? 0];

/** Below 0 for a task that is done, above 0 for one that comes later. */
export function orderOf({ level }: TaskRow): number {
  const current = currentRow()?.level ?? 0;
  return level && current ? level - current : level;
}

/** What was reached of a goal of the current task; nothing when it doesn't count. */
export function reachedOf({ id }: GoalRow): number | undefined {
  return present(currentTask()?.goalDataList).find(({ goalId }) => goalId === id)?.curCount;
}

/** To the NPC on this map, else where the goal's link leads. There the hero does what this goal wants. */
export function goTo({ id, mapNpcId, link }: GoalRow): void {
  const task = currentTask();
  if (task) task.chosenGoal = id;
  const npc = cm.mapnpc[mapNpcId];
  if (npc?.mapid !== gd.map.curMapId) return pursue(task?.id ?? 0, link);
  gd.arpgInst.findNPCid = mapNpcId;
  gd.map.gotoStagePoint(npc.x, npc.y, npc.mapid);
  leave();
}
