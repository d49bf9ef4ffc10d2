/*
 * Asks how many pieces of a stack to trade or to discard. The window's data says what the number
 * is for, and the first further argument describes the stack. refr shows it and sets the picker's
 * range; confirm reads the picker and passes number and lid on according to the purpose.
 */
import { GridFactory } from '#logic/items/GridFactory';
import { nameOf } from '#logic/items';
import { MapModel } from '#net/models/MapModel';
import type { Long } from '#platform/Long';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopUpBase } from '../PopUpBase';

/** What becomes of the chosen number. */
export const CountFor = { TRADE: 1, DISCARD: 3 } as const;
/**
 * An unknown purpose gets a general title in refr, and confirm then just closes.
 */
const titles: Readonly<Record<number, string>> = {
  [CountFor.TRADE]: '放入交易',
  [CountFor.DISCARD]: '丢弃',
};

/** Of many pieces: how many? `new UIData(what for, [item id, unique id, cell, count])`. */
export class SelectCountPop extends skinned(PopUpBase<number>, 'SelectCountPopSkin') {
  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.confirm(), this.btn_ok);
  }

  /**
   * The cast checks nothing: the opener must pass the four values in this order.
   */
  private get stack(): readonly [itemId: number, lid: Long, cell: number, count: number] {
    return this.opd.args[0] as [number, Long, number, number];
  }

  override refr(): void {
    const [itemId, lid, , count] = this.stack;
    this.txt_title.text = titles[this.opd.data ?? 0] ?? '选择数量';
    this.item.data = GridFactory.createItemGridVo(itemId, lid, 1);
    this.txt_name.text = nameOf(itemId);
    this.txt_held.text = `拥有：${count}`;
    // Starts at the whole stack, so confirming at once takes all of it; at least one piece must be
    // chosen.
    this.picker.setRange(1, count, count);
  }

  private confirm(): void {
    const [itemId, lid] = this.stack;
    const { value } = this.picker;
    if (this.opd.data === CountFor.TRADE) gd.using.sendReqTradeItem(lid, itemId, value);
    else if (this.opd.data === CountFor.DISCARD) {
      // Keeps the lid of the stack being discarded in the shared state as well.
      gd.using.nowcck = lid;
      MapModel.ins().send46(lid, value);
    }
    this.closeUI();
  }
}
