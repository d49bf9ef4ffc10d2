/*
 * Lists the goods of a shop and sells them, out of the store table. Listing, single query and
 * purchase share one count per hero and row, which fills the beans, enforces limits and picks the
 * price. A purchase makes its checks first, then takes the money, and only then counts and hands
 * over the goods.
 */
import { ItemColumn } from '#config/rows/item';
import type { RowOf } from '#config/tables';
import { itemCounts } from '#logic/text/items';
import { numbers } from '#logic/text/joined';
import { StoreModel } from '#net/models/StoreModel';
import { content } from '../content';
import { blankReply } from '../server/blank';
import { on } from '../server/messages';
import { missing } from '../world/conditions';
import type { Hero } from '../world/Hero';
import { itemRow } from '../world/items';
import { ofHero } from '../world/ofHero';

type Goods = RowOf<'store'>;

const MOST_AT_ONCE = 999;

/** How often a hero has bought each row. A day here lasts as long as the server runs. */
const bought = ofHero(() => new Map<number, number>());

function rowBean(hero: Hero, { id }: Goods) {
  const count = bought(hero).get(id) ?? 0;
  return {
    ...blankReply(StoreModel, 4)!,
    storeId: id,
    dayBuyNum: count,
    weekBuyNum: count,
    lifeBuyNum: count,
  };
}

/** Shops don't lay out what the hero could never wear or learn. */
const isForCareer = (hero: Hero, { itemId }: Goods): boolean =>
  itemCounts(itemId).every((item) => {
    const career = itemRow(item.itemId)?.[ItemColumn.career];
    return !career || career === hero.career;
  });

on(StoreModel, 2, (hero, { storeClassId }) => {
  const goods = Object.values(content.tables.store)
    .filter((row) => row.sellId === storeClassId && isForCareer(hero, row))
    .sort((a, b) => a.index - b.index);
  const storeInfo = goods.map((row) => rowBean(hero, row));
  hero.send(StoreModel, 3, { state: 0, nextFreshTime: 0, storeClassId, storeInfo });
});

on(StoreModel, 5, (hero, { storeId }) => {
  const row = content.tables.store[storeId];
  if (row) hero.send(StoreModel, 4, rowBean(hero, row));
});

on(StoreModel, 1, (hero, { storeId, count }) => {
  const row = content.tables.store[storeId];
  if (!row || count < 1 || count > MOST_AT_ONCE) return;
  const before = bought(hero).get(storeId) ?? 0;
  const [kind = 0, most = 0] = numbers(row.singleLimit);
  const refusal = missing(hero, row.buyCondition);
  if (refusal) return hero.warn(refusal);
  // Kind 0 means no limit. With a limit of 5 and 3 bought, 2 more pass, while 3 are refused as a
  // whole.
  if (kind > 0 && before + count > most) return hero.warn('超过限购数量');
  const prices = numbers(row.price);
  // The price goes by what was bought before this request and holds for its whole count: with
  // prices 10, 20, 30 and one bought already, three more cost 3 * 20 = 60. Beyond the end of the
  // list the last price stays.
  const price = prices[before] ?? prices.at(-1) ?? 0;
  if (!hero.bag.take(row.moneyType, price * count)) return hero.warn('货币不足');
  bought(hero).set(storeId, before + count);
  for (const item of itemCounts(row.itemId)) hero.gain(item.itemId, item.count * count);
  hero.send(StoreModel, 4, rowBean(hero, row));
});
