import { Html } from '#logic/Html';
import { skinned } from '#platform/ui/skin/skinned';
import { PopUpBase } from '../PopUpBase';

/** What the server has to say to all: `new UIData(text, title)`. While it is open a lost connection is no surprise. */
export class ServerNoticePop extends skinned(PopUpBase<string>, 'ServerNoticePopSkin') {
  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override tappedBeside(): void {}

  protected override myCreated(): void {
    this.addAutoEventListener(this.closeUI, this.btn_ok);
  }

  override refr(): void {
    const { data, args } = this.opd;
    this.txt_title.text = String(args[0] ?? '服务器公告');
    this.txt_text.textFlow = Html.toEle(data);
  }
}
