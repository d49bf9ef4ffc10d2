/*
 * Shows whether a random recipe succeeded and which item it gave. The reply arrives as the
 * window's data, `draw` reads it with defaults for missing fields, and `closed` lets the item fly
 * to the bag.
 */
import type { Reply } from '#net/defineModel';
import { GridFactory } from '#logic/items/GridFactory';
import { nameOf } from '#logic/items';
import type { CompoundModel } from '#net/models/CompoundModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { flyToBag } from '#ui/units/common/flyToBag';

/** What a random recipe has brought. */
export class CompoundResultPop extends skinned(
  PopUpBase<Reply<typeof CompoundModel, 11>>,
  'CompoundResultSkin',
) {
  protected override myCreated(): void {
    onTap(this.btn_ok, () => this.closeUI());
  }

  protected override createBlackRect(): void {
    this.addBackdrop(0.35);
  }

  protected override draw(): void {
    const { itemId = 0, count = 0, success = false } = this.opd.data ?? {};
    this.txt_title.text = success ? '合成成功' : '合成失败';
    this.light.visible = success;
    // With no item the cell is cleared, so nothing is left from an earlier result.
    this.item.data = itemId ? GridFactory.createItemGridVo(itemId, null, count) : null;
    this.txt_item.text = itemId ? `${nameOf(itemId)} × ${count}` : '';
  }

  protected override closed(): void {
    const { itemId, count, success } = this.opd.data ?? {};
    // Flies on closing, however the window is closed, and starts from the item's cell. A failure
    // sends nothing, even if it names an item.
    if (success && itemId) flyToBag(`${itemId}#${count}`, this.item);
  }
}
