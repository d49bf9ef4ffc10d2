/*
 * Adapts the tier page to rewards for a number of recharge days, which need not be told apart by
 * order here. The praised item is set on refresh, while its visibility, the days and today's sum
 * are drawn for the chosen tier.
 */
import type { Claim } from '#data/shapes/claims';
import type { ActivityRow } from '#logic/activities/running';
import { globalNumber } from '#logic/globals';
import { GridFactory } from '#logic/items/GridFactory';
import { openPay } from '#logic/host/pay';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { gd } from '#registry';
import { TierPage } from '#ui/activity/TierPage';

/** The item that is praised beside the days. */
const PRIZE = 46063;

/** Rewards for the days on which so much was recharged. */
export class DayRechargePage extends skinned(TierPage, 'DayRechargePageSkin') {
  static readonly showTypes: readonly number[] = [220];

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.txt_store, () => openPay());
  }

  override refr(): void {
    super.refr();
    const itemId = globalNumber(PRIZE);
    // An item id of 0 clears the cell instead of building one for no item.
    this.showitem.data = itemId ? GridFactory.createItemGridVo(itemId, null, 1) : null;
  }

  protected override drawTier({ id }: ActivityRow, final: Claim | undefined): void {
    this.grp_prize.visible = this.brings(final, globalNumber(PRIZE));
    this.txt_days.text = `已累充${gd.activity.getAct3to4Day(id)}天`;
    // The sum is kept in hundredths: 600 is shown as 6元.
    this.txt_today.text = `今日充值：${gd.recharge.dayTotalRecharge / 100}元`;
  }
}
