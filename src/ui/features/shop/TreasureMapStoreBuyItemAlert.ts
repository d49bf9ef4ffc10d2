/*
 * Describes one ware of the mystery shop for the purchase window of the base class: price, limit,
 * how many can be bought, and the request that buys it. An id without a row gives no ware.
 */
import { ItemColumn } from '#config/rows/item';
import { StoreData } from '#data/trade/StoreData';
import { itemCount } from '#logic/text/items';
import { TreasuremapModel } from '#net/models/TreasuremapModel';
import { cm, gd } from '#registry';
import { PurchasePop, type Ware } from '#ui/framework/windows/PurchasePop';
import { isBought } from './mystery';

const ONE = 1;

/** Buys goods of the mystery shop, each once. */
export class TreasureMapStoreBuyItemAlert extends PurchasePop {
  protected override subjects = () => [gd.cangbaotu, gd.bag];

  protected ware(id: number): Ware | undefined {
    const row = cm.shenMiStore[id];
    if (!row) return undefined;
    const left = isBought(id) ? 0 : ONE;
    const stack = cm.item[itemCount(row.itemId)?.itemId ?? 0]?.[ItemColumn.stack];
    // An item that does not stack needs an empty cell. Any other stack size, even an unknown one,
    // passes here.
    const hasRoom = stack !== 1 || gd.bag.emptyItemGridCount > 0;
    // Goods of Store_Mystery show no limit, but most still holds them to one.
    return {
      reward: row.itemId,
      coin: row.moneyType,
      price: row.price,
      limit: row.sellId === StoreData.Store_Mystery ? undefined : { left, total: ONE, period: '本次' },
      most: hasRoom ? left : 0,
      refusal: hasRoom ? undefined : '背包已满',
      buy: () => TreasuremapModel.ins().send5(id),
    };
  }
}
