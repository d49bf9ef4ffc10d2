/*
 * Shows two tabs of daily guild tasks built from one shared panel. A subclass supplies two row
 * numbers, one for the task list and one for the description, and TaskPanel.draw() turns them into
 * rows with their claim state. UnionTaskPop joins the two panels with their captions and dots.
 */
import { Global } from '#logic/globals';
import { Html } from '#logic/Html';
import { Lang } from '#logic/Lang';
import { taskClaim, tasksInOrder } from '#data/tasks/dailyTasks';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, uim } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIBase } from '#ui/framework/UIBase';

const TASKS = 507;

/** Tasks that the guild gives every day: a row of `global` lists them, one of `lang` tells of them. */
abstract class TaskPanel extends skinned(UIBase, 'UnionTaskPanelSkin') {
  protected abstract readonly ids: number;
  protected abstract readonly words: number;

  protected override subjects = () => [gd.task];

  protected override draw(): void {
    this.txt_desc.textFlow = Html.toEle(Lang.getId(this.words));
    this.list.show(
      tasksInOrder(cm.global[this.ids]?.value).map((id) => {
        const claim = taskClaim(id);
        // The task window closes before the task's own destination opens; a task without one just
        // closes it.
        const go = (): void => {
          uim.hide(TASKS);
          claim.go?.();
        };
        // The spread comes first so that this go replaces the one from taskClaim().
        return { ...claim, go };
      }),
    );
  }
}

class UnionTaskPanel extends TaskPanel {
  protected readonly ids = Global.GUILD_TASKS;
  protected readonly words = 2745;
}

class XingGuanTaskPanel extends TaskPanel {
  protected readonly ids = Global.STAR_TASKS;
  protected readonly words = 2764;
}

/** The daily tasks of the guild. */
export class UnionTaskPop extends PopCommon {
  /**
   * Captions, pages and dots belong together by position: index 0 is the guild's tasks, index 1
   * the star tasks.
   */
  override radioName = ['地煞', '星官'];
  override pages = [UnionTaskPanel, XingGuanTaskPanel];
  override tabDots = {
    0: () => gd.task.getUnionTaskRed(),
    1: () => gd.task.getXingGuanTaskRed(),
  };
  protected override subjects = () => [gd.union, gd.activity, gd.task, gd.angler];
}
