/*
 * Adapts the tier page by drawing a bar of recharge days against the final reward's target, with
 * that reward's title and today's sum.
 */
import type { Claim } from '#data/shapes/claims';
import { Html } from '#logic/Html';
import type { ActivityRow } from '#logic/activities/running';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { TierPage } from '#ui/activity/TierPage';

/** The same for merged servers, with a bar that fills day by day. */
export class MergedRechargePage extends skinned(TierPage, 'MergedRechargePageSkin') {
  static readonly showTypes = [222];

  protected override drawTier({ id }: ActivityRow, final: Claim | undefined): void {
    const days = gd.activity.getActHeFuLeiChongDay(id);
    const all = final?.target ?? 0;
    // Without a final reward the target is 0 and the bar is hidden.
    this.bar.visible = all > 0;
    this.bar.maximum = all;
    this.bar.labelFunction = () => `${days}/${all}`;
    // The bar stops at its maximum while the label keeps the true count: 9 of 7 days reads 9/7 on
    // a full bar.
    this.bar.value = Math.min(days, all);
    this.txt_desc.textFlow = Html.toEle(final?.title);
    this.txt_today.text = `今日充值：${gd.recharge.dayTotalRechargeNew / 100}元`;
  }
}
