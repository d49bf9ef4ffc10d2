import type { TaskInfo } from '#data/tasks/TaskData';
import { isAhead, mapOf } from '#data/tasks/taskTravel';
import { getDiscontentCondition } from '#logic/conditions/show';
import { Task_Id, TaskState, TaskType } from '#logic/states';
import { entries, fields, numberAt, numbers } from '#logic/text/joined';
import { cm, gd } from '#registry';

/** A line below a task's name. */
export interface TaskLine {
  text: string;
  /** Reached, lacking, or on the way. */
  state?: 'done' | 'lacking';
  /** The goal that it tells of, while that is open. */
  goal?: number;
}

const tags: Readonly<Record<number, string | undefined>> = {
  [TaskType.Main]: '主线',
  [TaskType.QiYu]: '奇遇',
  [TaskType.MainUiTask]: '历程',
};
export const tagOf = ({ type }: TaskInfo): string => `[${tags[type] ?? '日常'}]`;

const npcName = (mapNpcId: number): string => cm.npc[cm.mapnpc[mapNpcId]?.npcId ?? 0]?.name ?? '';

/** What is to be done next: whom to see, or how far the goals are. */
export function taskLines(task: TaskInfo): TaskLine[] {
  const row = cm.task[task.id];
  if (!row) return [];
  if (task.state === TaskState.NotAccepted) {
    if (isAhead(task)) return [{ text: getDiscontentCondition(row.condition), state: 'lacking' }];
    return [{ text: row.fnpc ? `拜访 ${npcName(row.fnpc)}` : '点击接取任务' }];
  }
  if (task.state === TaskState.Finish)
    return [{ text: row.tnpc ? `回复 ${npcName(row.tnpc)}` : '点击领取奖励', state: 'done' }];
  const goals = numbers(row.goals, '&').map((goalId): TaskLine => {
    const goal = cm.goals[goalId];
    const reached = task.goalDataList.find((known) => known?.goalId === goalId)?.curCount ?? 0;
    // Some tell the way there behind what is to do.
    const [aim = ''] = fields(goal?.goInfo, '|');
    const count = goal?.count ?? 1;
    // Texts that have no place for it get it behind them: who hunts wants to know how many are left.
    const told = count > 1 && !aim.includes('{0}') ? `${aim}({0}/${count})` : aim;
    const text = told.replaceAll('{0}', String(reached));
    return reached >= count ? { text, state: 'done' } : { text, goal: goalId };
  });
  // The tracker has room for a line or two: what is left to do comes first.
  return [...goals.filter(({ state }) => !state), ...goals.filter(({ state }) => state)];
}

/** The other map on which the next step of a task waits; none when it is this one, or when the task has no place. */
export function mapElsewhere(task: TaskInfo): number | undefined {
  const mapId = mapOf(task);
  return mapId === gd.map.curMapId ? undefined : mapId;
}

/** The targets of a bounty, and how many of them are down. */
export function bountyState(type: number) {
  const killed = gd.xuanShang.allTypeData[type]?.killInfoList ?? [];
  const next = killed.indexOf(0);
  const monster = numberAt(entries(cm.xuanShang[type]?.monsterId)[next], 0);
  return { total: killed.length, done: killed.filter((one) => one === 1).length, next, monster };
}

/** A task that hands out a privilege for trial opens the window of the free ones when it is done. */
export const leadsToPrivileges = (task: TaskInfo | undefined): boolean =>
  task?.id === Task_Id.use_tequan_card && task.state === TaskState.Finish;
