/*
 * Shows a camp task with its item and rewards, and hands it in at a tap. The task getter is the
 * one source for draw and handIn and works the task out anew on every read, so neither keeps a
 * copy; without a task both do nothing.
 */
import type { RowOf } from '#config/tables';
import { Notif } from '#data/Notif';
import { GridFactory } from '#logic/items/GridFactory';
import { itemCounts } from '#logic/text/items';
import { TaskModel } from '#net/models/TaskModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { rewardCells } from '#ui/units/rewardCells';
import { workOf } from './campWork';

/** Hands in what work for the camp has brought: `new UIData(task)`, or the view of the work window. */
export class ZhenYingTaskFinish extends skinned(PopUpBase<RowOf<'task'>>, 'ZhenYingTaskFinishSkin') {
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.handIn(), this.btn_ok);
  }

  protected override subjects = () => [gd.task, gd.zhenying];

  /**
   * With a view as argument the task is looked up in steps: view 3 gives work of kind 4, its row
   * gives the taskType, and dailyTaskDic gives the task's id. A missing row or entry falls back on
   * 0 instead of failing.
   */
  private get task(): RowOf<'task'> | undefined {
    const view = Number(this.opd.args[0]);
    if (!view) return this.opd.data ?? undefined;
    const { taskType = 0 } = gd.zhenying.getZhenYingBanZhaunCfg(workOf(view).kind) ?? {};
    return cm.task[gd.task.dailyTaskDic[taskType]?.id ?? 0];
  }

  override update(id: number): void {
    if (id === Notif.TASKS) gd.zhenying.checkBagItemByType();
  }

  protected override draw(): void {
    const { task } = this;
    if (!task) return;
    this.txt_title.text = task.name;
    this.txt_desc.text = task.describe;
    const [brought] = itemCounts(task.item);
    this.item.data = brought ? GridFactory.createItemGridVo(brought.itemId, null, 1) : null;
    this.rewards.show(rewardCells(task.rewards));
  }

  private handIn(): void {
    const { task } = this;
    if (!task) return;
    TaskModel.ins().send2(task.id, 1);
    this.closeUI();
  }
}
