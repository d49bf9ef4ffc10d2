/*
 * Draws the chapters of the main line and, inside each, its tasks. A chapter compares its group id
 * with that of the current task to decide whether it is open, may be toggled and can carry a red
 * dot. Which chapters are unfolded is kept in gd.task.unfoldDic, outside the renderers. Tapping a
 * task only sends TASK_CHOSEN, and the task tabs move their selection mark when that notice
 * reaches them.
 */
import { Notif } from '#data/Notif';
import { GridFactory } from '#logic/items/GridFactory';
import { TaskState } from '#logic/states';
import { itemCount } from '#logic/text/items';
import { Long } from '#platform/Long';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { ItemRendererBaseEx } from '#ui/framework/ItemRendererBaseEx';
import { UISceneEffectAnimation } from '#ui/framework/previews/UISceneEffectAnimation';
import { currentRow, currentTask, orderOf, type TaskRow } from './mainLine';

const SHINE = 250693;

/** A chapter: a tap unfolds the tasks of an earlier one; the current one stays open, and later ones stay closed. */
export class TaskBigTabRender extends skinned(
  ItemRendererBaseEx<readonly TaskRow[]>,
  'TaskBigTabRenderSkin',
) {
  private readonly shine = new UISceneEffectAnimation();
  /**
   * Group id of the chapter shown, 0 for an empty one. toInitDataBase must set it first, because
   * isCurrent, unfold and toggle all read it.
   */
  private chapter = 0;

  protected override toInitUIInfo(): void {
    this.list.itemRenderer = TaskSmallTabRender;
    this.shine.x = this.shine.y = 20;
    this.bindSubject(gd.angler);
    onTap(this.img_btn, () => this.toggle());
  }

  private get isCurrent(): boolean {
    return this.chapter === currentRow()?.taskgroupid;
  }

  protected override toInitDataBase(tasks: readonly TaskRow[]): void {
    const { taskgroupid = 0, groupname = '' } = tasks[0] ?? {};
    this.chapter = taskgroupid;
    this.txt_name.text = groupname;
    this.bg_rect.visible = !this.isCurrent;
    // Has to come before unfold, which reads this entry. The entry stays true afterwards, so the
    // chapter remains unfolded when the player moves on to the next.
    if (this.isCurrent) gd.task.unfoldDic[this.chapter] = true;
    this.showItem(tasks);
    this.unfold();
    this.showHint();
  }

  /** What the chapter is famous for, until the player has it. */
  private showItem(tasks: readonly TaskRow[]): void {
    const last = tasks.at(-1);
    const current = currentTask();
    const isHad = current?.id === last?.id && current?.state === TaskState.Committed;
    // The last task must not lie behind the player. With it at level 20 and the player at 15,
    // orderOf gives 5 and the item may show; at 21 it gives -1 and the item is gone. At 20 itself,
    // isHad decides.
    const isAhead = !!last?.itemDisplay && !!current && orderOf(last) >= 0 && !isHad;
    const item = isAhead ? itemCount(tasks[0]?.itemDisplay) : undefined;
    this.item.data = item ? GridFactory.createItemGridVo(item.itemId, Long.Zero, item.count) : null;
    this.item.visible = !!item;
    if (item) this.shine.init(this.item, SHINE);
    else this.shine.dispose();
  }

  private unfold(): void {
    const isOpen = !!gd.task.unfoldDic[this.chapter];
    this.list.visible = isOpen;
    // Sorted as a copy, since sort works in place and the tasks are shared, readonly data. A
    // closed chapter gets an empty list.
    this.list.dataProvider = isOpen ? [...(this.data ?? [])].sort((a, b) => a.level - b.level) : [];
  }

  private toggle(): void {
    // With the player in chapter 4, chapter 3 can be toggled while 4 and 5 return here.
    if (this.chapter >= (currentRow()?.taskgroupid ?? 0)) return;
    gd.task.unfoldDic[this.chapter] = !gd.task.unfoldDic[this.chapter];
    this.unfold();
  }

  private showHint(): void {
    const { rewardDots } = gd;
    this.img_redpoint.visible =
      this.isCurrent && (rewardDots.txdyHint || rewardDots.getZJTaskRewardHint(this.chapter));
  }

  override update(id: number): void {
    if (id === Notif.RED_DOTS) this.showHint();
  }
}

/** A task of a chapter. Later ones can't be looked at yet. */
class TaskSmallTabRender extends skinned(ItemRendererBaseEx<TaskRow>, 'TaskSmallTabRenderSkin') {
  protected override toInitUIInfo(): void {
    this.bindSubject(gd.task);
    onTap(this, () => this.choose());
  }

  protected override toInitDataBase(task: TaskRow): void {
    this.txt_name.text = task.name;
    this.img_select.visible = task.id === gd.task.selectId;
    // Tasks ahead of the player are dimmed by the same order that choose uses to refuse them.
    this.alpha = orderOf(task) > 0 ? 0.5 : 1;
  }

  private choose(): void {
    if (this.data && currentTask() && orderOf(this.data) <= 0)
      gd.task.sendNotif(Notif.TASK_CHOSEN, this.data.id);
  }

  override update(id: number, data?: unknown): void {
    // Each task tab compares its own id with the chosen one, so the old mark goes out as the new
    // one appears.
    if (id === Notif.TASK_CHOSEN) this.img_select.visible = this.data?.id === data;
  }
}
