import type { RowOf } from '#config/tables';
import { groupBy, rowsWith } from '#logic/rows';
import { TaskState } from '#logic/states';
import { numbers } from '#logic/text/joined';
import { content } from '../../content';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { boards, layOut, type Task, tasksOn } from '../tasks';

/** Of each list veterans have been rewarded for the first task and have done the second. They are busy with the others. */
function begun(hero: Hero, row: RowOf<'task'>, place: number): Task {
  const goals = numbers(row.goals, '&').map((id) => [id, content.tables.goals[id]?.count ?? 0] as const);
  const state =
    [TaskState.Committed, TaskState.Finish][hero.world.veterans ? place : -1] ?? TaskState.Accepted;
  return { row, state, counts: new Map(state === TaskState.Accepted ? [] : goals) };
}

/** Lays out the tasks of an event, which have a type of their own. `tell` also tells what has changed. */
export function eventBoard(type: number, tell: (hero: Hero) => void): void {
  const reward = (hero: Hero, { row }: Task): boolean => {
    hero.gainAll(row.rewards);
    return true;
  };
  boards.set(type, { tell, reward });
  when('entered', (hero) => {
    if (tasksOn(hero, type).length === 0) {
      const lists = groupBy(rowsWith(content.tables.task, 'type', type), (row) => row.taskgroupid);
      layOut(
        hero,
        type,
        [...lists.values()].flatMap((rows) => rows.map((row, place) => begun(hero, row, place))),
      );
    }
    tell(hero);
  });
}

/** Rewards a hero for a task that he has done. */
export function claimTask(hero: Hero, type: number, taskId: number): void {
  const task = tasksOn(hero, type).find(({ row }) => row.id === taskId);
  const board = boards.get(type);
  if (!board || task?.state !== TaskState.Finish) return hero.warn('任务还没有完成');
  board.reward(hero, task, 1);
  task.state = TaskState.Committed;
  board.tell(hero);
}
