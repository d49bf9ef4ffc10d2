/*
 * Shows recharge rewards in two forms: a list of goals for the whole activity, and a single
 * present for the day. Both build claims from the goal tables and replace where the claim's `go`
 * leads before handing it to the view.
 */
import { goalClaim, goalClaims } from '#data/activity/goalClaims';
import { readyFirst } from '#data/shapes/claims';
import { follow } from '#logic/links';
import { present } from '#logic/lists';
import { openPay } from '#logic/host/pay';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { rules } from '#ui/units/common/rules';
import { ActivityPage } from '#ui/activity/ActivityPage';

const RULES = 2612;

/** What the sum of recharges during the activity brings. */
export class RechargeGoalsPage extends skinned(ActivityPage, 'RechargeGoalsPageSkin') {
  static readonly showTypes = [21007];
  protected override subjects = () => [gd.activity, gd.recharge];

  protected override myCreated(): void {
    super.myCreated();
    rules(this.btn_rules, RULES);
  }

  protected override draw(): void {
    const { id, group, link } = this.row;
    // An activity with a link sends the player there; one without opens payment.
    const go = link ? () => follow(link) : openPay;
    this.list.show(readyFirst(goalClaims(id)).map((claim) => ({ ...claim, go })));
    const beans = present(gd.activity.getTzNewBean(group, id) ?? []);
    // With no beans the sum would read 0, so its group is hidden.
    this.gp_pay.visible = beans.length > 0;
    // The beans are not added up: progress of 600 and 2500 gives 25元, the larger one in yuan.
    this.txt_pay.text = `${Math.max(0, ...beans.map(({ now }) => now)) / 100}元`;
  }
}

/** One present for the recharge of the day. */
export class RechargePresentPage extends skinned(ActivityPage, 'RechargePresentPageSkin') {
  static readonly showTypes = [19854];
  protected override subjects = () => [gd.activity, gd.recharge];

  protected override draw(): void {
    // Only the first goal of the activity is used. Without one the present is hidden and its data
    // cleared.
    const goal = cm.activitygoals[this.row.id]?.[0];
    this.txt_cz.text = `今日累计充值：${gd.recharge.dayTotalRechargeNew / 100}元`;
    this.present.visible = !!goal;
    this.present.data = goal ? { ...goalClaim(goal), go: openPay } : null;
  }
}
