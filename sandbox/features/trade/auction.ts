/*
 * Answers the auction messages of a hero: it shows lists of lots, passes bids, purchases and
 * withdrawals on to the house of his world, and puts his own things on sale. The house moves items
 * and money and gives a refusal as text, which is shown to the hero as a warning. Beside that, a
 * mark for each hero says whether his guild's auction has something new; a guild offer sets it and
 * opening the guild list clears it.
 */
import { ItemColumn } from '#config/rows/item';
import { numbers } from '#logic/text/joined';
import { BourseModel, AuctionList, AuctionKind } from '#net/models/BourseModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import type { Hero } from '../../world/Hero';
import { type BagItem, ItemKind, itemRow } from '../../world/items';
import { ofEach, ofHero } from '../../world/ofHero';
import type { World } from '../../world/World';
import { AuctionHouse, type Lot, rulesOf, takeOut, wareOf } from './AuctionHouse';
import { stockUp } from './dealers';
import { isInsured } from '../gear/insurance';

const GEAR = 9;
const CURRENCIES = 28609;
const FREE_MONEY = 2;
const HIGHEST_PRICE = 99_999_999;
/** Whether the guild's auction has something that a member hasn't looked at. */
const News = { SOME: 1, NONE: 2 } as const;
const news = ofHero((): { state: number } => ({ state: News.NONE }));

/**
 * Without a state it sends the present one again and changes nothing.
 */
function tellNews(hero: Hero, state = news(hero).state): void {
  news(hero).state = state;
  hero.send(BourseModel, 20, state);
}

const houseOf = ofEach((world: World) => {
  const house = new AuctionHouse(world);
  stockUp(world, house);
  return house;
});

/** Whether an item stands in a part of a category. The last part has whatever the others don't. */
function isIn({ itemId }: BagItem, category: number, part: number): boolean {
  if (category === 0) return true;
  const row = itemRow(itemId);
  const isGear = row?.[ItemColumn.kind] === ItemKind.EQUIPMENT;
  // Gear belongs to its own category and to no other, so a mismatch either way rules the item out.
  if (isGear !== (category === GEAR)) return false;
  const parts = Object.values(content.tables.paimai[category] ?? {});
  // The first part whose name occurs in the item's type text wins, so the order of the table
  // matters. With three parts and no name found, the item falls to the third.
  const own = parts.find(({ name }) => row?.[ItemColumn.typeText].includes(name)) ?? parts.at(-1);
  return part <= 0 || own?.subType === part;
}

const lists: Readonly<Record<number, (hero: Hero, lot: Lot, house: AuctionHouse) => boolean>> = {
  [AuctionList.WORLD]: (_, lot, house) => lot.product.joinType !== AuctionKind.GUILD && house.isRunning(lot),
  // The guild's own, and what the house offers to all the world.
  [AuctionList.GUILD]: ({ guild }, lot, house) =>
    (lot.product.joinType === AuctionKind.HOUSE || (!!guild && lot.guild === guild)) && house.isRunning(lot),
  // A sold lot can stay in the house while its winner lacks room. It is no longer the seller's
  // concern once he is paid.
  [AuctionList.OWN]: (hero, { seller, isPaid }) => seller === hero && !isPaid,
  // Outbid heroes stay in the bidder list, so they go on seeing the lot here, even past its end
  // while the house still keeps it.
  [AuctionList.BIDS]: ({ lid }, { product }) => product.bidderList.some((id) => id.equals(lid)),
};

function tellList(hero: Hero, type: number, category = 0, part = 0): void {
  const house = houseOf(hero.world);
  const belongs = lists[type];
  if (type === AuctionList.RECORDS) {
    const own = house.deals.filter(({ people }) => people.includes(hero));
    hero.send(BourseModel, 8, {
      dealRecordList: house.deals.map(({ product }) => product),
      myDealRecordIdList: own.map(({ product }) => product.productId),
    });
  }
  // A type without a rule in the table gets no list of lots.
  if (!belongs) return;
  const shown = [...house.lots].filter((lot) => belongs(hero, lot, house) && isIn(lot.item, category, part));
  hero.send(BourseModel, 2, { type, productList: shown.map(({ product }) => product) });
}

on(BourseModel, 1, (hero, { type, category, subType }) => {
  tellList(hero, type, category, subType);
  if (type === AuctionList.GUILD) tellNews(hero, News.NONE);
});

on(BourseModel, 25, (hero) => {
  const { lots } = houseOf(hero.world);
  hero.send(
    BourseModel,
    26,
    [...lots].some(({ product }) => product.joinType === AuctionKind.HOUSE),
  );
  tellNews(hero);
});

/** Does something with a lot, or tells the hero why not. */
function deal(
  hero: Hero,
  lot: Lot | undefined,
  act: (house: AuctionHouse, lot: Lot) => string | undefined,
): boolean {
  // The act returns nothing when it succeeds, so a missing text means that the deal went through.
  // A lot that is already gone is refused the same way.
  const refusal = lot ? act(houseOf(hero.world), lot) : '商品已下架';
  if (refusal) hero.warn(refusal);
  return !refusal;
}

on(BourseModel, 12, (hero, { productId, price }) => {
  deal(hero, houseOf(hero.world).find(productId), (house, lot) => house.bid(lot, hero, price));
});
on(BourseModel, 13, (hero, { productId }) => {
  deal(hero, houseOf(hero.world).find(productId), (house, lot) => house.buy(lot, hero));
});
on(BourseModel, 16, (hero, { productId }) => {
  const lot = houseOf(hero.world).find(productId);
  if (deal(hero, lot, (house, own) => house.withdraw(own, hero))) tellList(hero, AuctionList.OWN);
});

/** Puts something on sale. */
on(BourseModel, 14, (hero, { lid, count, joinType, costItemId, price, banPrice }) => {
  // For pet gear this is a new object at each call, and takeOut recognises it by identity. The
  // same object has to be passed on, not a copy.
  const item = wareOf(hero, lid);
  const currencies = [FREE_MONEY, ...numbers(setting(CURRENCIES))];
  const isOpen = joinType === AuctionKind.GUILD || joinType === AuctionKind.ALL;
  if (!item || count < 1 || count > item.count) return hero.warn('物品不存在');
  if (!item.business || item.bind || !isOpen || !rulesOf(item.itemId, joinType))
    return hero.warn('非可拍卖物品');
  if (isInsured(hero, lid)) return hero.warn('投保中的装备不能拍卖');
  if (joinType === AuctionKind.GUILD && !hero.guild) return hero.warn('请先加入行会');
  if (!currencies.includes(costItemId) || price < 1 || price > HIGHEST_PRICE) return hero.warn('价格不正确');
  // An outright price of 0 means that there is none. With a first price of 500, 400 is refused and
  // 500 passes, which makes the first valid bid a purchase.
  if (banPrice !== 0 && (banPrice < price || banPrice > HIGHEST_PRICE)) return hero.warn('价格不正确');
  const prices = { first: price, outright: banPrice, currency: costItemId };
  // All refusals have to come before this: the item leaves the bag here, and the house takes it
  // without a check.
  const lot = houseOf(hero.world).offer(takeOut(hero, item, count), joinType, prices, hero);
  hero.send(BourseModel, 15, lot.product);
  const mates = joinType === AuctionKind.GUILD ? [...(hero.guild?.members.keys() ?? [])] : [];
  for (const mate of mates) if (mate !== hero) tellNews(mate, News.SOME);
});
