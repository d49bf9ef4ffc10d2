/*
 * Shows tasks in groups, each task with a gift, beside two items on display. A refresh asks the
 * server for the tasks and fills what comes from tables, while draw builds the groups from
 * gd.feasts whenever they are needed.
 */
import { readyFirst } from '#data/shapes/claims';
import { entries } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { rewardCells } from '#ui/units/rewardCells';
import { ActivityPage } from '#ui/activity/ActivityPage';
import { surpriseClaim } from '#ui/activity/surprises';

/** What the page shows off. */
const SHOWCASE = 46251;

/** Tasks by their groups, each with a gift. */
export class TaskGiftsPage extends skinned(ActivityPage, 'TaskGiftsPageSkin') {
  static readonly showTypes = [41105];
  protected override subjects = () => [gd.feasts];

  protected override myCreated(): void {
    super.myCreated();
    // Set at creation, so that the rows made later by show already wear this skin.
    this.groups.list.itemRendererSkinName = 'TaskGiftRowSkin';
  }

  override refr(): void {
    super.refr();
    ActivityModel.ins().send293(this.row.id);
    // A group asked for on opening is chosen here; otherwise the choice stays as it was.
    if (this.asked) this.groups.tabs.chosen = this.asked;
    // The first two entries fill the two places, and a missing one leaves its place empty.
    const [first, second] = entries(cm.global[SHOWCASE]?.value);
    this.item0.data = rewardCells(first)[0] ?? null;
    this.item1.data = rewardCells(second)[0] ?? null;
  }

  protected override draw(): void {
    const groups = Object.entries(gd.feasts.getXianShiJingXiCfgs(this.row.id) ?? {});
    this.groups.show(
      groups.map(([group, tasks]) => ({
        key: Number(group),
        name: tasks[0]?.groupName || `第${group}组`,
        claims: readyFirst(tasks.map(surpriseClaim)),
      })),
    );
  }
}
