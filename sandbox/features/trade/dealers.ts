import { ItemColumn } from '#config/rows/item';
import { AuctionKind } from '#net/models/BourseModel';
import { content } from '../../content';
import { ofDay } from '../../world/days';
import type { Hero } from '../../world/Hero';
import { newItem } from '../../world/items';
import { Walker } from '../../world/Walker';
import type { World } from '../../world/World';
import { type AuctionHouse, type Lot, rulesOf } from './AuctionHouse';
import { shopPrice } from './prices';
import { bidFor, worth } from './worth';

/** How many things they have on sale, at first and later: they shall not all end at once. */
const [FIRST_WARES, WARES] = [10, 20];
/** So many of a thing at once. */
const MOST = 5;
const MINUTE = 60_000;
/** What people keep in their pockets for the auction. */
const SAVINGS = 2000;

/** What people buy from one player in a day of what shops have, too, in coins. */
const FROM_ONE = 10_000;
const bidOn = ofDay(() => new Map<Lot, number>());
const othersBidOn = (seller: Hero, lot: Lot): number =>
  [...bidOn(seller)].reduce((sum, [other, coins]) => sum + (other === lot ? 0 : coins), 0);

/** Nobody wants more than one thing a day. */
const wish = ofDay((): { lot: Lot | undefined } => ({ lot: undefined }));

/** Those who play by themselves sell what they have found, bid on what players sell, and buy what is cheap. */
export function stockUp(world: World, house: AuctionHouse): void {
  for (let i = 0; i < FIRST_WARES; i++) bringWare(world, house);
  world.clock.every(MINUTE, () => {
    const wares = [...house.lots].filter(({ seller }) => !seller || seller instanceof Walker);
    if (wares.length < WARES) bringWare(world, house);
    for (const lot of house.lots) if (world.chance(0.5)) consider(world, house, lot);
  });
}

const walkers = ({ heroes }: World): Walker[] => [...heroes].filter((hero) => hero instanceof Walker);

function bringWare(world: World, house: AuctionHouse): void {
  const seller: Hero | undefined = world.pick(walkers(world));
  const joinType =
    seller?.guild && world.chance(0.3)
      ? AuctionKind.GUILD
      : world.chance(0.2)
        ? AuctionKind.HOUSE
        : AuctionKind.ALL;
  const goods = Object.values(content.tables.item).filter((row) => rulesOf(row[ItemColumn.id], joinType));
  const row = world.pick(goods);
  const itemId = row?.[ItemColumn.id];
  const rules = itemId && rulesOf(itemId, joinType);
  if (!rules) return;
  const { first, outright, currency } = rules;
  const count = row[ItemColumn.stack] > 1 ? world.whole(1, MOST) : 1;
  house.offer(
    newItem(itemId, count),
    joinType,
    { first: first * count, outright: outright * count, currency },
    joinType === AuctionKind.HOUSE ? undefined : seller,
  );
}

const isPlayer = (hero: Hero | undefined): hero is Hero => !!hero && !(hero instanceof Walker);

/** Somebody looks at what a player sells, or has bid for. */
function consider(world: World, house: AuctionHouse, lot: Lot): void {
  const { product, item, seller } = lot;
  const isForPlayer = isPlayer(seller);
  if (!isForPlayer && !isPlayer(lot.bid?.hero)) return;
  const buyer = world.pick(
    walkers(world).filter(
      (one) => one !== seller && (product.joinType !== AuctionKind.GUILD || one.guild === lot.guild),
    ),
  );
  if (!buyer || ![lot, undefined].includes(wish(buyer).lot)) return;
  const value = bidFor(item.itemId) * item.count;
  const isCommon = isForPlayer && shopPrice(item.itemId) !== undefined;
  if (isCommon && othersBidOn(seller, lot) + value > FROM_ONE) return;
  const most = value / worth(product.buyCostItemId);
  const next = product.curBiddingPrice + (rulesOf(item.itemId, product.joinType)?.raise ?? 1);
  buyer.bag.add(product.buyCostItemId, Math.max(0, SAVINGS - buyer.bag.count(product.buyCostItemId)));
  // Nobody snatches away outright what a player bids for.
  if (isForPlayer && product.banPrice > 0 && product.banPrice <= most) house.buy(lot, buyer);
  else if (next <= most && !product.maxBidder.equals(buyer.lid)) house.bid(lot, buyer, next);
  else return;
  if (isCommon) bidOn(seller).set(lot, value);
  wish(buyer).lot = lot;
}
