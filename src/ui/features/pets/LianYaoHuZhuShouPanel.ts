/*
 * Offers the furnace privilege for money: the tongyong row with the matching activity id supplies
 * the reward, the price on the label and the id to pay with. The button only starts the payment.
 * Whether the privilege is open is read from gd.lianyaohuData, which refr asks for anew, and draw
 * then swaps the button for a text.
 */
import { inOrder } from '#logic/rows';
import { toPay } from '#logic/host/pay';
import { LianyaohuModel } from '#net/models/LianyaohuModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { rewardCells } from '#ui/units/rewardCells';

const PRIVILEGE = 701001;

/** Sells the help that the furnace can have. */
export class LianYaoHuZhuShouPanel extends skinned(PopUpBase, 'LianYaoHuZuShouPanelSkin') {
  protected override subjects = () => [gd.lianyaohuData];

  /**
   * Undefined without a matching row; price and payment id then fall back to 0.
   */
  private get offer() {
    return inOrder(cm.tongyong).find(({ activityid }) => activityid === PRIVILEGE);
  }

  protected override myCreated(): void {
    onTap(this.btn_buy, () => toPay(this.offer?.recharge ?? 0));
  }

  override refr(): void {
    LianyaohuModel.ins().send1();
  }

  protected override draw(): void {
    const isOpen = !!gd.lianyaohuData.data?.lianYaoHuPrivilege;
    this.rewards.show(rewardCells(this.offer?.reward));
    this.btn_buy.visible = !isOpen;
    this.btn_buy.label = `${this.offer?.rmb ?? 0}元购买`;
    this.txt_open.visible = isOpen;
  }
}
