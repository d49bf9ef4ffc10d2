/*
 * Turns rows of the store table into offers, and a shop into a source that an OfferList can show.
 * Each draw builds the offers anew from gd.store, so counts and prices are those of the moment. A
 * tap then either buys one piece at once or opens the window where the number is chosen.
 */
import { onSale } from '#data/trade/onSale';
import type { RowOf } from '#config/tables';
import { StoreData } from '#data/trade/StoreData';
import { getConditionShow } from '#logic/conditions/show';
import { nameOf } from '#logic/items';
import { whyTooMany } from '#logic/items/isOwned';
import { itemCount } from '#logic/text/items';
import { StoreModel } from '#net/models/StoreModel';
import { gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import type { Offer, OfferSource } from './Offer';

export type Goods = RowOf<'store'>;

const BUY_WINDOW = 711;
const LABELS: Readonly<Record<number, string>> = { 1: 'label_hot', 2: 'label_new' };

/** One piece of a shop's goods. Mystery shops have each once; of the others the player chooses how many. */
export function goodsOffer(
  row: Goods,
  isSingle = row.sellId === StoreData.Store_Mystery,
  isActivity = false,
): Offer {
  const earned = row.sellId === StoreData.Store_handbook ? getConditionShow(row.buyCondition) : '';
  // A single piece has a left but no total, so its row writes no limit. Without an entry in
  // storeInfoDic it counts as 1 left.
  const limit = isSingle ? { left: gd.store.storeInfoDic[row.id]?.buyState ? 0 : 1 } : gd.store.limitOf(row);
  const choice = { storeId: row.id, initNum: row.count || 1, limitNum: limit?.left ?? 0, isActivity };
  return {
    key: row.id,
    title: row.showText || nameOf(itemCount(row.itemId)?.itemId ?? 0),
    reward: row.itemId,
    bought: gd.store.boughtOf(row),
    price: `${row.moneyType}#${gd.store.getPriceToday(row)}`,
    discount: row.discount,
    mark: row.discount ? undefined : LABELS[row.lable],
    condition: row.buyCondition,
    earned,
    refusal: whyTooMany(row.itemId),
    dot: !!earned && gd.store.canPay(row),
    asks: !isSingle || gd.store.asksFirst(row),
    // Opening the window orders nothing yet. That is why asks is set for goods that aren't single:
    // Orders then calls buy directly and waits for no answer.
    take: () => (isSingle ? gd.store.commonBuy(row, 1) : void uim.show(BUY_WINDOW, new UIData(choice))),
    ...limit,
  };
}

/** The goods of a shop in their own order: a card that jumps away is a wrong purchase. */
export const goods = (shop: number): OfferSource => ({
  from: [gd.store],
  ask: () => StoreModel.ins().send2(shop),
  offers: () => onSale(shop).map((row) => goodsOffer(row)),
});
