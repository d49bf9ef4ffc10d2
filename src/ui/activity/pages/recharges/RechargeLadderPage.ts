/*
 * Shows the recharge rewards of one activity day by day, with the prizes of a day and the number
 * of days reached. Each refr sends message 239 for the page's own row, and draw fills the lists
 * from gd.recharged once that holds news of the same activity.
 */
import { ladderClaims, ladderDays } from '#data/activity/dayClaims';
import { ActivityModel } from '#net/models/ActivityModel';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { rewardCells } from '#ui/units/rewardCells';
import { ActivityPage } from '#ui/activity/ActivityPage';

/** Each day asks for a recharge; the days come group by group. */
export class RechargeLadderPage extends skinned(ActivityPage, 'RechargeLadderPageSkin') {
  static readonly showTypes = [20_002];
  protected override subjects = () => [gd.recharged, gd.recharge];

  override refr(): void {
    super.refr();
    ActivityModel.ins().send239(this.row.id);
  }

  protected override draw(): void {
    const { id } = this.row;
    const { millionMoneyData } = gd.recharged;
    // Only whole yuan are shown: a sum of 680 is written as 6.
    this.txt_today.text = `今日充值：${Math.floor(gd.recharge.dayTotalRechargeNew / 100)}元`;
    // The news may be absent or belong to another activity; then only today's sum is written and
    // the rest stays as it was.
    if (millionMoneyData?.activityId !== id) return;
    this.list.show(ladderClaims(id));
    this.prizes.show(rewardCells(ladderDays(id).find(({ show }) => show)?.show));
    const reached = millionMoneyData.alreadyRewardList.length + gd.recharged.checkMillionHint(id);
    this.txt_days.text = `已达成：${reached}天`;
  }
}
