/*
 * Lists links that may help with the window's task and closes itself once the current main task no
 * longer needs them. `refr` notes whether the hero is still too weak for that task and rebuilds
 * the rows; `draw` later compares the task with this note, so `refr` has to come first. A row
 * follows its own link and hides the window when that works.
 */
import { Notif } from '#data/Notif';
import type { TaskInfo } from '#data/tasks/TaskData';
import { isAhead } from '#data/tasks/taskTravel';
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { follow } from '#logic/links';
import { Task_Id, TaskState } from '#logic/states';
import { type Joined, numbers } from '#logic/text/joined';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { UIBase } from '#ui/framework/UIBase';
import { leftEdge, topEdge } from '../units/leftEdge';
import { materialBossesLeft } from './chores';

type Recommendation = RowOf<'taskRecommend'>;

/** Tasks at which the guide explains this window. */
const TAUGHT: readonly number[] = [Task_Id.upgrade_1, Task_Id.upgrade_2];
const HELPERS = 224;
const LIMITED_OFFER = 200015;
const STEP = 40;
const BESIDE_COLUMN = 270;
const BELOW_TABS = 40;

/** Kinds that help only as long as there is something left of them. */
const stillHelps: Readonly<Record<number, () => boolean>> = {
  4: () => !!gd.xuanShang.minType,
  10: () => !gd.recharge.firstChargeBol,
  29: () => materialBossesLeft() !== 0,
  51: () => gd.store.getLimitCount(cm.store[LIMITED_OFFER]) !== 0,
};

export class MobileTaskLinkRender extends skinned(ItemRendererBase<Recommendation>, 'TaskLinkRowSkin') {
  protected override toInitUIInfo(): void {
    onTap(this.btn_link, () => {
      if (this.data && follow(this.data.event)) uim.hide(HELPERS);
    });
  }

  protected override toInitDataBase(): void {
    this.btn_link.label = this.data?.name ?? '';
  }
}

/** What helps with a task that is too hard yet, beside the tracker. */
export class MobileTaskLinkAlert extends skinned(UIBase<TaskInfo>, 'H5TaskLinkAlertSkin') {
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.closeUI(), this.btn_close);
  }

  protected override subjects = () => [gd.task, gd.player];
  /** The hero had to grow before he could have the task. */
  private wasAhead = false;

  /** Who has managed the task, or can have it by now, needs no help. */
  protected override draw(): void {
    const { data } = this.opd;
    const task = gd.task.currentMainTask;
    // With no main task, or another one than the window was opened for, nothing is closed here.
    if (!task || data?.id !== task.id) return;
    // Without `wasAhead`, a task within reach that was opened for its `showboss` list would close
    // the window at once.
    if (task.state === TaskState.Finish || (this.wasAhead && !isAhead(task))) this.closeUI();
  }

  override refr(): void {
    const task = gd.task.currentMainTask;
    if (task && TAUGHT.includes(task.id) && task.state === TaskState.Accepted)
      gd.task.sendNotif(Notif.MAIN_TASK, task);
    this.wasAhead = !!task && isAhead(task);
    this.setinfo();
  }

  private setinfo(): void {
    // The loop runs over a copy, so that a row leaving the list as it is destroyed doesn't make
    // the loop skip the next one.
    for (const row of this.link_grp.children.slice()) row.destroy();
    const { data, args } = this.opd;
    // The task's own `showboss` wins. The tracker passes a list in `args` for a story task that
    // the hero must grow for, and an empty `args` where `showboss` is set.
    const ids = data ? numbers(cm.task[data.id]?.showboss || (args[0] as Joined)) : [];
    const rows = ids.flatMap((id) => cm.taskRecommend[id] ?? []);
    // A type without an entry in `stillHelps` counts as helpful.
    const helpful = rows.filter((row) => checkCondition(row.condition) && (stillHelps[row.type]?.() ?? true));
    helpful.forEach((row, place) => {
      const view = this.link_grp.addChild(new MobileTaskLinkRender());
      view.data = row;
      // `place` counts the rows that were kept, so there are no gaps: the third stands at 80.
      view.y = STEP * place;
    });
  }

  override onResize(): void {
    this.position.set(leftEdge(this) + BESIDE_COLUMN, topEdge() + BELOW_TABS);
  }
}
