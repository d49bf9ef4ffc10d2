/*
 * Offers a privilege for real money. One setting, split at `|`, names both the recharge to pay and
 * the reward that comes with it; `draw` shows them, with either the button or the mark of an
 * active privilege.
 */
import { entriesOfMount } from '#data/wild/wildPlaces';
import { Global } from '#logic/globals';
import { toPay } from '#logic/host/pay';
import { entries, toNumber } from '#logic/text/joined';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { rewardCells } from '#ui/units/rewardCells';

/** The mount's power of the spirits, a privilege that is bought once. */
export class ZuoQiTongLingZhiLiPop extends skinned(PopUpBase, 'ZuoQiTongLingZhiLiPopSkin') {
  protected override subjects = () => [gd.zuoqi];

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_active, () => toPay(toNumber(entries(cm.global[Global.MOUNT_POWER]?.value, '|')[0])));
  }

  protected override draw(): void {
    // A setting of `12|2#5` would mean recharge row 12 and the reward `2#5`. A recharge without a
    // row shows a price of 0.
    const [recharge, reward] = entries(cm.global[Global.MOUNT_POWER]?.value, '|');
    this.txt_effect.text = `每天可多进万兽秘境${entriesOfMount()}次，激活即送：`;
    this.rewards.show(rewardCells(reward));
    this.btn_active.label = `${cm.recharge[toNumber(recharge)]?.rmb ?? 0}元 激活`;
    this.btn_active.visible = !gd.zuoqi.isActiveTongLingZhiLi();
    this.img_active.visible = gd.zuoqi.isActiveTongLingZhiLi();
  }
}
