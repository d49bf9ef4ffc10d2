/*
 * Shows the player's own listings on one side and the things he holds on the other. A tap on a
 * listing opens the window that takes it back, and a tap on a cell opens the one that puts the
 * item on sale, unless there is a refusal to tell. Opening the page requests the listings; draw
 * rebuilds both lists from the shared data and fills them up with free places.
 */
import { Capability } from '#logic/Capability';
import { moneyIcon } from '#ui/framework/pictures';
import { cloneItem, type ItemLike } from '#logic/gear/equipment';
import { GridData } from '#logic/items/GridData';
import { GridFactory } from '#logic/items/GridFactory';
import { Html } from '#logic/Html';
import { colouredName } from '#logic/items';
import { BourseModel, AuctionList } from '#net/models/BourseModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { isOn, onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm, uim } from '#registry';
import { BagEquipRenderBg } from '#ui/framework/cells/variants';
import { Mode } from '#ui/framework/tips/Mode';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { priceText, rulesOf, whyNotForSale } from './product';

type Listing = (typeof gd.paimai.myPutonListData)[number];

const [SELL, TAKE_BACK, RECORDS] = [615, 619, 645];
const FROM_SELLER = 28;
/**
 * These are the least numbers of rows and cells shown; longer lists aren't cut.
 */
const [PLACES, CELLS] = [8, 40];

/** An own listing, or a free place for one. */
class ListingRow extends skinned(ItemRenderer<Listing | null>, 'ListingRowSkin') {
  constructor() {
    super();
    this.txt_time.ended = (product) => gd.paimai.lotEnded(product);
    // A row without data is a free place, which only gives a hint where to tap.
    onTap(this, (event) => {
      // On phones a tap on the item explains it.
      if (this.data && Capability.mobileUI && isOn(this.item, event)) return;
      if (this.data) uim.show(TAKE_BACK, new UIData(this.data));
      else ncm.err(Capability.mobileUI ? '请在右侧点击道具上架' : '请在右侧选择上架道具');
    });
  }

  protected override dataChanged(): void {
    const { data } = this;
    const product = data?.info;
    const item = product?.itemBean;
    // Both parts are switched before the early return, so a free place shows nothing of a listing
    // that the row held earlier.
    this.grp_listing.visible = !!item;
    this.txt_free.visible = !item;
    if (!product || !item) return;
    const { currency, first, outright } = rulesOf(product);
    this.item.data = Object.assign(GridFactory.getEquipGrid(item, 0)!, { tipMode: Mode.offered });
    this.txt_name.textFlow = Html.toEle(colouredName(item.itemId));
    this.img_now.source = this.img_once.source = moneyIcon(currency);
    // A first price of 0 means the item can't be bid on, only bought outright: the icon goes and
    // the text says so.
    this.img_now.visible = first > 0;
    this.txt_now.text = first > 0 ? priceText(product.curBiddingPrice) : '无';
    this.txt_once.text = priceText(outright);
    this.txt_time.show(product);
  }
}

/** What the hero sells, beside what he could sell. */
export class SellerPage extends skinned(UIBase, 'SellerPageSkin') {
  protected override subjects = () => [gd.paimai, gd.bag, gd.insure];

  protected override myCreated(): void {
    super.myCreated();
    this.listings.itemRenderer = ListingRow;
    this.cells.itemRenderer = BagEquipRenderBg;
    onTap(this.btn_chengjiao, () => uim.show(RECORDS));
  }

  override refr(): void {
    super.refr();
    BourseModel.ins().send1(AuctionList.OWN, 0, 0);
  }

  private offer(item: GridData): void {
    // Greyed cells can be tapped too, and this is where the player learns the reason.
    const refusal = whyNotForSale(item);
    if (refusal) ncm.err(refusal);
    else uim.show(SELL, new UIData(item));
  }

  private cellOf(item: ItemLike, isForSale: boolean): GridData {
    // The copy keeps these display fields out of the bag's own record. For an item that isn't for
    // sale, spreading false adds nothing, so no tipMode is set here.
    return Object.assign(cloneItem(item), {
      from: FROM_SELLER,
      business: Number(isForSale),
      showGray: !isForSale,
      hidebg: false,
      isLongPressShowTip: true,
      ...(isForSale && { tipMode: Mode.forSale }),
      clickCallback: (record: GridData) => this.offer(record),
    });
  }

  protected override draw(): void {
    const { myPutonListData } = gd.paimai;
    // With 3 listings 5 free places follow; with 8 or more there are none.
    const free = Math.max(0, PLACES - myPutonListData.length);
    this.listings.show([...myPutonListData, ...Array.from({ length: free }, () => null)]);
    // Drops items without a configuration and those whose count is 0 or missing.
    const isReal = ({ itemId, count = 0 }: ItemLike): boolean => !!cm.item[itemId] && count > 0;
    const held = Object.values(gd.bag.bagDic)
      .filter(isReal)
      .map((item) => this.cellOf(item, item.business === 1));
    // Pet gear names its fields differently and is brought into the shape of bag items first, so
    // that the same filter and cellOf serve both. It is marked as for sale throughout.
    const gear = gd.bag.petEquipList
      .map(({ uniqueId, configId, count, data }) => ({
        lid: uniqueId,
        itemId: configId,
        count,
        otherData: data,
      }))
      .filter(isReal)
      .map((item) => this.cellOf(item, true));
    // What is for sale, with business 1, comes before the rest with 0. The sort is stable, so
    // within each group bag items stay ahead of pet gear.
    const cells = [...held, ...gear].toSorted((a, b) => (b.business ?? 0) - (a.business ?? 0));
    // Fills up to 40 cells: 12 items are followed by 28 empty ones.
    const empty = Array.from({ length: Math.max(0, CELLS - cells.length) }, () =>
      Object.assign(new GridData(), { isNull: true }),
    );
    this.cells.show([...cells, ...empty]);
  }
}
