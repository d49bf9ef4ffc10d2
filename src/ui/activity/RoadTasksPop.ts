/*
 * Lists the rows of crossMission whose conditions are met, and sends a request when refreshed.
 * Each row joins its fixed task from the tables with the progress kept in gd.trials, matched by
 * id. Tapping its button follows the task's link, or offers a menu when there are several.
 */
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { Html } from '#logic/Html';
import { follow } from '#logic/links';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { entries, numberAt } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { openMenu } from '#ui/units/common/openMenu';

type Task = RowOf<'crossMission'>;

const IN_HUNDREDTHS = 1;
const [DONE, OPEN] = [4013, 4012];

/** A task of the day: how far it is, what it gives, and the ways to do it. */
class RoadTaskRow extends skinned(ItemRenderer<Task>, 'RoadTaskRowSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    onTap(this.btn_go, () => this.go());
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { id, showAim, confirm, point, icon, link } = this.data;
    const isDone = gd.trials.getCrossTaskState(id) === 1;
    // A task without an entry in the daily list shows its aim with no numbers.
    const bean = present(gd.trials.crossInfo.dailyTaskInfoList).find((task) => task.id === id);
    const part = confirm === IN_HUNDREDTHS ? 100 : 1;
    // Rounds down so that a part never counts as whole: in hundredths, 250 of 1000 shows as
    // (2/10), and 199 would show as 1.
    const counted = (value: number): number => Math.floor(value / part);
    const progress = bean ? `  (${counted(bean.progress)}/${counted(bean.target)})` : '';
    this.txt_title.textFlow = Html.toEle(showAim + Html.str1(progress, isDone ? DONE : OPEN));
    this.txt_point.text = `点数+${point}`;
    this.img_task.source = icon;
    // A task without a link has nowhere to lead, so its button is hidden even while it is open.
    this.btn_go.visible = !isDone && link !== '';
    this.img_done.visible = isDone;
  }

  private go(): void {
    const links = entries(this.data?.link);
    const [only] = links;
    if (links.length === 1) return void follow(only);
    // Each way is named after the deliver row whose number stands in its link; an unknown row
    // leaves the caption empty.
    const ways = links.map((link) => ({
      caption: cm.deliver[numberAt(link, 1)]?.showName ?? '',
      run: () => follow(link),
    }));
    openMenu(ways, this.btn_go);
  }
}

/** The tasks of the day that give points for the road. */
export class RoadTasksPop extends skinned(PopUpBase, 'RoadTasksPopSkin') {
  protected override subjects = () => [];

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = RoadTaskRow;
  }

  override refr(): void {
    ActivityModel.ins().send184();
  }

  protected override draw(): void {
    this.list.show(inOrder(cm.crossMission).filter(({ openConditions }) => checkCondition(openConditions)));
  }
}
