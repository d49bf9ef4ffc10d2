import { ItemColumn } from '#config/rows/item';
import { entries, numbers } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import { BourseModel, AuctionKind } from '#net/models/BourseModel';
import { Long } from '#platform/Long';
import { pursesOf, type Special } from '../../world/Bag';
import type { Guild } from '../../world/Guild';
import type { Hero } from '../../world/Hero';
import { happened } from '../../world/happenings';
import { nextId } from '../../world/ids';
import { salvage } from '../../world/insets';
import { type BagItem, ItemKind, itemRow, newItem } from '../../world/items';
import { Walker } from '../../world/Walker';
import type { World } from '../../world/World';
import { notify } from '../mail';

type Product = Reply<typeof BourseModel, 15>;
type Coins = [itemId: number, count: number][];

const GONE = 1;
const CHANGED = 0;
const KEPT_DEALS = 50;

interface Bid {
  hero: Hero;
  coins: Coins;
}

/** Something on sale. The house has it, and the money of the highest bidder. */
export interface Lot {
  product: Product;
  item: BagItem;
  seller: Hero | undefined;
  /** Whose members may have it, wherever its seller is by now. */
  guild: Guild | undefined;
  bid?: Bid;
  /** Its winner has no room for it yet, or nobody wanted it, and its owner knows. */
  isKept?: boolean;
  /** Its seller has his money. */
  isPaid?: boolean;
  /** World times between which it takes bids. */
  opens: number;
  ends: number;
}

export interface Deal {
  product: Product;
  people: (Hero | undefined)[];
}

const nameOf = (itemId: number): string => itemRow(itemId)?.[ItemColumn.name] ?? '';

/** Those who play by themselves read no letters. */
function tell(hero: Hero, text: string, how?: 'warn'): void {
  if (!(hero instanceof Walker)) notify(hero, '拍卖行通知', text, how);
}

function giveBack(coins: Coins, hero: Hero): void {
  for (const [itemId, count] of coins) hero.bag.add(itemId, count);
}

/** The rules for an item in a kind of auction, in the order of its column. */
export function rulesOf(itemId: number, joinType: number) {
  const texts = entries(itemRow(itemId)?.[ItemColumn.auction]).map((entry) => numbers(entry));
  const rules = texts.find(([kind]) => kind === joinType);
  if (!rules) return undefined;
  const [, preview = 0, first = 0, raise = 0, outright = 0, minutes = 0, , currency = 0, inSteps = 0] = rules;
  return { preview, first, raise: inSteps ? raise : 1, outright, minutes, currency };
}

/** Things that have a list of their own in the bag, while they lie here as an item like others. */
const specials = new WeakMap<BagItem, Special>();

/** What a hero wants to sell. Pet gear lies apart from his other things. */
export function wareOf({ bag }: Hero, lid: Long): BagItem | undefined {
  const special = bag.specials.get(lid.toString());
  if (!special) return lid.isZero() ? undefined : bag.find(lid);
  const item = { ...newItem(special.itemId, special.count), lid };
  specials.set(item, special);
  return item;
}

/** Takes it out of his bag; what is set into it stays there. */
export function takeOut(hero: Hero, item: BagItem, count: number): BagItem {
  const special = specials.get(item);
  if (!special) {
    salvage(hero, item);
    return hero.bag.split(item, count);
  }
  hero.bag.removeSpecial(special);
  return item;
}

function handOver(item: BagItem, { bag }: Hero): void {
  const special = specials.get(item);
  if (special) bag.putSpecial(special);
  else if (itemRow(item.itemId)?.[ItemColumn.kind] === ItemKind.PET_GEAR) bag.add(item.itemId, item.count);
  else bag.lay(item);
}

/** Why somebody can't have a lot at any price. */
function refusalOf({ seller, guild }: Lot, hero: Hero): string | undefined {
  if (seller === hero) return '不能购买自己的商品';
  return guild && guild !== hero.guild ? `这是${guild.name}的行会拍卖` : undefined;
}

const takes = ({ bag }: Hero, { item }: Lot): boolean => bag.takes(item.itemId, item.count);

/** Keeps what is on sale, and sees to it that everything ends up with exactly one owner. */
export class AuctionHouse {
  readonly lots = new Set<Lot>();
  readonly deals: Deal[] = [];

  constructor(private readonly world: World) {
    world.clock.every(1000, () => this.close());
  }

  /** Takes an item in. Whoever brings it has already let go of it. */
  offer(
    item: BagItem,
    joinType: number,
    prices: { first: number; outright: number; currency: number },
    seller?: Hero,
  ): Lot {
    const { preview = 0, minutes = 0 } = rulesOf(item.itemId, joinType) ?? {};
    const now = this.world.timeAt();
    const opens = now + preview * 1000;
    const product: Product = {
      productId: nextId(),
      itemBean: item,
      joinType,
      buyCostItemId: prices.currency,
      curBiddingPrice: prices.first,
      banPrice: prices.outright,
      bidderList: [],
      maxBidder: Long.Zero,
      putOnSecStamp: Math.floor(now / 1000),
      dealSecStamp: 0,
    };
    const guild = joinType === AuctionKind.GUILD ? seller?.guild : undefined;
    const lot: Lot = { product, item, seller, guild, opens, ends: opens + minutes * 60_000 };
    this.lots.add(lot);
    this.tell(lot, CHANGED);
    return lot;
  }

  find(id: Long): Lot | undefined {
    return [...this.lots].find(({ product, item }) => product.productId.equals(id) || item.lid.equals(id));
  }

  isRunning({ ends }: Lot): boolean {
    return this.world.timeAt() < ends;
  }

  /** Says why a bid is refused. */
  bid(lot: Lot, hero: Hero, price: number): string | undefined {
    const { product, item } = lot;
    const { curBiddingPrice, bidderList, banPrice } = product;
    const now = this.world.timeAt();
    if (banPrice > 0 && price >= banPrice) return this.buy(lot, hero);
    const refusal = refusalOf(lot, hero);
    if (refusal) return refusal;
    if (now < lot.opens || now >= lot.ends) return '现在不能竞拍';
    const raise = bidderList.length > 0 ? (rulesOf(item.itemId, product.joinType)?.raise ?? 1) : 0;
    if (price < curBiddingPrice + raise) return '出价太低了';
    const coins = this.charge(lot, hero, price);
    if (!coins) return `${nameOf(product.buyCostItemId)}不足`;
    lot.bid = { hero, coins };
    product.curBiddingPrice = price;
    product.maxBidder = hero.lid;
    if (!bidderList.some((id) => id.equals(hero.lid))) product.bidderList = [...bidderList, hero.lid];
    this.tell(lot, CHANGED);
    return undefined;
  }

  /** Buys outright. Says why not. */
  buy(lot: Lot, hero: Hero): string | undefined {
    const { product } = lot;
    const refusal = refusalOf(lot, hero);
    if (refusal) return refusal;
    if (!this.isRunning(lot) || product.banPrice <= 0) return '商品已下架';
    if (!takes(hero, lot)) return '背包已满';
    const coins = this.charge(lot, hero, product.banPrice);
    if (!coins) return `${nameOf(product.buyCostItemId)}不足`;
    product.curBiddingPrice = product.banPrice;
    lot.bid = { hero, coins };
    this.sell(lot);
    return undefined;
  }

  /** Gives a lot back to its seller. Says why not. */
  withdraw(lot: Lot, hero: Hero): string | undefined {
    if (lot.seller !== hero) return '这不是你的商品';
    if (lot.bid) return '已有人出价，不能下架';
    if (!takes(hero, lot)) return '背包已满';
    this.remove(lot);
    handOver(lot.item, hero);
    return undefined;
  }

  /** Takes the money of a bid; the highest bidder until now has his back before. Without enough nothing changes. */
  private charge(lot: Lot, hero: Hero, price: number): Coins | undefined {
    const { buyCostItemId, joinType } = lot.product;
    const { bid } = lot;
    const isOwn = bid?.hero === hero;
    if (isOwn) giveBack(bid.coins, hero);
    const coins = hero.bag.spend(
      joinType === AuctionKind.ALL ? [buyCostItemId] : pursesOf(buyCostItemId),
      price,
    );
    if (isOwn && !coins) for (const [itemId, count] of bid.coins) hero.bag.spend([itemId], count);
    if (!coins || !bid || isOwn) return coins;
    giveBack(bid.coins, bid.hero);
    const count = bid.coins.reduce((sum, [, part]) => sum + part, 0);
    bid.hero.send(BourseModel, 19, { itemId: buyCostItemId, count });
    if (bid.hero.isAway) {
      const back = `${count}${nameOf(buyCostItemId)}已退回`;
      tell(bid.hero, `${nameOf(lot.item.itemId)}有人出价更高，${back}`);
    }
    return coins;
  }

  /** The highest bidder gets the item; without room he has it kept for him. */
  private sell(lot: Lot): void {
    const { item, bid } = lot;
    if (!bid) return;
    this.pay(lot, bid);
    const { itemId, count } = item;
    if (takes(bid.hero, lot)) {
      this.remove(lot);
      handOver(item, bid.hero);
      happened('gained', bid.hero, itemId, count, 'people');
      tell(bid.hero, `${nameOf(itemId)}归你了`);
    } else if (!lot.isKept) {
      lot.isKept = true;
      tell(bid.hero, `背包已满，拍到的${nameOf(itemId)}先替你留着`, 'warn');
    }
  }

  /** The seller gets the money as it was paid, whatever the winner's bag takes: what was bound stays bound. */
  private pay(lot: Lot, { hero, coins }: Bid): void {
    const { product, item, seller } = lot;
    if (lot.isPaid) return;
    lot.isPaid = true;
    const sum = coins.reduce((all, [, count]) => all + count, 0);
    for (const [itemId, count] of coins) seller?.gain(itemId, count);
    seller?.send(BourseModel, 3, { type: GONE, productInfo: product });
    if (seller) tell(seller, `${nameOf(item.itemId)}已售出，卖了${sum}${nameOf(product.buyCostItemId)}`);
    this.deals.unshift({
      product: { ...product, dealSecStamp: this.world.seconds() },
      people: [seller, hero],
    });
    this.deals.splice(KEPT_DEALS);
  }

  /** Sells what has run out of time; without a bid it waits for its seller. */
  private close(): void {
    for (const lot of this.lots) {
      if (this.isRunning(lot)) continue;
      if (lot.bid) this.sell(lot);
      else if (!lot.seller || lot.seller instanceof Walker) this.remove(lot);
      else if (!lot.isKept) {
        lot.isKept = true;
        tell(lot.seller, `${nameOf(lot.item.itemId)}没有人要，去拍卖行取回吧`);
      }
    }
  }

  private remove(lot: Lot): void {
    this.lots.delete(lot);
    this.tell(lot, GONE);
  }

  private tell({ product }: Lot, type: number): void {
    for (const hero of this.world.heroes) hero.send(BourseModel, 3, { type, productInfo: product });
  }
}
