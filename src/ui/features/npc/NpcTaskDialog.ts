import { Notif } from '#data/Notif';
import { taskOfNpc } from '#data/tasks/npcTasks';
import { checkCondition } from '#logic/conditions/check';
import { getDiscontentCondition } from '#logic/conditions/show';
import { BoxUtil } from '#logic/items/BoxUtil';
import { TaskState } from '#logic/states';
import { TaskModel } from '#net/models/TaskModel';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, NpcDialogManager, ncm, uim } from '#registry';
import { keepLateTaps } from '#ui/framework/lateTaps';
import { dressButton } from '#ui/units/common/Act';
import type { NpcRow } from './NpcDialogBase';
import { NpcTextDialog } from './NpcTextDialog';
import type { NpcOption } from './OptionRow';

const USUAL_DIALOG = 2;
const LEVEL = 20;

/** An NPC gives a task or takes it back; what else he does is an option. */
export class NpcTaskDialog extends NpcTextDialog {
  readonly work = new TaskOffer();

  protected override myCreated(): void {
    super.myCreated();
    this.grp_talk.addChildAt(this.work, 1);
    this.addAutoEventListener(() => this.agree(), this.work.btn_task);
  }

  private get task() {
    return taskOfNpc(this.opd.data?.id ?? 0);
  }

  private get isDone(): boolean {
    return this.task?.state === TaskState.Finish;
  }

  protected override refresh(npc: NpcRow): void {
    this.bindSubject(gd.task, gd.player);
    super.refresh(npc);
    const row = cm.task[this.task?.id ?? 0];
    this.work.txt_task.text = row?.name ?? '';
    const hint = this.isDone ? '' : getDiscontentCondition(row?.condition ?? '');
    const run = (): void => this.agree();
    const caption = this.isDone ? '完成任务' : '接受任务';
    dressButton(this.work.btn_task, hint ? { caption: hint, hint } : { caption, run });
    this.work.reward_list.show(BoxUtil.getItem(row?.rewards));
  }

  protected override text(): string {
    const row = cm.task[this.task?.id ?? 0];
    return (this.isDone ? row?.endText : row?.giveText) || row?.describe || '';
  }

  protected override options(npc: NpcRow): NpcOption[] {
    const { from, dataEx } = this;
    const kind = npc.dialogType || USUAL_DIALOG;
    return [
      { caption: '我有别的事', run: () => NpcDialogManager?.Instance.showTips(kind, npc, from, dataEx) },
    ];
  }

  private agree(): void {
    const { task } = this;
    if (!task) return;
    const { condition } = cm.task[task.id] ?? {};
    if (this.isDone) TaskModel.ins().send2(task.id, 1);
    else if (checkCondition(condition)) TaskModel.ins().send8(task.id);
    else ncm.err(getDiscontentCondition(condition));
  }

  /** What the same NPC has next follows at once. */
  override update(id: number): void {
    if (id !== Notif.TASK && id !== LEVEL) return;
    if (this.task) return this.refr();
    // Whoever was about to press the button once more doesn't press what comes back in its place.
    keepLateTaps(this, uim.layers.hudLayer);
    this.endTalk();
  }
}

/** The task's name, its rewards and the button that takes it or hands it in. */
class TaskOffer extends skinned(Component, 'TaskOfferSkin') {}
