/*
 * Turns the stock of the treasure map merchant into offers that a list can show. The server's
 * answer to send6 lands in gd.cangbaotu, which the source names in from; offers then looks up each
 * id in shenMiStore, keeping the server's order. Until that answer is there the list is empty and
 * isBought says false.
 */
import type { RowOf } from '#config/tables';
import { nameOf } from '#logic/items';
import { present } from '#logic/lists';
import { whyTooMany } from '#logic/items/isOwned';
import { itemCount } from '#logic/text/items';
import { toNumber } from '#logic/text/joined';
import { TreasuremapModel } from '#net/models/TreasuremapModel';
import { cm, gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { isMoney, money, type Offer, type OfferSource } from '#ui/units/offers/Offer';

type Goods = RowOf<'shenMiStore'>;

const BUY_WINDOW = 739;
/** These goods are locked until a condition holds. */
const LOCKED = { itemId: 30000379, condition: 660015 };

export const isBought = (id: number): boolean => !!gd.cangbaotu.cangBaoTuStoreInfo?.buyItem.includes(id);

/** Tenths of the full price: "8折". */
const tenths = (price: number, full: number): string => `${Math.max(1, Math.round((price / full) * 10))}折`;

/**
 * For money, rmb is passed to money() and the discount is worked out from the resulting price: 6
 * against a full 1000 is 0.06 tenths, rounds to 0 and is raised to "1折". For coins the price is a
 * string such as "61#5" and no discount is shown. A missing or zero originalPrice leaves out both
 * was and discount.
 */
function mysteryOffer({ id, itemId: reward, moneyType, price: coins, originalPrice, rmb }: Goods): Offer {
  const { itemId = 0 } = itemCount(reward) ?? {};
  const price = rmb ? money(rmb) : `${moneyType}#${coins}`;
  const full = toNumber(originalPrice);
  return {
    key: id,
    title: nameOf(itemId),
    reward,
    price,
    was: full > 0 ? full + (rmb ? '元' : nameOf(moneyType)) : undefined,
    discount: full > 0 && isMoney(price) ? tenths(price.rmb, full) : undefined,
    bought: Number(isBought(id)),
    left: isBought(id) ? 0 : 1,
    condition: itemId === LOCKED.itemId ? LOCKED.condition : undefined,
    refusal: whyTooMany(reward),
    asks: !rmb,
    take: () => void uim.show(BUY_WINDOW, new UIData({ storeId: id, initNum: 1, limitNum: 1 })),
  };
}

/** What the merchant of the treasure maps has for the hero, in his order. */
export const mysteryGoods = (): OfferSource => ({
  from: [gd.cangbaotu],
  ask: () => TreasuremapModel.ins().send6(),
  offers: () =>
    present((gd.cangbaotu.cangBaoTuStoreInfo?.randomCfgId ?? []).map((id) => cm.shenMiStore[id])).map(
      mysteryOffer,
    ),
});
