import { EliteRule } from '#logic/globals';
import { present } from '#logic/lists';
import { TaskState, TaskType } from '#logic/states';
import { itemCount } from '#logic/text/items';
import { fields, numberAt, toNumber } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import { TaskModel } from '#net/models/TaskModel';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import type { TaskInfo } from './TaskData';

type Info = Reply<typeof TaskModel, 32>;

export interface EliteTask {
  taskId: number;
  /** The row of the elite challenge. */
  qiyuTaskId: number;
  state: number;
  goalDataList: NonNullable<Info['taskList'][number]>['goalDataList'];
}

/** Elite challenges: a few places, each with a task. */
export class QiYuTaskData extends DataBase {
  private info?: Info;

  override sendLoginReq(): void {
    TaskModel.ins().send31();
  }

  setTaskInfo(info: Info): void {
    this.info = info;
    this.sendNotif(768);
  }

  /** The tasks by place. One that the player has not taken yet has its first goal ahead of it. */
  getTaskList(): EliteTask[] {
    const records = present(this.info?.taskList);
    return present(this.info?.taskIdList).map(({ key: qiyuTaskId, value: taskId }) => {
      const record = records.find((task) => task.taskId === taskId);
      const goalId = numberAt(cm.task[taskId]?.goals, 0, '&');
      return {
        taskId,
        qiyuTaskId,
        state: record?.state ?? TaskState.NotAccepted,
        goalDataList: record?.goalDataList ?? [{ goalId, curCount: 0 }],
      };
    });
  }

  /** Those that the player has taken, as tasks among others: a reward that waits comes first. */
  getTaken(): TaskInfo[] {
    return this.getTaskList()
      .filter(({ state }) => state === TaskState.Accepted || state === TaskState.Finish)
      .sort((a, b) => b.state - a.state)
      .map(({ taskId: id, state, goalDataList }) => ({ id, type: TaskType.QiYu, state, goalDataList }));
  }

  getTodayFinishTaskNum(): number {
    return this.info?.submitCount ?? 0;
  }

  /** Whether every place is taken or done, so that a refresh would cost something; else the state that is free. */
  isAllTaskStatueYijieOrComplete(): { ret: boolean; state: number | undefined } {
    const tasks = this.getTaskList();
    const free = tasks.find(({ state }) => state === TaskState.NotAccepted || state === TaskState.Committed);
    return free ? { ret: false, state: free.state } : { ret: true, state: tasks[0]?.state };
  }

  /** Whether the price in a row of `global` is held. */
  moneyEnough(globalId: number): boolean {
    const price = itemCount(cm.global[globalId]?.value);
    return !price || gd.bag.getCount(price.itemId, true) >= price.count;
  }

  isLianTiPayed(activityId: number, purchaseId: number): boolean {
    const gifts = gd.gifts.getTongYongGiftInfoByActivityId(activityId);
    return present(gifts).some(({ key, value }) => key === purchaseId && value > 0);
  }

  getLianTiPayActivityId(): number {
    return numberAt(cm.global[EliteRule.PRIVILEGES]?.value, 0);
  }

  /** The purchase of a privilege, from 1. */
  getLianTiPayIdByIndex(index: number): number {
    return toNumber(fields(fields(cm.global[EliteRule.PRIVILEGES]?.value)[index], '&')[1]);
  }
}
