/*
 * Ties four pages together under tabs and turns the number in a link into a shop. The tabs for
 * daily gifts and discounts have dots of their own, worked out from gd. Opening the window sends
 * one request.
 */
import { StoreData } from '#data/trade/StoreData';
import { ActivityModel } from '#net/models/ActivityModel';
import { gd, type WindowArgs } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIData } from '#ui/framework/UIData';
import { RechargePage } from '../payment/RechargePage';
import { DailyGiftsPage } from './DailyGiftsPage';
import { DiscountPage } from './DiscountPage';
import { ShopPage } from './ShopPage';

/**
 * These numbers are keys of pages and tabDots and also positions in radioName, so a tab that moves
 * must move in all of them.
 */
const MallTab = { shop: 0, recharge: 1, daily: 2, discounts: 3 } as const;

/** The shops by the numbers under which links ask for them. */
const SHOPS: Readonly<Record<number, number>> = {
  0: StoreData.Store_Prop,
  1: StoreData.Store_Gem,
  2: StoreData.Store_ShengHuoLing,
  3: StoreData.Store_Activity,
  4: StoreData.Store_JNTP,
  6: StoreData.Store_Fengyun,
  7: StoreData.Store_XuYuan,
};

/** The mall. */
export class StorePop extends PopCommon {
  override radioName = ['商城', '充值', '每日', '特惠'];
  override pages = {
    [MallTab.shop]: ShopPage,
    [MallTab.recharge]: RechargePage,
    [MallTab.daily]: DailyGiftsPage,
    [MallTab.discounts]: DiscountPage,
  };
  override tabDots = {
    [MallTab.daily]: () => gd.gifts.checkDailyPurchaseHint(),
    [MallTab.discounts]: () => gd.recharged.showStoreLeiJiRedpoint() || gd.store.getStoreDiscountHint(),
  };
  protected override subjects = () => [gd.angler, gd.gifts];

  override refr(): void {
    super.refr();
    ActivityModel.ins().send217();
  }

  /** What the opener asked for reaches the first page only. */
  override pageData(page: number): WindowArgs | null {
    const { args } = this.opd;
    this._openData = null;
    // A link with 6 opens Store_Fengyun. A number without an entry, such as 5, gives undefined,
    // which ShopPage takes as no shop asked for. The other pages get null in that place but the
    // same arguments.
    return page === MallTab.shop ? new UIData(SHOPS[Number(args[1])], ...args) : new UIData(null, ...args);
  }
}
