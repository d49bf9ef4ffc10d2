/*
 * Lists the day's tasks whose conditions are met, with progress, points and a button that leads to
 * where each can be done. The popup asks the server for the progress, and the cells read it from
 * gd.activity as they are drawn. A task with one link is followed at once, while several links
 * open a second list inside the popup to choose from.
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

type Mission = RowOf<'crossMission'>;
/**
 * The row carries the popup's callback, so a cell can open the list of ways without knowing the
 * popup.
 */
type Task = Mission & { openWays(links: readonly string[]): void };

const DONE = 1;
/**
 * The confirm value of tasks whose numbers arrive multiplied by a hundred.
 */
const IN_CENTS = 1;

/** "  (3/10)" in green once it is done; nothing while the server has not told. */
function progressOf({ id, confirm }: Mission): string {
  const told = present(gd.activity.crossInfo.dailyTaskInfoList).find((task) => task.id === id);
  if (!told) return '';
  // Fractions are cut off, not rounded: 1290 out of 5000 in cents is shown as 12/50.
  const shown = (value: number): number => Math.trunc(confirm === IN_CENTS ? value / 100 : value);
  const colour = gd.activity.getCrossTaskState(id) === DONE ? 0x01f801 : 0xff3b30;
  return Html.str(`  (${shown(told.progress)}/${shown(told.target)})`, colour);
}

/** A task that gives points for the road. */
class JinJieTaskCell extends skinned(ItemRenderer<Task>, 'JinJieTaskCellSkin') {
  constructor() {
    super();
    onTap(this.btn_go, () => {
      const links = entries(this.data?.link);
      // Just one link needs no choice; otherwise the popup shows the links as a list.
      if (links.length === 1) follow(links[0]);
      else this.data?.openWays(links);
    });
  }

  protected override dataChanged(): void {
    // A cell without data keeps its last look.
    if (!this.data) return;
    const { id, showAim, point, icon, link } = this.data;
    const isDone = gd.activity.getCrossTaskState(id) === DONE;
    this.txt_title.textFlow = Html.toEle(showAim + progressOf(this.data));
    this.txt_point.text = `+${point}点`;
    this.img_task.source = icon;
    // The button goes once the task is done, and never shows for a task without a link.
    this.btn_go.visible = !isDone && !!link;
    this.img_ylq.visible = isDone;
  }
}

/** One of several places where a task can be done. */
class JinJieTaskCell2 extends skinned(ItemRenderer<string>, 'JinJieTaskCell2Skin') {
  constructor() {
    super();
    this.cursor = 'pointer';
    onTap(this, () => this.data && follow(this.data));
  }

  protected override dataChanged(): void {
    // The second number of the link is the key of the place in the deliver table; an unknown place
    // leaves the text blank.
    this.txt_des.text = cm.deliver[numberAt(this.data, 1)]?.showName ?? '';
  }
}

/** The tasks of the day that lead along the road of advancement. */
export class JinJieTaskPop extends skinned(PopUpBase<number>, 'JinJieTaskPopSkin') {
  protected override subjects = () => [gd.activity];

  protected override myCreated(): void {
    super.myCreated();
    this.list_task.itemRenderer = JinJieTaskCell;
    this.list_way.itemRenderer = JinJieTaskCell2;
    // The list of ways stays hidden until a task with several links is tapped.
    this.group_way.visible = false;
    onTap(this.btn_closeWay, () => (this.group_way.visible = false));
  }

  override refr(): void {
    super.refr();
    // Asks for the current progress; until it is known, tasks are drawn without their counter.
    ActivityModel.ins().send184();
  }

  protected override draw(): void {
    const missions = inOrder(cm.crossMission).filter(({ openConditions }) => checkCondition(openConditions));
    const openWays = (links: readonly string[]): void => {
      this.group_way.visible = true;
      this.list_way.show(links);
    };
    // Each row is copied before the callback is added, so the shared config table stays unchanged.
    this.list_task.show(missions.map((mission) => ({ ...mission, openWays })));
  }
}
