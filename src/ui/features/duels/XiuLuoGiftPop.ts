/*
 * Offers the gift packs whose ids stand in one global setting. The popup hands the list a source
 * that names the data it depends on, asks the server for the shop, and builds an offer for each
 * id.
 */
import { numbers } from '#logic/text/joined';
import { StoreModel } from '#net/models/StoreModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { goodsOffer } from '#ui/units/offers/goods';
import type { OfferSource } from '#ui/units/offers/Offer';

const SHOP = 88;
const GOODS = 43117;

/** The packs of the arena; a tap buys one. */
const packs: OfferSource = {
  get from() {
    return [gd.store];
  },
  ask: () => StoreModel.ins().send2(SHOP),
  offers: () =>
    numbers(cm.global[GOODS]?.value).flatMap((id) => {
      // An id without a row in the store table yields an empty array, which flatMap drops, so it
      // leaves no gap in the list.
      const row = cm.store[id];
      const take = (): void => gd.store.commonBuy(row, 1);
      return row ? { ...goodsOffer(row), asks: gd.store.asksFirst(row), take } : [];
    }),
};

/** Gift packs of the arena. */
export class XiuLuoGiftPop extends skinned(PopUpBase, 'XiuLuoGiftPopSkin') {
  override refr(): void {
    super.refr();
    this.list.show(packs);
  }
}
