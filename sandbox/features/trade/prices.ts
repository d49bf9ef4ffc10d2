import { LimitKind } from '#config/rows/store';
import { ItemColumn } from '#config/rows/item';
import type { RowOf, Tables } from '#config/tables';
import { coinPair } from '#data/bag/coins';
import { SponsorOffer } from '#logic/globals';
import { type ItemCount, itemCounts } from '#logic/text/items';
import { entries, numberAt, numbers } from '#logic/text/joined';
import { content, setting } from '../../content';

/** What the money that heroes earn and pay for is worth in coins. All other money counts at what it costs or buys. */
const MONEY: Readonly<Record<number, number>> = { 1: 1, 2: 50 };
/** A voucher pays like a yuan, for which there are ten charms. */
const VOUCHERS = [888, 889];
const YUAN = 500;
/** Boxes that are opened, jars that hold money, and boxes of which one thing is chosen. */
const [OPENED, JAR, CHOSEN] = [2, 51, [222, 327, 422]];
const SURE = 10_000;
/** Prices settle after so many looks at all of them: what is bought buys other things. */
const ROUNDS = 4;

/** Whether a hero can buy it as often as he likes. */
export const isEndless = ({ singleLimit, allLimit }: RowOf<'store'>): boolean =>
  numberAt(singleLimit, 0) === 0 && numberAt(allLimit, 0) === 0;

/** What one of a shop's goods costs, in its own money: the lowest of its prices. */
export function priceNow({ price, singleLimit }: RowOf<'store'>): number {
  const [kind, , ...percents] = numbers(singleLimit);
  const share = kind === LimitKind.FALLING_PRICE ? Math.min(...percents) / 100 : 1;
  return Math.min(...numbers(price)) * share;
}

/** What a box surely holds, on the average; nothing for other things. */
export function heldBy(itemId: number): ItemCount[] {
  const row = content.tables.item[itemId];
  if (row?.[ItemColumn.useKind] === JAR) return itemCounts(row[ItemColumn.useParam], ';');
  if (row?.[ItemColumn.useKind] !== OPENED) return [];
  const found = new Map<number, number[]>();
  for (const entry of entries(content.tables.box[itemId]?.items, '#')) {
    const [id = 0, count = 1] = numbers(entry, '-');
    found.set(id, [...(found.get(id) ?? []), count]);
  }
  return [...found].map(([id, counts]) => ({
    itemId: id,
    count: counts.reduce((sum, count) => sum + count, 0) / counts.length,
  }));
}

/** What one of each thing costs at least, in coins: bought as often as one likes, or made of what is. */
function findPrices({ store, compound_id, item, box }: Tables): Map<number, number> {
  const prices = new Map(Object.entries(MONEY).map(([id, worth]) => [Number(id), worth]));
  for (const id of VOUCHERS) prices.set(id, YUAN);
  const lower = (itemId: number, price: number | undefined): void => {
    if (MONEY[coinPair(itemId)[0] ?? 0] || VOUCHERS.includes(itemId) || !price) return;
    for (const id of coinPair(itemId)) prices.set(id, Math.min(price, prices.get(id) ?? Infinity));
  };
  const sumOf = (things: readonly ItemCount[]): number | undefined => {
    const parts = things.map(({ itemId, count }) => count * (prices.get(coinPair(itemId)[0] ?? 0) ?? NaN));
    const sum = parts.reduce((all, part) => all + part, 0);
    return Number.isNaN(sum) ? undefined : sum;
  };
  const sell = (row: RowOf<'store'>): void => {
    const [goods, more] = itemCounts(row.itemId);
    const money = prices.get(row.moneyType);
    if (goods && !more && money) lower(goods.itemId, (money * priceNow(row)) / goods.count);
  };
  const rows = Object.values(store);
  const purses = Object.keys(box)
    .map(Number)
    .filter((id) => item[id] && heldBy(id).length === 1);
  for (let round = 0; round < ROUNDS; round++) {
    for (const row of rows) if (isEndless(row)) sell(row);
    for (const { probability, itemid1, product, time } of Object.values(compound_id)) {
      const [made, more] = itemCounts(product);
      const cost = sumOf(itemCounts(itemid1));
      if (probability >= SURE && !time && made && !more && cost) lower(made.itemId, cost / made.count);
    }
    // What nobody sells without a limit costs what it does within its limit.
    const sold = new Set(prices.keys());
    for (const row of rows) {
      const [goods] = itemCounts(row.itemId);
      if (goods && !sold.has(goods.itemId) && !isEndless(row)) sell(row);
    }
    for (const id of purses) {
      const [held] = heldBy(id);
      if (held && !sold.has(held.itemId)) lower(held.itemId, (prices.get(id) ?? 0) / held.count);
    }
  }
  // Nobody values a purse at less than it holds.
  for (const id of purses) prices.set(id, Math.max(prices.get(id) ?? 0, sumOf(heldBy(id)) ?? 0));
  // Money that nobody sells is worth the best that it brings.
  const earned = new Map<number, number>();
  const [points, ingots] = itemCounts(setting(SponsorOffer.DAILY));
  if (points && ingots) earned.set(points.itemId, (sumOf([ingots]) ?? 0) / points.count);
  for (const row of rows) {
    const value = prices.has(row.moneyType) ? undefined : sumOf(itemCounts(row.itemId));
    const best = earned.get(row.moneyType) ?? 0;
    if (value) earned.set(row.moneyType, Math.max(best, value / priceNow(row)));
  }
  for (const [id, price] of earned) lower(id, price);
  return prices;
}

const known = new WeakMap<Tables, Map<number, number>>();

/** What one of a thing costs at least in the shops, in coins; nothing when none has it. */
export function shopPrice(itemId: number): number | undefined {
  const { tables } = content;
  const prices = known.get(tables) ?? findPrices(tables);
  known.set(tables, prices);
  return prices.get(coinPair(itemId)[0] ?? itemId) ?? choicePrice(itemId);
}

/** A box to choose from that no shop has is worth the best that it offers. */
function choicePrice(itemId: number): number | undefined {
  const row = content.tables.item[itemId];
  if (!row || !CHOSEN.includes(row[ItemColumn.useKind])) return undefined;
  const prices = itemCounts(row[ItemColumn.useParam], ';').map(
    (one) => one.count * (shopPrice(one.itemId) ?? 0),
  );
  return Math.max(...prices) || undefined;
}
