import { skinned } from '#platform/ui/skin/skinned';
import { PopUpBase } from '#ui/framework/PopUpBase';

/** A used voucher counts as so many yuan recharged. */
export class RechargedPop extends skinned(PopUpBase<number>, 'RechargedPopSkin') {
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.closeUI(), this.btn_ok);
  }

  override refr(): void {
    this.txt_money.text = `${this.opd.data ?? 0}元`;
  }
}
