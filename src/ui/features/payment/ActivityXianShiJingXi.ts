/*
 * Shows the first goal of a single recharge activity with a way to the store. Each draw looks up
 * the activity again, hides the claim if it has no goal, and closes the window once the last
 * activity of the same type is claimed.
 */
import { goalClaim } from '#data/activity/goalClaims';
import { openPay } from '#logic/host/pay';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

/** One goal for recharges, today only: `new UIData(null, activityId)`. */
export class ActivityXianShiJingXi extends skinned(PopUpBase, 'ActivityXianShiJingXiSkin') {
  protected override subjects = () => [gd.openings, gd.activity, gd.recharge];

  protected override draw(): void {
    // Another activity may have taken its place since.
    const id = gd.openings.xianShiJingxiId ?? Number(this.opd.args[0]);
    const [goal] = cm.activitygoals[id] ?? [];
    this.claim.visible = !!goal;
    if (!goal) return;
    this.claim.data = { ...goalClaim(goal), go: openPay };
    // An earlier activity being claimed isn't enough to close the window.
    const last = gd.openings.actDicByType[cm.activitys[id]?.activityType ?? 0]?.at(-1);
    const [lastGoal] = cm.activitygoals[last?.id ?? 0] ?? [];
    if (lastGoal && goalClaim(lastGoal).state === 'claimed') this.closeUI();
  }
}
