import { ItemColumn } from '#config/rows/item';
import { LimitKind } from '#config/rows/store';
import type { RowOf } from '#config/tables';
import { rowsWith } from '#logic/rows';
import { itemCounts } from '#logic/text/items';
import { entries, fields, lists, numberAt, numbers, toNumber } from '#logic/text/joined';
import { StoreModel } from '#net/models/StoreModel';
import { DAY_MS } from '#logic/time/server';
import type { Long } from '#platform/Long';
import { content } from '../../content';
import { blankReply } from '../../server/blank';
import { on } from '../../server/messages';
import { missing } from '../../world/conditions';
import { weekOf } from '../../world/days';
import { happened, when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { itemRow } from '../../world/items';
import { ofEach, ofHero } from '../../world/ofHero';
import type { World } from '../../world/World';
import { whyTooMany } from './once';
import { fill, shelfOf } from './shelves';

type Goods = RowOf<'store'>;

const MOST_AT_ONCE = 999;
/** The pages of activities whose packs become cheaper as others sell out. */
const PACK_PAGES = [145, 146, 147, 21008];
/** Items of this kind take something off a purchase: "least total#amount". */
const COUPON = 53;
/** Items of this kind teach the skill that they name. */
const TEACHES = 3;
/** What another shelf costs, as the question about it says. */
const REFILL = '2#20';
const PAID = 1;
/** The coin of the battlefields, and the leave to spend it, which comes with it. */
const Fame = { COIN: 42, QUOTA: 43 } as const;
/** The shop for what the codex has brought. */
const HANDBOOK = 80;

/** The day, week or month that a limit counts in; 0 for ever. */
function periodOf(world: World, limit: string): number {
  const kind = numberAt(limit, 0);
  const day = Math.round(world.midnight / DAY_MS);
  if (kind === LimitKind.DAY || kind === LimitKind.FALLING_PRICE) return day;
  if (kind === LimitKind.WEEK || kind === LimitKind.TIERS) return weekOf(world);
  const date = new Date(day * DAY_MS);
  return kind === LimitKind.MONTH ? date.getUTCFullYear() * 12 + date.getUTCMonth() : 0;
}

/** Why a shop sells nothing now, by its class. */
export const closed = new Map<number, (hero: Hero) => string | undefined>();

/** How often each row was bought, while the period of its limit lasts. */
class Purchases {
  private readonly counts = new Map<number, { count: number; period: number }>();

  constructor(private readonly periodOf: (row: Goods) => number) {}

  of(row: Goods): number {
    const entry = this.counts.get(row.id);
    return entry?.period === this.periodOf(row) ? entry.count : 0;
  }

  add(row: Goods, count: number): void {
    this.counts.set(row.id, { count: this.of(row) + count, period: this.periodOf(row) });
  }
}

const bought = ofHero(({ world }) => new Purchases(({ singleLimit }) => periodOf(world, singleLimit)));
/** The same for all heroes together. */
const sold = ofEach((world: World) => new Purchases(({ allLimit }) => periodOf(world, allLimit)));
// Its red dot follows what can be bought anew.
when('dawned', (hero) => tellShop(hero, HANDBOOK));

function rowBean(hero: Hero, row: Goods) {
  const { id, sellId } = row;
  const count = bought(hero).of(row);
  const inAll = sold(hero.world).of(row);
  return {
    ...blankReply(StoreModel, 4)!,
    storeId: id,
    dayBuyNum: count,
    weekBuyNum: count,
    lifeBuyNum: count,
    week2BuyNum: count,
    serverMonthNum: count,
    serverDayBuyNum: inAll,
    serverLifeBuyNum: inAll,
    buyState: Number(!!shelfOf(hero, sellId)?.sold.has(id)),
  };
}

/** Whoever has bought all that lay there gets other goods for nothing. */
function reward(hero: Hero, shop: number): void {
  const shelf = shelfOf(hero, shop);
  const isLeft = shelf?.goods.some((row) => isForCareer(hero, row) && !shelf.sold.has(row.id));
  if (!shelf || isLeft) return;
  shelf.freeAt = hero.world.clock.now;
  tellShop(hero, shop);
}

/** Shops don't lay out what the hero could never wear or learn. */
const isForCareer = (hero: Hero, { itemId }: Goods): boolean =>
  itemCounts(itemId).every((item) => {
    const career = itemRow(item.itemId)?.[ItemColumn.career];
    return !career || career === hero.career;
  });

/** What teaches him nothing new comes last. */
const isOldHat = (hero: Hero, { itemId }: Goods): boolean =>
  itemCounts(itemId).some(({ itemId: id }) => {
    const row = itemRow(id);
    return row?.[ItemColumn.useKind] === TEACHES && hero.skills.has(Number(row[ItemColumn.useParam]));
  });

function tellShop(hero: Hero, storeClassId: number): void {
  const shelf = shelfOf(hero, storeClassId);
  const goods = (shelf?.goods ?? rowsWith(content.tables.store, 'sellId', storeClassId))
    .filter((row) => isForCareer(hero, row))
    .sort((a, b) => Number(isOldHat(hero, a)) - Number(isOldHat(hero, b)) || a.index - b.index);
  const wait = shelf ? Math.max(0, Math.ceil((shelf.freeAt - hero.world.clock.now) / 1000)) : 0;
  hero.send(StoreModel, 3, {
    state: Number(!!shelf && wait === 0),
    nextFreshTime: wait,
    storeClassId,
    storeInfo: goods.map((row) => rowBean(hero, row)),
  });
}
on(StoreModel, 2, (hero, { storeClassId }) => tellShop(hero, storeClassId));

/** Other goods for the shelf. */
on(StoreModel, 7, (hero, { paid, storeClassId }) => {
  const shelf = shelfOf(hero, storeClassId);
  const isPaid = paid === PAID;
  if (!shelf) return;
  if (!isPaid && shelf.freeAt > hero.world.clock.now) return hero.warn('还不能免费刷新');
  if (isPaid && !hero.pays(REFILL)) return;
  fill(hero, storeClassId, isPaid);
  tellShop(hero, storeClassId);
});

on(StoreModel, 5, (hero, { storeId }) => {
  const row = content.tables.store[storeId];
  if (row) hero.send(StoreModel, 4, rowBean(hero, row));
});

/** What one costs after so many purchases. */
function priceOf({ price, singleLimit }: Goods, before: number): number {
  const prices = numbers(price);
  const now = prices[before] ?? prices.at(-1) ?? 0;
  const [kind, , ...percents] = numbers(singleLimit);
  return kind === LimitKind.FALLING_PRICE ? (now * (percents[before] ?? percents.at(-1) ?? 100)) / 100 : now;
}

/** How many more the hero may buy: by his own limit, and by that of all. */
function leftOf(hero: Hero, row: Goods): number {
  const { singleLimit, buChongLimit, allLimit } = row;
  const [kind = 0, most = 0] = numbers(singleLimit);
  const tier = entries(buChongLimit, '|').findLast((entry) => !missing(hero, fields(entry)[0] ?? ''));
  const own = kind === LimitKind.TIERS ? numberAt(tier, 1) || Infinity : kind > 0 ? most : Infinity;
  const inAll = numberAt(allLimit, 1) || Infinity;
  return Math.min(own - bought(hero).of(row), inAll - sold(hero.world).of(row));
}

/** Packs on the page of an activity become cheaper with each one that is sold out to the hero. */
function pageDiscount(hero: Hero, { id, discount }: Goods): number {
  const { activitys, store } = content.tables;
  const page = Object.values(activitys).find(
    ({ showType, param }) => PACK_PAGES.includes(showType) && lists(param, id),
  );
  const soldOut = numbers(page?.param).filter((pack) => store[pack] && leftOf(hero, store[pack]) <= 0);
  return soldOut.length * toNumber(discount);
}

/** What a coupon takes off a purchase. */
function discountOf(hero: Hero, coupon: Long, total: number): number {
  const row = coupon.isZero() ? undefined : itemRow(hero.bag.find(coupon)?.itemId ?? 0);
  const [least = 0, amount = 0] = numbers(row?.[ItemColumn.useParam]);
  return row?.[ItemColumn.useKind] === COUPON && total >= least ? Math.min(total, amount) : 0;
}

on(StoreModel, 1, (hero, { storeId, count, coupon }) => {
  const row = content.tables.store[storeId];
  if (!row || count < 1 || count > MOST_AT_ONCE) return;
  const shelf = shelfOf(hero, row.sellId);
  const before = bought(hero).of(row);
  const isThere = !shelf || (count === 1 && shelf.goods.includes(row) && !shelf.sold.has(storeId));
  const refusal = isThere
    ? (closed.get(row.sellId)?.(hero) ?? missing(hero, row.buyCondition))
    : '该物品已售罄';
  if (refusal) return hero.warn(refusal);
  if (count > leftOf(hero, row)) return hero.warn('超过限购数量');
  const surplus = whyTooMany(hero, row.itemId, count);
  if (surplus) return hero.warn(surplus);
  const price = Math.max(0, priceOf(row, before) - pageDiscount(hero, row));
  const total = Math.ceil(price * count);
  const discount = discountOf(hero, coupon, total);
  if (!hero.bag.take(row.moneyType, total - discount))
    return hero.warn(`${itemRow(row.moneyType)?.[ItemColumn.name] ?? '货币'}不足`);
  if (row.moneyType === Fame.COIN) hero.bag.take(Fame.QUOTA, total - discount);
  if (discount > 0) hero.bag.takeFrom(hero.bag.find(coupon)!, 1);
  bought(hero).add(row, count);
  sold(hero.world).add(row, count);
  shelf?.sold.add(storeId);
  for (const item of itemCounts(row.itemId)) hero.gain(item.itemId, item.count * count);
  happened('bought', hero, storeId, count);
  // What is there for all together grows less for the others, too.
  for (const one of row.allLimit ? hero.world.heroes : [hero]) one.send(StoreModel, 4, rowBean(one, row));
  reward(hero, row.sellId);
});
