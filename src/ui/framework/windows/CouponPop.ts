/*
 * Offers the coupons that fit a store purchase and sends the order with the picked one or without
 * any. The opener passes the coupons, the store row and the count as the window's data; refr fills
 * the list from it and picks the first entry. Both buttons end in buy, which sends the order and
 * closes the window.
 */
import { ItemColumn } from '#config/rows/item';
import type { RowOf } from '#config/tables';
import type { GridData } from '#logic/items/GridData';
import { GridFactory } from '#logic/items/GridFactory';
import { Html } from '#logic/Html';
import { nameOf } from '#logic/items';
import { StoreModel } from '#net/models/StoreModel';
import { Long } from '#platform/Long';
import { skinned } from '#platform/ui/skin/skinned';
import { cm } from '#registry';
import { ItemRendererBase } from '../ItemRendererBase';
import { PopUpBase } from '../PopUpBase';

/**
 * A coupon needs just two things here: itemId to draw it, and lid to tell the server which held
 * piece is meant.
 */
type Coupon = Pick<GridData, 'itemId' | 'lid'>;

export interface CouponChoice {
  items: Coupon[];
  cfg: RowOf<'store'>;
  count: number;
}

class CouponRow extends skinned(ItemRendererBase<Coupon>, 'CouponRowSkin') {
  protected override toInitDataBase(): void {
    const { itemId = 0, lid = null } = this.data ?? {};
    // A row may be drawn without data; itemId then falls back to 0 and lid to null.
    this.item.data = GridFactory.createItemGridVo(itemId, lid, 1);
    this.txt_name.text = nameOf(itemId);
    // Only the part of the description before the first <br> is shown; an unknown item gives an
    // empty line.
    const [firstLine = ''] = (cm.item[itemId]?.[ItemColumn.description] ?? '').split('<br>');
    this.txt_text.textFlow = Html.toEle(firstLine);
  }
}

/** The held coupons that make a purchase cheaper; it goes on with one or without. */
export class CouponPop extends skinned(PopUpBase<CouponChoice>, 'CouponPopSkin') {
  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    this.list.itemRenderer = CouponRow;
    this.addAutoEventListener(() => this.buy(this.list.selectedItem as Coupon | undefined), this.btn_ok);
    this.addAutoEventListener(() => this.buy(), this.btn_without);
  }

  override refr(): void {
    this.list.dataProvider = this.opd.data?.items ?? [];
    // The first coupon is preselected, so confirming at once uses it.
    this.list.selectedIndex = 0;
  }

  private buy(coupon?: Coupon): void {
    const { data } = this.opd;
    // Long.Zero in the coupon's place means none: btn_without passes no coupon, and an empty list
    // has nothing selected.
    if (data) StoreModel.ins().send1(data.cfg.id, data.count, coupon?.lid ?? Long.Zero);
    this.closeUI();
  }
}
