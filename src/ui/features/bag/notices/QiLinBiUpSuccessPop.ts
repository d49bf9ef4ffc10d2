import type { BagItem } from '#data/bag/BagData';
import { GridFactory } from '#logic/items/GridFactory';
import { nameOf, slotOf } from '#logic/items';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

/** A new piece of gear, which can be put on at once. */
export class QiLinBiUpSuccessPop extends skinned(PopUpBase<number>, 'GearMadeSkin') {
  private get itemId(): number {
    return this.opd.data ?? 0;
  }

  protected override myCreated(): void {
    onTap(this.btn_up, () => {
      const gain = (piece: BagItem): number => gd.wearOffers.wearGain(piece) ?? 0;
      const pieces = gd.bag.getSubtype(slotOf(this.itemId)).filter(({ itemId }) => itemId === this.itemId);
      // Where there is room for one the best stays on.
      for (const { lid } of pieces.sort((a, b) => gain(a) - gain(b)))
        gd.using.wearEquip(cm.item[this.itemId], lid);
      this.closeUI();
    });
  }

  override refr(): void {
    this.txt_name.text = `恭喜 您获得${nameOf(this.itemId)}`;
    this.item.data = GridFactory.createItemGridVo(this.itemId, null, 1);
  }
}
