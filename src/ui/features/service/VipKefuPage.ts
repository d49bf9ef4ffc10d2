/*
 * Shows the service that cm.vipkeFu describes, with a QR code for those who have recharged enough.
 * draw() works out everything from that entry and gd.recharge; the only state of the page itself
 * is whether the code is shown.
 */
import { Html } from '#logic/Html';
import { follow } from '#logic/links';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { UIBase } from '#ui/framework/UIBase';

const RECHARGE = '520#1';

/** The operator's own service for members, as his server list describes it. */
export class VipKefuPage extends skinned(UIBase, 'VipKefuPageSkin') {
  private isCodeShown = true;

  protected override myCreated(): void {
    this.addAutoEventListener(() => follow(RECHARGE), this.btn_go);
    this.addAutoEventListener(() => this.toggleCode(), this.btn_code);
  }

  protected override subjects = () => [gd.recharge];

  private toggleCode(): void {
    this.isCodeShown = !this.isCodeShown;
    this.draw();
  }

  protected override draw(): void {
    const { vipkeFu: service } = cm;
    if (!service?.show) return;
    const { cdn_root = '', imageVPic = '', imageVIcon = '', chargeVValue, strVIntroduce } = service;
    // A threshold that is missing or no number counts as 0, which makes everyone a member. With
    // '50' and a total of 20, 30 is lacking.
    const lacking = (Number(chargeVValue) || 0) - gd.recharge.allChargeState;
    const isMember = lacking <= 0;
    // An empty picture name stays empty, so that the bare root address is never used as a picture.
    this.img_picture.source = imageVPic && cdn_root + imageVPic;
    this.txt_intro.textFlow = Html.toEle(strVIntroduce);
    this.txt_text.text = isMember ? '' : `您当前还需充值${lacking}元即可显示信息`;
    this.btn_code.visible = isMember;
    this.btn_code.label = this.isCodeShown ? '隐藏二维码' : '显示二维码';
    this.img_code.source = isMember && this.isCodeShown ? cdn_root + imageVIcon : null;
  }
}
