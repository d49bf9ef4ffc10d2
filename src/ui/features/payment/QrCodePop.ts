/*
 * Shows one payment in one of three places: the picture `img_code`, the web `frame`, or a code
 * drawn by `QrImage`. Each refresh blanks all three and then fills the one that `qrCodeType`
 * picks; without data they stay blank. Only the picture has to be fetched and decoded first, so
 * that path checks again after each wait whether the window is still open.
 */
import type { RowOf } from '#config/tables';
import { numbers } from '#logic/text/joined';
import { http } from '#platform/services/http';
import { decodePicture } from '#platform/services/resources/loaders';
import { skinned } from '#platform/ui/skin/skinned';
import { gd, ncm } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { QrImage } from './QrImage';

interface Payment {
  url: string;
  /** What is paid for. */
  cfg?: RowOf<'recharge'>;
  /**
   * Whatever isn't a `Kind`, also when it is absent, makes the `url` itself the text of the drawn
   * code.
   */
  qrCodeType?: number;
  /** Of a page: "400x500". */
  size?: string;
}

/** Where the code comes from: a picture that the operator draws, or a page of his; else it is drawn here. */
const Kind = { PICTURE: 2, PAGE: 3 } as const;
const PAGE = [344, 330];
const UNREADABLE = '付款码没有取到，请关闭后重试';

/** The code with which the player pays by phone. The payment's confirmation closes it. */
export class QrCodePop extends skinned(PopUpBase<Payment>, 'QrCodePopSkin') {
  private readonly code = this.grp_code.addChild(new QrImage());

  override refr(): void {
    super.refr();
    const { data } = this.opd;
    this.code.setSize(this.grp_code.width, this.grp_code.height);
    this.code.show('');
    this.img_code.source = null;
    this.frame.url = '';
    if (!data) return;
    gd.recharge.payment.showPage();
    const { url, cfg, qrCodeType, size } = data;
    this.txt_money.text = cfg ? `￥${cfg.rmb}` : '';
    if (qrCodeType === Kind.PICTURE) void this.showPicture(url);
    else if (qrCodeType === Kind.PAGE) this.showPage(url, size);
    else this.code.show(url);
  }

  protected override closed(): void {
    super.closed();
    gd.recharge.payment.leavePage();
  }

  private async showPicture(url: string): Promise<void> {
    const answer = await http.json<{ response?: { code?: number; qrcode?: string } }>(url);
    const { code, qrcode } = (answer.ok && answer.value.response) || {};
    // The answer may come after the window was closed or was given another payment; then it is
    // dropped without a notice.
    if (!this.inView || this.opd.data?.url !== url) return;
    if (code !== 0 || !qrcode) return ncm.err(UNREADABLE);
    try {
      // What stands before the base64 text, such as "data:image/png;base64,", must go before
      // `atob`, which gives one character per byte.
      const bytes = Uint8Array.from(atob(qrcode.replace(/^data:[^,]*,/, '')), (c) => c.charCodeAt(0));
      const picture = await decodePicture(bytes);
      // A picture decoded after closing is shown nowhere, so it is freed here.
      if (this.inView) this.img_code.source = picture;
      else picture.destroy(true);
    } catch {
      console.warn(`the payment code of ${url} is no picture`);
      ncm.err(UNREADABLE);
    }
  }

  private showPage(url: string, size = ''): void {
    const [width = 0, height = 0] = size ? numbers(size, 'x') : PAGE;
    this.frame.setSize(width, height);
    this.frame.url = url;
  }
}
