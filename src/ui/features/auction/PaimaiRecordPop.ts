/*
 * Shows finished auctions in a list and marks those that are the player's own. Opening requests
 * the records, and draw reads whatever the auction data holds at that time, so the list may be
 * empty until the answer is in. Each row takes its currency from the product's rules and its price
 * from the last bid.
 */
import { moneyIcon } from '#ui/framework/pictures';
import { dateText } from '#logic/time/dateText';
import { GridFactory } from '#logic/items/GridFactory';
import { Html } from '#logic/Html';
import { colouredName } from '#logic/items';
import { BourseModel, AuctionList } from '#net/models/BourseModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { priceText, type Product, rulesOf } from './product';

/** A deal: what went for how much. */
class RecordRow extends skinned(ItemRenderer<Product>, 'RecordRowSkin') {
  protected override dataChanged(): void {
    const { data } = this;
    if (!data?.itemBean) return;
    const { itemId } = data.itemBean;
    this.item.data = GridFactory.getEquipGrid(data.itemBean, 0);
    this.txt_name.textFlow = Html.toEle(colouredName(itemId));
    this.img_price.source = moneyIcon(rulesOf(data).currency);
    this.txt_price.text = priceText(data.curBiddingPrice);
    // The stamp counts seconds and is turned into milliseconds: 1,700,000 becomes 1,700,000,000.
    this.txt_time.text = dateText(data.dealSecStamp * 1000);
    // Ids are objects with their own equals, so includes, which compares references, wouldn't do.
    this.txt_own.visible = gd.paimai.myDealRecordIdList.some((id) => id.equals(data.productId));
  }
}

/** The last deals of the auction house, the newest first. */
export class PaimaiRecordPop extends skinned(PopUpBase, 'PaimaiRecordPopSkin') {
  protected override subjects = () => [gd.paimai];

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    super.myCreated();
    this.list_item.itemRenderer = RecordRow;
  }

  override refr(): void {
    super.refr();
    BourseModel.ins().send1(AuctionList.RECORDS, 0, 0);
  }

  protected override draw(): void {
    // toSorted makes a copy, which leaves the order of the shared records as it was.
    const records = gd.paimai.getRecordListByTab().toSorted((a, b) => b.dealSecStamp - a.dealSecStamp);
    this.list_item.show(records);
    this.txt_empty.visible = records.length === 0;
  }
}
