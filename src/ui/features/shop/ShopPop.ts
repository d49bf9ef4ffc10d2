/*
 * Small windows that each hold a single ShopPage. A subclass gives only the shop number and the
 * tab label, and pageData hands the number to the page.
 */
import { StoreData } from '#data/trade/StoreData';
import type { WindowArgs } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIData } from '#ui/framework/UIData';
import { ShopPage } from './ShopPage';

/** A window with one shop, for money that is earned elsewhere. */
abstract class ShopPop extends PopCommon {
  protected abstract readonly shop: number;
  override pages = [ShopPage];

  /**
   * The number is read in a method because the subclass sets its field only after the base
   * constructors have run.
   */
  override pageData(): WindowArgs {
    return new UIData(this.shop);
  }
}

export class StoreReinPop extends ShopPop {
  protected readonly shop = StoreData.Store_Arena;
  override radioName = ['材料'];
}

export class StoreCailiaoPop extends ShopPop {
  protected readonly shop = StoreData.Store_Limit;
  override radioName = ['材料'];
}

export class ShenBingBiStorePop extends ShopPop {
  protected readonly shop = StoreData.Store_ShenBingBi;
  override radioName = ['神兵币商店'];
}
