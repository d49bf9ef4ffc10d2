/*
 * Fills the board window with the daily demon hunt and puts a question before closing while a
 * reward waits.
 */
import type { TaskInfo } from '#data/tasks/TaskData';
import { TaskState, TaskType } from '#logic/states';
import { AlertDialog, gd } from '#registry';
import { OrderPop } from './OrderPop';

/** The demon hunt. Who leaves with a reward unclaimed is asked. */
export class ChuMoNewTaskView extends OrderPop {
  protected override order = (): TaskInfo | undefined => gd.task.dailyTaskDic[TaskType.ChuMo];
  protected override leftToday = (): number => gd.task.huntsLeft;

  protected override draw(): void {
    super.draw();
    this.txt_title.text = '捉妖';
  }

  override closeUI(): void {
    if (this.order()?.state !== TaskState.Finish) return super.closeUI();
    const run = (answer: number): void => {
      // Closes through the parent, because this.closeUI() would ask again. Any other answer leaves
      // the window open.
      if (answer === AlertDialog.AGREE) super.closeUI();
    };
    AlertDialog.showAlert('妖已经捉到，奖励还没领取，确定离开吗？', '提示', ['取消', '确定'], { run });
  }
}
