/*
 * Loads the payment's address into a frame, blank without data, and tells `gd.recharge.payment`
 * when the page is shown and when it is left.
 */
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

/** The host's own page for a payment. */
export class QrWebPop extends skinned(PopUpBase<{ url: string }>, 'QrWebPopSkin') {
  override refr(): void {
    super.refr();
    gd.recharge.payment.showPage();
    this.frame.url = this.opd.data?.url ?? '';
  }

  protected override closed(): void {
    super.closed();
    gd.recharge.payment.leavePage();
  }
}
