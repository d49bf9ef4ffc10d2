import { ItemColumn } from '#config/rows/item';
import { SECOND_SLOTS } from '#logic/gear/slots';
import { TradeState } from '#net/models/TradeModel';
import type { Long } from '#platform/Long';
import { bestGearFor } from '../../world/gear';
import type { Hero } from '../../world/Hero';
import { type ItemRow, itemRow, newItem } from '../../world/items';
import type { Walker } from '../../world/Walker';
import type { Side } from './barter';
import { valued, worth } from './worth';

const THINKING = 900;
const COINS = 1;
const SAVINGS = 20_000;
const NOTHING = '你身上的都比我的好，我没什么可卖的。';

/** What can be done in a trade. */
interface Moves {
  offerItem(hero: Hero, lid: Long, count: number): void;
  offerMoney(hero: Hero, itemId: number, count: number): void;
  decide(hero: Hero, state: number): void;
}

/** What is offered to somebody is worth less to him than what he gives away. */
const goodsOf = ({ items }: Side, price = worth): number =>
  [...items.values()].reduce((sum, { item, count }) => sum + price(item.itemId) * count, 0);
const moneyOf = ({ money }: Side): number =>
  [...money].reduce((sum, [itemId, count]) => sum + worth(itemId) * count, 0);

/**
 * Somebody who plays by himself has heard of a change in his trade. He shows a piece of gear that would suit the other,
 * pays for what he is offered, gives change, and agrees to whatever isn't worth less than what he gives.
 */
export function haggle(walker: Walker, [own, other]: readonly [Side, Side], moves: Moves): void {
  walker.world.clock.after(THINKING, () => {
    const offered = goodsOf(other) + moneyOf(other);
    const hasNothing = own.items.size === 0 && other.items.size === 0;
    if (other.state > 0) {
      // Nobody is paid for nothing.
      if (hasNothing) return other.hero.inform(`${walker.name}：${NOTHING}`);
      const lack = Math.ceil(goodsOf(own, valued) + moneyOf(own) - offered);
      if (lack > 0) return other.hero.inform(`${walker.name}：这个价可不行，再添${lack}金币？`);
      moves.decide(walker, TradeState.LOCKED);
      moves.decide(walker, TradeState.CONFIRMED);
      return;
    }
    // Who brings goods wants to sell, who brings money or nothing wants to buy.
    const isSelling = other.items.size > 0 && other.money.size === 0;
    const [ware] = own.items.values();
    if (ware && isSelling) moves.offerItem(walker, ware.item.lid, 0);
    if (!ware && !isSelling) showWare(walker, other.hero, moves);
    const change = Math.min(SAVINGS, Math.max(0, Math.floor(offered - goodsOf(own, valued))));
    if (change !== (own.money.get(COINS) ?? 0)) moves.offerMoney(walker, COINS, change);
  });
}

/** How much better a piece is than what somebody wears in its place. */
function gainOf({ worn }: Hero, row: ItemRow): number {
  const slot = row[ItemColumn.slot];
  const places = [slot, SECOND_SLOTS[slot] ?? slot];
  const own = places.map((place) => itemRow(worn.get(place)?.itemId ?? 0)?.[ItemColumn.power] ?? 0);
  return row[ItemColumn.power] - Math.min(...own);
}

/** Something that would make the other stronger. */
function showWare(walker: Walker, buyer: Hero, moves: Moves): void {
  const wares = bestGearFor(buyer).filter((row) => gainOf(buyer, row) > 0);
  if (wares.length === 0) return buyer.inform(`${walker.name}：${NOTHING}`);
  const itemId = walker.world.pick(wares)[ItemColumn.id];
  const held = walker.bag.find(undefined, itemId) ?? newItem(itemId, 1);
  if (!walker.bag.items.has(held.lid.toString())) walker.bag.put(held);
  moves.offerItem(walker, held.lid, 1);
}

/** He has brought some money. */
export function fillPurse({ bag }: Walker): void {
  bag.add(COINS, Math.max(0, SAVINGS - bag.count(COINS)));
}
