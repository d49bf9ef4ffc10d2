/*
 * Shows the rate that a pack came out at and the rewards multiplied by it, until the player taps
 * the button.
 */
import { itemCounts } from '#logic/text/items';
import type { Joined } from '#logic/text/joined';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { rewardCells } from '#ui/units/rewardCells';

/** What a pack has become: `new UIData({ rate: 3, reward: '302#1' })`. */
export class ActivityBaoJiHaoLiResult extends skinned(
  PopUpBase<{ rate: number; reward: Joined }>,
  'ActivityBaoJiHaoLiResultSkin',
) {
  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_ok, () => this.closeUI());
  }

  protected override draw(): void {
    const { rate = 1, reward = '' } = this.opd.data ?? {};
    this.txt_rate.text = `${rate}倍`;
    // With rate 3, "302#1" becomes "302#3". The cells take joined text, so the products are joined
    // again with "&".
    const won = itemCounts(reward).map(({ itemId, count }) => `${itemId}#${count * rate}`);
    this.rewards.show(rewardCells(won.join('&')));
  }
}
