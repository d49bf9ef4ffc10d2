/*
 * Draws one task from a board and offers the button that fits its state: accept, go or claim.
 * Subclasses say which task it is and how many are left today. The task is never stored: drawing
 * and tapping both call order() again, so a tap acts on the task as it is then. Changes come in
 * through gd.task and gd.bag.
 */
import type { TaskInfo } from '#data/tasks/TaskData';
import { Html } from '#logic/Html';
import { nameOf } from '#logic/items';
import { leave } from '#logic/links';
import { GoalAim, TaskState } from '#logic/states';
import { itemCount } from '#logic/text/items';
import { entries, type Joined, numberAt, numbers } from '#logic/text/joined';
import { TaskModel } from '#net/models/TaskModel';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { rewardCells } from '#ui/units/rewardCells';

const PLACE = 2;

/** What the way to a place costs. */
function fareOf(link: Joined): string {
  // The link holds a kind and a number. Only a place has a delivery row with a cost; anything
  // else, or a free way, gives an empty text.
  const [kind, way = 0] = numbers(link);
  const fare = itemCount(kind === PLACE ? cm.deliver[way]?.cost : undefined);
  return fare ? `（${nameOf(fare.itemId)}×${fare.count}）` : '';
}

/** A task that is taken from a board, one at a time: whom it is about, what it asks and gives. */
export abstract class OrderPop extends skinned(PopUpBase, 'OrderPopSkin') {
  protected override subjects = () => [gd.task, gd.bag];

  /** None: the day is over. */
  protected abstract order(): TaskInfo | undefined;
  /** So many of them today still pays for. */
  protected abstract leftToday(): number;

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_accept, () => this.ask((task) => TaskModel.ins().send8(task.id)));
    onTap(this.btn_claim, () => this.ask((task) => TaskModel.ins().send2(task.id, 1)));
    onTap(this.btn_go, () => this.walk());
    onTap(this.btn_way, () => this.walk());
  }

  /**
   * Does nothing when the day has no task left, so send() can rely on having one.
   */
  protected ask(send: (task: TaskInfo) => void): void {
    const task = this.order();
    if (task) send(task);
  }

  private walk(): void {
    const task = this.order();
    // Both ways to the goal pass here, and neither works before the task is accepted or after it
    // is finished.
    if (task?.state !== TaskState.Accepted) return;
    this.closeUI();
    // The one that led here would lie over the hunt.
    leave();
    gd.questing.gotask(task);
  }

  protected override draw(): void {
    const task = this.order();
    // With no task, id 0 is looked up. When that finds no row, the name says the day is done and
    // the other texts and rewards stay empty.
    const row = cm.task[task?.id ?? 0];
    // Just the first goal is shown, and the count reached below is likewise that of the first.
    const goal = cm.goals[numberAt(row?.goals, 0, '&')];
    const [aim = '', way = ''] = entries(goal?.goInfo, '|');
    const reached = task?.goalDataList?.[0]?.curCount ?? 0;
    // The parameter names a monster only for goals of killing; for others 0 leaves the preview
    // without one.
    this.preview.monster = goal?.aim === GoalAim.KILL ? numberAt(goal.param, 0) : 0;
    this.txt_name.text = row?.name ?? '今日已做完';
    this.txt_text.textFlow = Html.toEle(row?.tip3);
    this.txt_aim.textFlow = Html.toEle(goal ? `${aim}（${reached}/${goal.count}）` : '');
    this.allowance.show({ name: '今日剩余任务', left: this.leftToday() });
    // The fare is added only to a way that has a name, so a goal without one doesn't show a bare
    // price.
    this.btn_way.label = way && way + fareOf(entries(goal?.link, '|')[0]);
    this.rewards.show(rewardCells(row?.rewards));
    const state = task?.state;
    this.btn_accept.visible = state === TaskState.NotAccepted;
    this.btn_go.visible = this.btn_way.visible = state === TaskState.Accepted;
    this.btn_claim.visible = state === TaskState.Finish;
    this.updateHint(this.btn_claim, state === TaskState.Finish);
    // Stands both for a task whose reward is taken and for a day without another task.
    this.img_done.visible = !task || state === TaskState.Committed;
  }
}
