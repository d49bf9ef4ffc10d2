/*
 * Holds two goal lists for activities, both built as claims and passed through readyFirst before
 * they are shown. The first asks the server for its goals on each refresh and draws them in groups
 * from gd.feasts, with a button for getting an item where the activity has an entry for it in
 * ways. The second reads its goals from the activitygoals table.
 */
import { goalClaim } from '#data/activity/goalClaims';
import { readyFirst } from '#data/shapes/claims';
import { quickGetItem } from '#logic/items/quickGet';
import { ActivityModel } from '#net/models/ActivityModel';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { ActivityPage } from '#ui/activity/ActivityPage';
import { type Goal, surpriseClaim, ways } from '#ui/activity/surprises';

/** Goals by their groups, each with a reward. */
export class SurprisePart extends skinned(ActivityPage, 'SurprisePartSkin') {
  protected override subjects = () => [gd.feasts];
  private get goals(): Goal[] {
    return Object.values(gd.feasts.getXianShiJingXiCfgs(this.row.id) ?? {}).flat();
  }

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_get, () => {
      // One goal of the chosen group is enough to find the item; an empty group or an activity
      // without a way makes the tap do nothing.
      const goal = this.goals.find(({ showgroup }) => showgroup === this.groups.chosen);
      const get = ways[this.row.id]?.get;
      if (goal && get) quickGetItem(get.itemOf(goal));
    });
  }

  override refr(): void {
    super.refr();
    ActivityModel.ins().send293(this.row.id);
    const get = ways[this.row.id]?.get;
    this.btn_get.visible = !!get;
    this.btn_get.label = get?.caption ?? '';
  }

  protected override draw(): void {
    const groups = Object.entries(gd.feasts.getXianShiJingXiCfgs(this.row.id) ?? {});
    this.groups.show(
      groups.map(([group, goals]) => ({
        key: Number(group),
        name: goals[0]?.groupName || `第${group}组`,
        claims: readyFirst(goals.map(surpriseClaim)),
      })),
    );
  }
}

/** The goals of an activity, below the tabs of activities that share a page. */
export class GoalsPart extends skinned(ActivityPage, 'GoalsPartSkin') {
  protected override subjects = () => [gd.activity, gd.angler];

  protected override draw(): void {
    // Sorting by index first sets the order that readyFirst starts from; toSorted copies, so the
    // shared table keeps its own order.
    const goals = (cm.activitygoals[this.row.id] ?? []).toSorted((a, b) => a.index - b.index);
    this.list.show(readyFirst(goals.map(goalClaim)));
  }
}
