import { skinned } from '#platform/ui/skin/skinned';
import { PopUpBase } from '#ui/framework/PopUpBase';

/** The host's own page for a payment. */
export class QrWebPop extends skinned(PopUpBase<{ url: string }>, 'QrWebPopSkin') {
  override refr(): void {
    super.refr();
    this.frame.url = this.opd.data?.url ?? '';
  }
}
