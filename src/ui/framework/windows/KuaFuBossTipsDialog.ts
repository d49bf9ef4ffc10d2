import { Html } from '#logic/Html';
import { challenge } from '#logic/links';
import { skinned } from '#platform/ui/skin/skinned';
import { PopUpBase } from '../PopUpBase';

const EMPEROR_BOSS = '人皇BOSS';
const WAY_THERE = 126084;

/** The call to a boss between servers: its text, and for the emperors' boss the way there. */
export class KuaFuBossTipsDialog extends skinned(PopUpBase<string>, 'KuaFuBossTipsDialogSkin') {
  protected override myCreated(): void {
    this.addAutoEventListener(() => {
      challenge(WAY_THERE);
      this.closeUI();
    }, this.btn_go);
  }

  override refr(): void {
    const text = this.opd.data ?? '';
    this.txt_text.textFlow = Html.toEle(text);
    const hasWay = text.includes(EMPEROR_BOSS);
    if (!hasWay) this.txt_title.text = '首领召唤';
    this.btn_go.visible = hasWay;
    this.img_panel.bottom = hasWay ? 78 : 20;
    this.scroller.bottom = this.img_panel.bottom + 10;
  }
}
