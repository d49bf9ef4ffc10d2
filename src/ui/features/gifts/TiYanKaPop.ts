import { followOut } from '#logic/links';
import { numberAt } from '#logic/text/joined';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

const [SHARES, FIGURE, LINK] = [45519, 46018, 45510];
const WHOLE = 100;
/** What the cards lend. */
const PICKUP = 1;

/** A trial card has run out: here is what lasts. It is shown with the number of the card. */
export class TiYanKaPop extends skinned(PopUpBase<number>, 'TiYanKaPopSkin') {
  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_go, () => followOut(cm.global[LINK]?.value, () => this.closeUI()));
  }

  override refr(): void {
    super.refr();
    const isPickup = this.opd.data === PICKUP;
    this.txt_title.text = isPickup ? '自动拾取到期' : '自动回收到期';
    this.img_card.source = isPickup ? 'trial_pickup' : 'trial_recycle';
    this.txt_cont.text = isPickup ? '没有它，地上的东西又得弯腰捡了。' : '没有它，背包又得自己收拾了。';
    this.txt_bit.text = `${numberAt(cm.global[SHARES]?.value, isPickup ? 0 : 1) || WHOLE}%`;
    this.figure.model = Number(cm.global[FIGURE]?.value ?? 0);
  }
}
