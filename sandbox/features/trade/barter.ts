import { BagModel } from '#net/models/BagModel';
import { TradeModel, TradeState, TradeAnswer } from '#net/models/TradeModel';
import { Long } from '#platform/Long';
import { on } from '../../server/messages';
import { isBoundMoney } from '../../world/Bag';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { bare, salvage } from '../../world/insets';
import { type BagItem, worn } from '../../world/items';
import { Walker } from '../../world/Walker';
import { ignores } from '../people/friends';
import { considers } from '../people/manners';
import { fillPurse, haggle } from './haggling';
import { isInsured } from '../gear/insurance';

const PATIENCE = 30_000;
const WATCH = 1000;
const MOST_ITEMS = 10;
/** Cells between two who trade. */
const REACH = 20;

interface Goods {
  item: BagItem;
  count: number;
  /** The item as the partner was shown it. */
  shown: string;
}

/** Everything about an item but how many there are and where they lie. */
const natureOf = (item: BagItem): string => JSON.stringify({ ...worn(item, 0), count: 0, gridIndex: 0 });

/** What one of two heroes puts into a trade. It stays in his bag until both have confirmed. */
export interface Side {
  hero: Hero;
  state: number;
  items: Map<string, Goods>;
  money: Map<number, number>;
}
interface Trade {
  sides: [Side, Side];
  /** Ends the watch over whether both are still there. */
  stop: () => void;
}

const trades = new WeakMap<Hero, Trade>();
/** Whom a hero has asked, as long as that holds. */
const asked = new WeakMap<Hero, { whom: Hero; stopWaiting: () => void }>();

const newSide = (hero: Hero): Side => ({ hero, state: TradeState.OPEN, items: new Map(), money: new Map() });

/** The sides as a hero sees them: his own first. */
function sidesOf(hero: Hero): [own: Side, other: Side] | undefined {
  const [one, other] = trades.get(hero)?.sides ?? [];
  if (!one || !other) return undefined;
  return one.hero === hero ? [one, other] : [other, one];
}

const canMeet = (hero: Hero, other: Hero): boolean =>
  hero !== other &&
  !!hero.place &&
  hero.place === other.place &&
  hero.distance(other) <= REACH &&
  [hero, other].every(({ isAway, isDead }) => !isAway && !isDead);

/** Why two can't go on, as one of them reads it. */
function partingOf(one: Hero, other: Hero): string {
  if (other.isAway) return `${other.name}掉线了`;
  if (one.isDead) return '你倒下了';
  return other.isDead ? `${other.name}倒下了` : '你们离得太远了';
}

/** Tells both why there is no trade. */
function part(hero: Hero, partner: Hero): false {
  if (!hero.isAway) hero.warn(partingOf(hero, partner));
  if (!partner.isAway) partner.warn(partingOf(partner, hero));
  return false;
}

/** Nobody is asked by him any more. */
function forget(asker: Hero): void {
  asked.get(asker)?.stopWaiting();
  asked.delete(asker);
}

on(TradeModel, 1, (hero, { uid }) => {
  const whom = hero.world.find(uid);
  if (!whom || whom.place !== hero.place) return hero.warn('对方不在附近');
  if (!canMeet(hero, whom)) return hero.warn(partingOf(hero, whom));
  if (trades.has(hero) || trades.has(whom)) return hero.warn('正在交易中');
  if (ignores(whom, hero)) return;
  // Both want it.
  if (asked.get(whom)?.whom === hero) return answer(hero, whom, TradeAnswer.YES);
  const { clock } = hero.world;
  const endTime = hero.world.seconds(clock.now + PATIENCE);
  whom.send(TradeModel, 2, { uid: hero.lid, name: hero.name, endTime });
  hero.inform(`已邀请${whom.name}交易`);
  const runsOut = () => {
    asked.delete(hero);
    hero.inform(`${whom.name}没有回应你的交易邀请`);
  };
  forget(hero);
  asked.set(hero, { whom, stopWaiting: clock.after(PATIENCE, runsOut) });
  if (whom instanceof Walker) {
    considers(whom, hero, (agrees) => answer(whom, hero, agrees ? TradeAnswer.YES : TradeAnswer.NO));
  }
});

on(TradeModel, 3, (hero, { answer: said, uid }) => answer(hero, hero.world.find(uid), said));

function answer(hero: Hero, asker: Hero | undefined, said: number): void {
  const invitation = asker && asked.get(asker);
  if (!asker || invitation?.whom !== hero) return hero.warn('邀请已失效');
  forget(asker);
  if (said !== TradeAnswer.YES) return asker.warn(`${hero.name}拒绝了交易`);
  if (!canMeet(hero, asker) || trades.has(hero) || trades.has(asker)) return hero.warn('现在不能交易');
  const watch = () => {
    if (!canMeet(hero, asker)) end(hero, part(hero, asker));
  };
  const trade: Trade = {
    sides: [newSide(asker), newSide(hero)],
    stop: hero.world.clock.every(WATCH, watch),
  };
  for (const [one, other] of [
    [asker, hero],
    [hero, asker],
  ] as const) {
    forget(one);
    trades.set(one, trade);
    one.send(TradeModel, 7, { uid: other.lid, name: other.name });
  }
  if (!(hero instanceof Walker)) return;
  hero.isBusy = true;
  fillPurse(hero);
  haggle(hero, sidesOf(hero)!, bargaining);
}

// ---- offers

/** Tells both of a change. Whatever was locked before is open again: nobody confirms what he has not seen. */
function tellOffer(
  own: Side,
  other: Side,
  change: { item?: BagItem; coin?: [itemId: number, count: number] },
): void {
  const { item, coin } = change;
  const message = {
    uid: own.hero.lid,
    coinList: coin ? [{ itemId: coin[0], count: Long.fromNumber(coin[1]) }] : [],
    itemList: item ? [item] : [],
  };
  for (const { hero } of [own, other]) hero.send(BagModel, 30, message);
  for (const side of [own, other]) if (side.state !== TradeState.OPEN) setState(side, TradeState.OPEN);
  if (other.hero instanceof Walker) haggle(other.hero, [other, own], bargaining);
}

function setState(side: Side, state: number): void {
  side.state = state;
  for (const { hero } of trades.get(side.hero)?.sides ?? []) {
    hero.send(TradeModel, 5, { uid: side.hero.lid, state });
  }
}

/** Puts an item in; a count of 0 takes it back. */
function offerItem(hero: Hero, lid: Long, count: number): void {
  const [own, other] = sidesOf(hero) ?? [];
  const item = hero.bag.find(lid);
  if (!own || !other || !item || lid.isZero() || count < 0 || count > item.count) return;
  const uid = lid.toString();
  if (item.bind) return hero.warn('绑定物品不能交易');
  if (isInsured(hero, lid)) return hero.warn('投保中的装备不能交易');
  if (count > 0 && !own.items.has(uid) && own.items.size >= MOST_ITEMS) return hero.warn('交易物品已满');
  if (count > 0) own.items.set(uid, { item, count, shown: natureOf(item) });
  else own.items.delete(uid);
  tellOffer(own, other, { item: { ...bare(item), count } });
}
on(BagModel, 29, (hero, { lid, count }) => offerItem(hero, lid, count));

function offerMoney(hero: Hero, itemId: number, count: number): void {
  const [own, other] = sidesOf(hero) ?? [];
  if (!own || !other || count < 0) return;
  if (isBoundMoney(itemId) || (hero.bag.coins.get(itemId) ?? 0) < count) return hero.warn('货币不足');
  own.money.set(itemId, count);
  tellOffer(own, other, { coin: [itemId, count] });
}
on(TradeModel, 4, (hero, { itemId, count }) => offerMoney(hero, itemId, count));

// ---- the end

on(TradeModel, 6, (hero, { state }) => decide(hero, state));

function decide(hero: Hero, state: number): void {
  const [own, other] = sidesOf(hero) ?? [];
  if (!own || !other) return;
  if (state === TradeState.GONE) return end(hero);
  const isLocking = state === TradeState.LOCKED && own.state === TradeState.OPEN;
  const isConfirming =
    state === TradeState.CONFIRMED && own.state === TradeState.LOCKED && other.state >= TradeState.LOCKED;
  if (!isLocking && !isConfirming) return;
  setState(own, state);
  if (other.state === TradeState.CONFIRMED && isConfirming) conclude(own, other);
  else if (other.hero instanceof Walker) haggle(other.hero, [other, own], bargaining);
}

const bargaining = { offerItem, offerMoney, decide };

function end(hero: Hero, isDone = false): void {
  const trade = trades.get(hero);
  trade?.stop();
  for (const side of trade?.sides ?? []) {
    trades.delete(side.hero);
    if (side.hero instanceof Walker) side.hero.isBusy = false;
    side.hero.send(TradeModel, 8, Number(isDone));
  }
}
// Who comes back knows nothing of it any more.
when('entered', (hero) => end(hero));

const holds = ({ hero: { bag }, items, money }: Side): boolean =>
  [...items.values()].every(
    ({ item, count, shown }) =>
      bag.find(item.lid) === item && item.count >= count && natureOf(item) === shown,
  ) && [...money].every(([itemId, count]) => (bag.coins.get(itemId) ?? 0) >= count);

/** What he gives away whole makes room for what he gets; some of that lies on what he has. */
function hasRoom({ hero: { bag }, items }: Side, other: Side): boolean {
  const given = [...items.values()].flatMap(({ item, count }) => (count === item.count ? item : []));
  const lies = ({ item: { itemId }, count }: Goods): boolean =>
    bag.canStack(itemId, count) && !given.some((item) => item.itemId === itemId);
  const taken = [...other.items.values()].filter((goods) => !lies(goods));
  return bag.freeWithout(given) >= taken.length;
}

/** Both have confirmed. Where a bag is full their offers stay, so that he can make room. */
function conclude(one: Side, other: Side): void {
  const isSound = holds(one) && holds(other);
  const full = [one, other].find((side) => !hasRoom(side, side === one ? other : one));
  if (!isSound || !full) return end(one.hero, settle(one, other));
  for (const side of [one, other]) {
    side.hero.warn(`${side === full ? '你' : full.hero.name}的背包满了，腾出空位再锁定`);
    setState(side, TradeState.OPEN);
  }
}

/** Everything changes hands at once, or nothing does. */
function settle(one: Side, other: Side): boolean {
  if (!canMeet(one.hero, other.hero)) return part(one.hero, other.hero);
  if (!holds(one) || !holds(other)) {
    for (const { hero } of [one, other]) hero.warn('交易物品有变动');
    return false;
  }
  const taken = [one, other].map(({ hero: { bag }, items, money }) => {
    for (const [itemId, count] of money) bag.spend([itemId], count);
    return [...items.values()].map(({ item, count }) => bag.split(item, count));
  });
  // What is set into a piece isn't for sale.
  for (const item of taken[0]!) salvage(one.hero, item);
  for (const item of taken[1]!) salvage(other.hero, item);
  for (const [to, from, goods] of [
    [one, other, taken[1]!],
    [other, one, taken[0]!],
  ] as const) {
    for (const item of goods) to.hero.receive(item, 'people');
    for (const [itemId, count] of from.money) to.hero.gain(itemId, count);
  }
  return true;
}
