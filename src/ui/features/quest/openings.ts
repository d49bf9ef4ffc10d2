/*
 * Puts sample data into `gd` so that quest windows, keyed by their number, have something to draw
 * when opened. An entry writes its state first and returns `of(null)` after that. Windows 435 and
 * 436 share one function, so they start from the same three elite challenges.
 */
import { TaskState } from '#logic/states';
import { cm, gd } from '#registry';
import { of, type Openings } from '../../../../tests/harness/opening';

/**
 * The goals column is read as a single number: a row that lists several ids joined by '&', or a
 * missing row, would give NaN as goalId.
 */
const taskOf = (taskId: number, state: number, curCount: number) => {
  const goalDataList = [{ goalId: Number(cm.task[taskId]?.goals), curCount }];
  return { taskId, state, goalDataList, subTaskInfo: undefined };
};

/** Elite challenges: one to take, one hunted, one whose prize waits. */
function hunted() {
  const tasks = [1, 2, 3].map((id) => ({ id, task: cm.qiyutask[id]!.task }));
  // The first challenge stands in `taskIdList` but not in `taskList`, which is what makes it the
  // one still to take.
  gd.qiyutask.setTaskInfo({
    taskList: [taskOf(tasks[1]!.task, TaskState.Accepted, 3), taskOf(tasks[2]!.task, TaskState.Finish, 9)],
    taskIdList: tasks.map(({ id, task }) => ({ key: id, value: task })),
    count: 3,
    submitCount: 2,
  });
  return of(null);
}

export const openings: Openings = {
  435: hunted,
  436: hunted,
  453: () => {
    const taskList = [taskOf(43601, TaskState.NotAccepted, 0)];
    gd.task.updateBossTaskInfo({ taskList, leftAcceptCount: 6, leftFreeRefreshCount: 2 });
    return of(null);
  },
  678: () => {
    gd.task.updateChuMoTaskInfo({ taskBean: taskOf(43611, TaskState.Accepted, 0), leftAcceptCount: 3 });
    return of(null);
  },
  301: () => {
    const goalDataList = [{ goalId: 20202, curCount: 1 }];
    // The key repeats the entry's type, 202.
    gd.task.dailyTaskDic = { 202: { id: 20203, type: 202, state: 2, goalDataList } as never };
    gd.xuanShang.setXuanShangData([
      { type: 1, killInfoList: [1], hasDraw: false },
      { type: 2, killInfoList: [0, 1], hasDraw: false },
      { type: 3, killInfoList: [0, 0, 1], hasDraw: false },
    ]);
    return of(null);
  },
};
