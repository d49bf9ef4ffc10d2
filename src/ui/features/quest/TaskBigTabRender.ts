import { GridFactory } from '#logic/GridFactory';
import { itemCount } from '#logic/text/items';
import { Long } from '#platform/Long';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { ItemRendererBaseEx } from '#ui/framework/ItemRendererBaseEx';
import { UISceneEffectAnimation } from '#ui/framework/previews/UISceneEffectAnimation';
import { currentRow, currentTask, orderOf, TASK_CHOSEN, type TaskRow } from './mainLine';

const RED_DOTS = 93;
const SHINE = 250693;

/** A chapter: a tap unfolds the tasks of an earlier one; the current one stays open, and later ones stay closed. */
export class TaskBigTabRender extends skinned(
  ItemRendererBaseEx<readonly TaskRow[]>,
  'TaskBigTabRenderSkin',
) {
  private shine: UISceneEffectAnimation | undefined;

  protected override toInitUIInfo(): void {
    this.list.itemRenderer = TaskSmallTabRender;
    this.bindSubject(gd.angler);
    onTap(this.img_btn, () => this.toggle());
  }

  private get chapter(): number {
    return this.data?.[0]?.taskgroupid ?? 0;
  }

  private get isCurrent(): boolean {
    return this.chapter === currentRow()?.taskgroupid;
  }

  protected override toInitDataBase(): void {
    this.txt_name.text = this.data![0]?.groupname ?? '';
    this.bg_rect.visible = !this.isCurrent;
    if (this.isCurrent) gd.task.unfoldDic[this.chapter] = true;
    this.showItem();
    this.unfold();
    this.showHint();
  }

  /** What the chapter is famous for, until the player has it. */
  private showItem(): void {
    this.shine?.dispose();
    const [first] = this.data!;
    const last = this.data!.at(-1);
    const isAhead = !!last?.itemDisplay && !!currentTask() && orderOf(last) >= 0;
    const item = isAhead ? itemCount(first?.itemDisplay) : undefined;
    this.item.data = item ? GridFactory.createItemGridVo(item.itemId, Long.Zero, item.count) : null;
    this.item.visible = !!item;
    if (!item) return;
    this.shine = new UISceneEffectAnimation();
    this.shine.x = this.shine.y = 20;
    this.shine.init(this.item, SHINE);
  }

  private unfold(): void {
    const isOpen = !!gd.task.unfoldDic[this.chapter];
    this.list.visible = isOpen;
    this.list.dataProvider = isOpen ? [...this.data!].sort((a, b) => a.level - b.level) : [];
  }

  private toggle(): void {
    if (!currentTask() || this.chapter >= (currentRow()?.taskgroupid ?? 0)) return;
    gd.task.unfoldDic[this.chapter] = !gd.task.unfoldDic[this.chapter];
    this.unfold();
    this.showHint();
  }

  private showHint(): void {
    const { angler } = gd;
    this.img_redpoint.visible =
      this.isCurrent && (angler.txdyHint || angler.getZJTaskRewardHint(this.chapter));
  }

  override update(id: number): void {
    if (id === RED_DOTS) this.showHint();
  }
}

/** A task of a chapter. */
class TaskSmallTabRender extends skinned(ItemRendererBaseEx<TaskRow>, 'TaskSmallTabRenderSkin') {
  protected override toInitUIInfo(): void {
    this.bindSubject(gd.task);
    onTap(this, () => {
      if (currentTask() && orderOf(this.data!) <= 0) gd.task.sendNotif(TASK_CHOSEN, this.data!.id);
    });
  }

  protected override toInitDataBase(): void {
    const { id, name } = this.data!;
    this.txt_name.text = name;
    this.img_select.visible = id === gd.task.selectId;
    this.alpha = orderOf(this.data!) > 0 ? 0.5 : 1;
  }

  override update(id: number, data?: unknown): void {
    if (id === TASK_CHOSEN) this.img_select.visible = this.data?.id === data;
  }
}
