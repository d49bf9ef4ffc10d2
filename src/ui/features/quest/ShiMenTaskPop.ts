import type { TaskInfo } from '#data/tasks/TaskData';
import { TaskState, TaskType } from '#logic/states';
import { entries, numbers } from '#logic/text/joined';
import { TaskModel } from '#net/models/TaskModel';
import { skinned } from '#platform/ui/skin/skinned';
import { AlertDialog, cm, gd, ncm } from '#registry';
import { OrderPop } from './OrderPop';

/** The row whose second part is the price of another task, and the question before an accepted one is given up. */
const [PARAMETER, QUESTION] = [3, 192];
const TIMES = 10;

/** The tasks of the sect: one after another, for one reward or several at a price. */
export class ShiMenTaskPop extends skinned(OrderPop, 'ShiMenTaskPopSkin') {
  private isTold = false;

  protected override order = (): TaskInfo | undefined => gd.task.bossTaskList[0];
  protected override leftToday = (): number => gd.task.leftAcceptCount;

  override refr(): void {
    super.refr();
    this.isTold = false;
    TaskModel.ins().send6(TaskType.RandomBoss);
  }

  /** Once a show, and not while the last one is still to do. */
  override update(id: number): void {
    const state = this.order()?.state;
    const isBusy = state === TaskState.Accepted || state === TaskState.Finish;
    if (id !== 656 || this.isTold || isBusy || gd.task.leftAcceptCount > 0) return;
    this.isTold = true;
    ncm.err('今日师门任务已做完，请明日再来');
  }

  protected override draw(): void {
    super.draw();
    const task = this.order();
    const [itemId = 0, count = 0, times = 0] = numbers(cm.task[task?.id ?? 0]?.mutireward);
    const isOpen = task?.state === TaskState.NotAccepted || task?.state === TaskState.Accepted;
    const isFree = gd.task.leftFreeCount > 0;
    this.reroll.show(
      isOpen
        ? {
            caption: isFree ? `重选(${gd.task.leftFreeCount})` : '重新选取',
            price: isFree ? '' : entries(cm.taskparameter[PARAMETER]?.parameter)[1],
            dot: false,
            run: () => this.another(),
          }
        : undefined,
    );
    this.more.show(
      task?.state === TaskState.Finish && itemId
        ? {
            caption: `${times || TIMES}倍领取`,
            price: `${itemId}#${count}`,
            dot: false,
            run: () => this.ask(({ id }) => TaskModel.ins().send2(id, times || TIMES)),
          }
        : undefined,
    );
  }

  private another(): void {
    const send = (): void => TaskModel.ins().send10(1);
    if (this.order()?.state === TaskState.NotAccepted) return send();
    const agreed: readonly number[] = [AlertDialog.AGREE, AlertDialog.AGREE_SELECT];
    const run = (answer: number): void => {
      if (agreed.includes(answer)) send();
    };
    AlertDialog.showAlertById(QUESTION, { run });
  }
}
