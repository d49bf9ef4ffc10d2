/*
 * Binds each tab to its page, its list kind and the shared auction state by position, so tab
 * names, page classes and kinds must keep one order. Selecting a tab writes that state before the
 * base class goes on; the page then gets its kind through pageData.
 */
import { AuctionList } from '#net/models/BourseModel';
import { gd, type WindowArgs } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIData } from '#ui/framework/UIData';
import { BlackMarketPage } from './BlackMarketPage';
import { BidsPage, ProductsPage } from './ProductsPage';
import { SellerPage } from './SellerPage';

/** The kinds of lists behind the tabs. */
const KINDS: readonly number[] = [
  AuctionList.WORLD,
  AuctionList.GUILD,
  AuctionList.BIDS,
  AuctionList.OWN,
  AuctionList.PRECIOUS,
];
const SPECIAL = 1;

/** The auction house. */
export class Paimai extends PopCommon {
  override radioName = ['世界', '专场', '竞拍', '上架', '珍品', '黑市'];
  override pages = [ProductsPage, ProductsPage, BidsPage, SellerPage, ProductsPage, BlackMarketPage];

  /** Reminders name the tab last. */
  protected override askedPage(): unknown {
    return this.opd.args.at(-1);
  }

  override onRadioSelected(index: number): void {
    // Nothing counts as a switch while the index is still -1 or when the same tab is selected
    // again, so the loaded list then stays.
    const isOther = this.currSelectRadioIndex !== -1 && index !== this.currSelectRadioIndex;
    // The sixth tab, index 5, has no entry in KINDS: selectTab becomes -1.
    gd.paimai.selectTab = KINDS[index] ?? -1;
    gd.paimai.isWorldPaimai = index === SPECIAL;
    // What another list held is no part of this one.
    if (isOther) gd.paimai.paimaiListData = undefined;
    super.onRadioSelected(index);
  }

  override pageData(page: number): WindowArgs {
    return new UIData(KINDS[page]);
  }
}
