import { ItemColumn } from '#config/rows/item';
import { itemCounts } from '#logic/text/items';
import { numberAt } from '#logic/text/joined';
import { AuctionKind } from '#net/models/BourseModel';
import { content } from '../../content';
import { itemRow } from '../../world/items';
import { rulesOf } from './AuctionHouse';

/** What one of each currency is worth in coins. */
const rates: Readonly<Record<number, number>> = { 1: 1, 499: 1, 2: 50, 6: 50, 20: 50, 41: 50 };
/** What shops don't sell is worth more than what recycling it gives. */
const RARITY = 4;

/** What shops take for one, in coins; none when no shop has it. */
function shopPrice(itemId: number): number | undefined {
  for (const { itemId: goods, price, moneyType } of Object.values(content.tables.store)) {
    const [item] = itemCounts(goods);
    if (item?.itemId === itemId) return (numberAt(price, 0) * (rates[moneyType] ?? 1)) / item.count;
  }
  return undefined;
}

/** What one costs outright, in coins: where no shop has it, what the auction house asks. */
export function marketPrice(itemId: number): number {
  const { outright, currency } = rulesOf(itemId, AuctionKind.ALL) ?? {};
  return shopPrice(itemId) ?? (outright && currency ? outright * worth(currency) : worth(itemId));
}

/** What people would pay for an item in coins, as they see it: what a shop takes, or what it recycles to. */
export function worth(itemId: number): number {
  const price = rates[itemId] ?? shopPrice(itemId);
  if (price !== undefined) return price;
  const row = itemRow(itemId);
  const scrap = itemCounts(row?.[ItemColumn.recycle]).reduce(
    (sum, part) => sum + part.count * (rates[part.itemId] ?? 100),
    0,
  );
  return (scrap || (row?.[ItemColumn.quality] ?? 10)) * RARITY;
}

/** What people want for it: no less than the first price at the auction. */
export function valued(itemId: number): number {
  const { first = 0, currency = 0 } = rulesOf(itemId, AuctionKind.ALL) ?? {};
  return Math.max(worth(itemId), first * worth(currency));
}
