/*
 * Shows one of the player's listings and, at a tap on the button, requests its removal by product
 * id. The product lies in the info field of the window's data, not in the data itself.
 */
import { GridFactory } from '#logic/items/GridFactory';
import { Html } from '#logic/Html';
import { colouredName } from '#logic/items';
import { BourseModel } from '#net/models/BourseModel';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { PopUpBase } from '#ui/framework/PopUpBase';
import type { Product } from './product';

/** Takes an own listing back. */
export class PaimaiXiajiaAlert extends skinned(PopUpBase<{ info: Product }>, 'PaimaiXiajiaAlertSkin') {
  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_puton, () => {
      const { data } = this.opd;
      if (data) BourseModel.ins().send16(data.info.productId);
      // The window closes at once, without waiting for the server's answer, and also when there
      // was no data.
      this.closeUI();
    });
  }

  protected override draw(): void {
    const item = this.opd.data?.info.itemBean;
    if (!item) return;
    this.item.data = GridFactory.getEquipGrid(item, 0);
    this.txt_name.textFlow = Html.toEle(colouredName(item.itemId));
  }
}
