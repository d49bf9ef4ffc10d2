import { BoxUtil } from '#logic/items/BoxUtil';
import { entries, fields } from '#logic/text/joined';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

const [OWN, JOINED] = [35401, 42893];
const one = (items: string | undefined): string =>
  fields(items)
    .map((itemId) => `${itemId}#1`)
    .join('&');

/** What a siege brings: to the guild that wins, and to all who fought. It is opened with 0 for the castle of this server. */
export class SiegeRewardPop extends skinned(PopUpBase<number>, 'SiegeRewardPopSkin') {
  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_ok, () => this.closeUI());
  }

  override refr(): void {
    super.refr();
    const isOwn = !this.opd.data;
    this.txt_title.text = isOwn ? '王城奖励' : '神兵城奖励';
    const [others, first] = isOwn
      ? entries(cm.global[OWN]?.value).map(one)
      : entries(cm.global[JOINED]?.value, '|').toReversed();
    this.list_first.show(BoxUtil.getItem(first));
    this.list_others.show(BoxUtil.getItem(others));
  }
}
