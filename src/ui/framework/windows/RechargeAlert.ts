/*
 * Asks whether a recharge shall be paid with money or with vouchers held in the bag. refr chooses
 * which voucher to show and compares the held number with the price. One button hands the recharge
 * to the payment, the other asks the server to take vouchers; both close the window.
 */
import type { RowOf } from '#config/tables';
import { GridFactory } from '#logic/items/GridFactory';
import { nameOf } from '#logic/items';
import { toPay } from '#logic/host/pay';
import { RechargeModel } from '#net/models/RechargeModel';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopUpBase } from '../PopUpBase';

const VOUCHER = 888;
const BOUND_VOUCHER = 889;

/** Vouchers could pay for a recharge: `new UIData({ rcfg })`. */
export class RechargeAlert extends skinned(PopUpBase<{ rcfg: RowOf<'recharge'> }>, 'RechargeAlertSkin') {
  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.pay(), this.btn_pay);
    this.addAutoEventListener(() => this.useVouchers(), this.btn_item);
  }

  override refr(): void {
    const price = this.opd.data?.rcfg.rmb ?? 0;
    // Bound vouchers come first, but only if they cover the whole price; the two kinds are not
    // added up. With a price of 30, 40 plain and no bound ones, the plain voucher is shown as
    // 40/30. The plain one is also shown when neither kind suffices.
    const voucher = gd.bag.getCount(BOUND_VOUCHER) >= price ? BOUND_VOUCHER : VOUCHER;
    this.txt_text.text = `当前充值可消耗 ${nameOf(voucher)}代替，\n是否使用道具进行充值`;
    this.item.data = GridFactory.createItemGridVo(voucher, null, 1);
    this.txt_cost.text = `${gd.bag.getCount(voucher)}/${price}`;
  }

  private pay(): void {
    const { data } = this.opd;
    this.closeUI();
    if (!data) return;
    // The flag is down only while toPay runs and is up again for the next recharge.
    gd.recharge.isShowRechargeAlert = false;
    toPay(data.rcfg.id);
    gd.recharge.isShowRechargeAlert = true;
  }

  private useVouchers(): void {
    const { data } = this.opd;
    // Only the recharge's id is sent, not the kind of voucher that was shown.
    if (data) RechargeModel.ins().send104(data.rcfg.id);
    this.closeUI();
  }
}
