/*
 * Supplies the purchase window with a row of the shop: its price today, its limit and its coupons.
 * The base class calls ware anew for drawing, totals and buying, so each of them uses the store's
 * present state.
 */
import { cm, gd } from '#registry';
import { PurchasePop, type Ware } from './PurchasePop';

/**
 * The most pieces in one purchase where the row has no limit.
 */
const WITHOUT_LIMIT = 999;

/** Buys goods of a shop: `new UIData({ storeId, initNum })`. */
export class StoreBuyItemAlert extends PurchasePop {
  protected override subjects = () => [gd.store, gd.bag];

  protected ware(id: number): Ware | undefined {
    const row = cm.store[id];
    if (!row) return undefined;
    const limit = gd.store.limitOf(row);
    // A limit with 0 left stays 0; only a missing one falls back to 999.
    const most = limit?.left ?? WITHOUT_LIMIT;
    const isSingle = gd.store.isSoldSingly(row);
    return {
      reward: row.itemId,
      name: row.showText,
      coin: row.moneyType,
      price: gd.store.getPriceToday(row),
      limit,
      most: isSingle ? Math.min(1, most) : most,
      single: isSingle ? '每买一个，价格就会变，一次只买一个' : undefined,
      // Returns what is taken off the total, not what remains to pay.
      couponFor: (total) => gd.store.couponFor(row, total),
      buy: (count) => gd.store.commonBuy(row, count),
    };
  }
}
