import { ItemColumn } from '#config/rows/item';
import { itemCounts } from '#logic/text/items';
import { AuctionKind } from '#net/models/BourseModel';
import { itemRow } from '../../world/items';
import { rulesOf } from './AuctionHouse';
import { shopPrice } from './prices';

/** What shops don't sell is worth more than what recycling it gives. */
const RARITY = 4;
/** What recycling gives and no shop has. */
const RARE_PART = 100;
/** Whoever could go to a shop instead pays such a part of its price. */
const BARGAIN = 0.95;
/** How far above its worth somebody still buys what no shop has. */
const FANCY = 1.3;

/** What one costs outright, in coins: where no shop has it, what the auction house asks. */
export function marketPrice(itemId: number): number {
  const { outright, currency } = rulesOf(itemId, AuctionKind.ALL) ?? {};
  return shopPrice(itemId) ?? (outright && currency ? outright * worth(currency) : worth(itemId));
}

/** What an item is worth in coins, as people see it: what a shop takes, or what it recycles to. */
export function worth(itemId: number): number {
  const price = shopPrice(itemId);
  if (price !== undefined) return price;
  const row = itemRow(itemId);
  const scrap = itemCounts(row?.[ItemColumn.recycle]).reduce(
    (sum, part) => sum + part.count * (shopPrice(part.itemId) ?? RARE_PART),
    0,
  );
  return (scrap || (row?.[ItemColumn.quality] ?? 10)) * RARITY;
}

/** What people want for it: of what no shop has no less than the first price at the auction. */
export function valued(itemId: number): number {
  const { first = 0, currency = 0 } = rulesOf(itemId, AuctionKind.ALL) ?? {};
  return shopPrice(itemId) ?? Math.max(worth(itemId), first * worth(currency));
}

/** The most that somebody pays for it, in coins. */
export const bidFor = (itemId: number): number =>
  shopPrice(itemId) === undefined ? FANCY * valued(itemId) : BARGAIN * worth(itemId);
