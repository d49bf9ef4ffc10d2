import { keyOf } from '#logic/keys';
import { present } from '#logic/lists';
import { gd } from '#registry';

/** What can be paid with in a trade: bound money stays with its owner. */
export const CURRENCIES = [1, 20, 2];

/** The things that a player offers in the running trade. */
export const goodsOf = (uid: string) => present(gd.storage.tradeItem[uid]?.itemList);

export const moneyOf = (uid: string, itemId: number): number =>
  present(gd.storage.tradeItem[uid]?.coinList)
    .find((coin) => coin.itemId === itemId)
    ?.count.toNumber() ?? 0;

/** How much there is of what: things by their unique ids, money by `coinKey`. */
export type Amounts = ReadonlyMap<string, number>;

export const coinKey = (itemId: number): string => `coin ${itemId}`;

export const amountsOf = (uid: string): Amounts =>
  new Map([
    ...goodsOf(uid).map(({ lid, count }) => [keyOf(lid), count] as const),
    ...CURRENCIES.map((itemId) => [coinKey(itemId), moneyOf(uid, itemId)] as const),
  ]);

/** The keys of what is more, less, new or gone. */
export const changedIn = (before: Amounts, now: Amounts): Set<string> =>
  new Set([...before.keys(), ...now.keys()].filter((key) => before.get(key) !== now.get(key)));
