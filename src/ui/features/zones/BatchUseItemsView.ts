/*
 * Lets the player choose how many of one item to use and sends that to the server. The opener
 * passes the item id as data, then a joined string whose first number goes into the request, then
 * the count worth using. The smaller of that count and the number held is the upper bound, for the
 * picker and for the final check alike.
 */
import { GridFactory } from '#logic/items/GridFactory';
import { nameOf } from '#logic/items';
import { numberAt } from '#logic/text/joined';
import { HonghuangModel } from '#net/models/HonghuangModel';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { gd, ncm } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

const CURE = 182;

/** Uses several of an item at once: opened with the item, what it is used for, and how many are worth it. */
export class BatchUseItemsView extends skinned(PopUpBase<number>, 'BatchUseItemSkin') {
  protected override subjects = () => [gd.bag];

  private get itemId(): number {
    return Number(this.opd.data);
  }

  private get held(): number {
    return gd.bag.getCount(this.itemId, true);
  }

  private get most(): number {
    // With 3 held and 5 worth using this gives 3. A missing second argument counts as 0, which
    // leaves nothing to use.
    return Math.min(Number(this.opd.args[1] ?? 0), this.held);
  }

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_cancel, () => this.closeUI());
    onTap(this.btn_use, () => this.use());
  }

  override refr(): void {
    super.refr();
    // The range is set on refresh and not in `draw`, so the bag may change under an open picker.
    // That is why `use` compares the count with `most` again.
    this.picker.setRange(0, this.most, this.most);
  }

  protected override draw(): void {
    this.txt_name.text = nameOf(this.itemId);
    this.item.data = GridFactory.createItemGridVo(this.itemId, null, Math.max(1, this.held));
    this.txt_most.text = `最多使用${this.most}个`;
  }

  private use(): void {
    const count = this.picker.value;
    // The empty bag is tested first, because it also brings `most` down to 0 and would otherwise
    // be reported as a wrong choice of count.
    if (this.held <= 0) ncm.err('道具数量不足');
    else if (count <= 0) ncm.err('请选择使用数量');
    else if (count > this.most) ncm.err(`超过${this.itemId === CURE ? '心魔值' : '体力值'}上限,无法使用!`);
    else {
      HonghuangModel.ins().send4(numberAt(String(this.opd.args[0] ?? ''), 0), count);
      this.closeUI();
    }
  }
}
