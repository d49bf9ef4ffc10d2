/*
 * Tests trade between heroes, the auction house, shops, recharges and several offers that run by
 * the day or week. Three connected players act through requests, while the tests reach into their
 * heroes to hand out goods and read the results. Time and chance are under control: the sandbox
 * starts with a fixed random value, and pass, skip and dawn move the clock. Because players and
 * heroes are listed in the same order, ann is the first of both, bob the second and cid the third.
 */
import { afterEach, beforeEach, expect, onTestFinished, test } from 'vitest';
import { ItemColumn } from '#config/rows/item';
import { SECOND_SLOTS } from '#logic/gear/slots';
import { BagModel } from '#net/models/BagModel';
import { BourseModel } from '#net/models/BourseModel';
import { EmailModel } from '#net/models/EmailModel';
import { GuajiModel } from '#net/models/GuajiModel';
import { GuajisystemModel } from '#net/models/GuajisystemModel';
import { MingyunzhilunModel } from '#net/models/MingyunzhilunModel';
import { HuntModel } from '#net/models/HuntModel';
import { InsureequipModel } from '#net/models/InsureequipModel';
import { MapModel } from '#net/models/MapModel';
import { PrivilegeModel } from '#net/models/PrivilegeModel';
import { PromptModel } from '#net/models/PromptModel';
import { RechargeModel } from '#net/models/RechargeModel';
import { StoreModel } from '#net/models/StoreModel';
import { TradeModel } from '#net/models/TradeModel';
import { TreasuremapModel } from '#net/models/TreasuremapModel';
import { XuanshangModel } from '#net/models/XuanshangModel';
import { YaoqianshuModel } from '#net/models/YaoqianshuModel';
import { Long } from '#platform/Long';
import { blankRequest } from '../../server/blank';
import type { Sandbox } from '../../startSandbox';
import { stillWorld, TestPlayer } from '../../TestPlayer';
import { obey } from '../../web/control';
import { artifacts } from '../../world/artifacts';
import { dawn } from '../../world/days';
import { bestGearFor } from '../../world/gear';
import { Guild } from '../../world/Guild';
import { happened } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { itemRow, newItem, spirits } from '../../world/items';
import { go } from '../../world/travel';
import { useItem } from '../../world/useItem';
import { Walker } from '../../world/Walker';
import { dress } from '../equipment';
import { giveLook } from '../growth/looks';
import { order, paid } from '../orders';
import { isMember } from './privileges';

const COINS = 1;
const BOUND_COINS = 499;
const MONEY = 2;
const BOUND_MONEY = 6;
const POTION = 101;
const SWORD = 11012;
const COLLAR = 5301;
const STONE = 60101;
const BOX = 306;
const INGOTS = 20;
const [OFFLINE_PLAY, IDLE_CARD] = [1203, 1204];
/** Five a week. */
const [WEEKLY_GOODS, WEEKLY_ITEM] = [32004, 5635];
/**
 * What a side sends with request 6 of a trade: it locks its offer, confirms it, or leaves.
 */
const [LOCK, CONFIRM, GONE] = [1, 2, 5];

let sandbox: Sandbox;
let players: TestPlayer[];
let heroes: Hero[];

beforeEach(async () => {
  // Chance yields 0.5 each time, so results that hang on it repeat from run to run.
  sandbox = await stillWorld(() => 0.5);
  players = [];
  for (const name of ['ann', 'bob', 'cid']) {
    const player = await TestPlayer.connect(sandbox);
    await player.enter(name);
    players.push(player);
  }
  // Taken after all three have entered; the tests rely on this order when they match heroes to
  // players.
  heroes = [...sandbox.world.heroes];
});
afterEach(() => sandbox.close());

/**
 * How many of an item each hero has, as [ann, bob, cid].
 */
const held = (itemId: number): number[] => heroes.map(({ bag }) => bag.count(itemId));

test('a trade swaps what both have seen, or nothing', async () => {
  const [ann, bob] = players as [TestPlayer, TestPlayer];
  const [first, second] = heroes as [Hero, Hero];
  // One asks, the other accepts, and the trade is open when its window has been sent.
  const begin = async () => {
    ann.send(TradeModel, 1, { uid: second.lid });
    await bob.next(TradeModel, 2);
    bob.send(TradeModel, 3, { answer: 1, uid: first.lid });
    await bob.next(TradeModel, 7);
  };
  /** Both lock, then both confirm. Says how the trade has ended. */
  const agree = async (meanwhile?: () => void) => {
    for (const state of [LOCK, CONFIRM]) {
      // Runs after both have locked and before either confirms: the moment at which goods can
      // still vanish from under an offer.
      if (state === CONFIRM) meanwhile?.();
      for (const player of [ann, bob]) {
        player.send(TradeModel, 6, { state });
        // Waiting for the answer keeps the steps in order, so that both locks have arrived before
        // the first confirmation.
        await player.all(TradeModel, 5);
      }
    }
    return ann.next(TradeModel, 8);
  };
  first.bag.add(POTION, 20);
  second.bag.add(SWORD, 1);
  second.bag.add(COINS, 100);
  const potions = first.bag.find(undefined, POTION)!;
  const sword = second.bag.find(undefined, SWORD)!;
  // His bag is full: the sword makes room.
  const { free } = second.bag;
  // Takes away just the empty cells, which leaves a bag with no room at all.
  second.bag.cells -= free;

  await begin();
  ann.send(BagModel, 29, { lid: potions.lid, itemId: POTION, count: 5 });
  await ann.next(BagModel, 30);
  bob.send(BagModel, 29, { lid: sword.lid, itemId: SWORD, count: 1 });
  for (const player of [bob, ann]) player.send(TradeModel, 6, { state: LOCK });
  // A changed offer must be looked at again.
  bob.send(TradeModel, 4, { itemId: COINS, count: 100 });
  await bob.all(TradeModel, 5);
  for (const player of [ann, bob]) player.send(TradeModel, 6, { state: CONFIRM });
  // The coins came after the locks and undid them, so these confirmations don't close the trade.
  expect(await ann.all(TradeModel, 8)).toEqual([]);
  // The trade is still open: locking and confirming again ends it with 1, a swap.
  expect(await agree()).toBe(1);
  // Ann gave 5 of 20 potions and got the sword and 100 coins. Bob's potions went into the cell
  // that his sword left.
  expect([held(POTION), held(SWORD), held(COINS)]).toEqual([
    [15, 5, 0],
    [1, 0, 0],
    [100, 0, 0],
  ]);
  // The very same object changes bags, so it keeps its lid and all that was done to it.
  expect(first.bag.find(sword.lid)).toBe(sword);

  // What is gone by then can't be had twice.
  second.bag.cells += free;
  await begin();
  ann.send(BagModel, 29, { lid: potions.lid, itemId: POTION, count: 15 });
  // She offers 15 but loses 10 before the confirmation. The trade ends with 0 and moves nothing:
  // she keeps her 5, and bob has the 5 of the first trade.
  expect(await agree(() => first.bag.take(POTION, 10))).toBe(0);
  expect(held(POTION)).toEqual([5, 5, 0]);

  // Who has no room makes some, and both go on.
  const { free: gap } = second.bag;
  // Bob's bag is full again, and this time he gives nothing that would free a cell.
  second.bag.cells -= gap;
  await begin();
  ann.send(BagModel, 29, { lid: sword.lid, itemId: SWORD, count: 1 });
  for (const state of [LOCK, CONFIRM])
    for (const player of [ann, bob]) {
      player.send(TradeModel, 6, { state });
      await player.all(TradeModel, 5);
    }
  // The sword hasn't moved and no end was sent: a lack of room holds the trade up without breaking
  // it off.
  expect([held(SWORD), await ann.all(TradeModel, 8)]).toEqual([[1, 0, 0], []]);
  second.bag.cells += gap;
  // No new trade is begun here; with room in the bag the same one goes through.
  expect(await agree()).toBe(1);
  expect(held(SWORD)).toEqual([0, 1, 0]);
  // The sword is put back by hand, since the last part needs it with ann.
  second.bag.remove(sword);
  first.bag.put(sword);

  // What joins what he has needs no room.
  const { free: spare } = second.bag;
  second.bag.cells -= spare;
  await begin();
  ann.send(BagModel, 29, { lid: potions.lid, itemId: POTION, count: 5 });
  expect(await agree()).toBe(1);
  // Five potions join bob's five on one stack, so a bag without a free cell takes them.
  expect(held(POTION)).toEqual([0, 10, 0]);
  second.bag.cells += spare;

  // The stone in a piece isn't sold with it, and the buyer sees it so.
  sword.tiTanGemId = STONE;
  await begin();
  ann.send(BagModel, 29, { lid: sword.lid, itemId: SWORD, count: 1 });
  // The offer already shows the piece without its stone, although the stone is still in it until
  // the trade is done.
  expect((await bob.all(BagModel, 30)).at(-1)?.itemList[0]).toMatchObject({ itemId: SWORD, tiTanGemId: 0 });
  expect(await agree()).toBe(1);
  // The stone drops into the seller's bag, the sword goes over without it.
  expect([held(SWORD), held(STONE), sword.tiTanGemId]).toEqual([[0, 1, 0], [1, 0, 0], 0]);
});

test('people who play by themselves pay a fair price', async () => {
  const [ann] = players as [TestPlayer];
  const { world } = sandbox;
  const walker = new Walker(world, 10);
  const hero = heroes[0]!;
  // Placed where the hero stands, so that distance can't keep the two from trading.
  walker.place!.move(walker, hero.x, hero.y);
  hero.bag.add(POTION, 20);
  ann.send(TradeModel, 1, { uid: walker.lid });
  // A walker acts as time goes by, so the test lets some pass before each step that needs an
  // answer.
  await ann.pass(5000);
  const potions = hero.bag.find(undefined, POTION)!;
  ann.send(BagModel, 29, { lid: potions.lid, itemId: POTION, count: 20 });
  for (const state of [LOCK, CONFIRM]) {
    await ann.pass(2000);
    ann.send(TradeModel, 6, { state });
  }
  expect(await ann.all(TradeModel, 8)).toEqual([1]);
  expect([hero.bag.count(POTION), walker.bag.count(POTION)]).toEqual([0, 20]);
  // The exact price is left open; it must come to more than 50 coins for the 20 potions.
  expect(hero.bag.count(COINS)).toBeGreaterThan(50);
});

test('people who play by themselves show gear that would help the buyer', async () => {
  const [ann] = players as [TestPlayer];
  const hero = heroes[0]!;
  for (const row of bestGearFor(hero)) {
    const slot = row[ItemColumn.slot];
    // Slots that come in pairs are filled on both sides. With one side empty, a walker would still
    // have something to offer.
    for (const place of [slot, SECOND_SLOTS[slot] ?? slot])
      hero.worn.set(place, newItem(row[ItemColumn.id], 1));
  }
  const shown = async (): Promise<number> => {
    const walker = new Walker(sandbox.world, 10);
    walker.place!.move(walker, hero.x, hero.y);
    ann.send(TradeModel, 1, { uid: walker.lid });
    await ann.pass(5000);
    const items = (await ann.all(BagModel, 30)).at(-1)?.itemList ?? [];
    // Ends this trade, so that the next call can begin one with another walker.
    ann.send(TradeModel, 6, { state: GONE });
    await ann.pass(1000);
    // No item gives slot 0, which stands for an empty offer here.
    return itemRow(items[0]?.itemId ?? 0)?.[ItemColumn.slot] ?? 0;
  };
  // He wears the best in each slot, so nothing is shown. With slot 1 bare, a piece for that slot
  // appears.
  expect(await shown()).toBe(0);
  hero.worn.delete(1);
  expect(await shown()).toBe(1);
});

test('an auction has one winner, and everybody else his money back', async () => {
  const [ann, bob, cid] = players as [TestPlayer, TestPlayer, TestPlayer];
  heroes[0]!.bag.add(SWORD, 2);
  [100, 50, 100].forEach((money, i) => heroes[i]!.bag.add(MONEY, money));
  heroes[1]!.bag.add(BOUND_MONEY, 500);
  const sell = async () => {
    const { lid } = heroes[0]!.bag.find(undefined, SWORD)!;
    // Bids begin at 10, and 90 buys the goods outright.
    const prices = { joinType: 2, costItemId: MONEY, price: 10, banPrice: 90 };
    ann.send(BourseModel, 14, { lid, count: 1, ...prices });
    return (await ann.next(BourseModel, 15)).productId;
  };
  const money = () => heroes.map(({ bag }) => bag.coins.get(MONEY));

  let productId = await sell();
  ann.send(BourseModel, 12, { productId, price: 20 });
  bob.send(BourseModel, 12, { productId, price: 20 });
  await bob.all(BourseModel, 3);
  // Neither the seller's own bid nor one that comes right after the listing takes any money. Half
  // a minute later bob's bid counts.
  expect(money()).toEqual([100, 50, 100]);
  await bob.pass(31_000);
  bob.send(BourseModel, 12, { productId, price: 20 });
  await bob.all(BourseModel, 3);
  // The money that is bound to bob buys nothing here.
  bob.send(BourseModel, 12, { productId, price: 60 });
  await bob.all(BourseModel, 3);
  // Bob's first bid holds 20 of his 50. Even with those back he couldn't pay 60, and his 500 bound
  // ones don't help, so the first bid stands.
  expect(money()).toEqual([100, 30, 100]);
  cid.send(BourseModel, 12, { productId, price: 89 });
  cid.send(BourseModel, 12, { productId, price: 40 });
  await cid.all(BourseModel, 3);
  // Cid's 89 is held and bob gets his 20 back at once. The bid of 40 is below the highest and
  // takes nothing.
  expect(money()).toEqual([100, 50, 11]);
  // With a bid on the goods, the seller's request 16 doesn't stop the sale: the next check finds
  // it sold.
  ann.send(BourseModel, 16, { productId });
  await ann.pass(3_600_000);
  // Within the hour the auction ends. Ann has 100 + 89 and one of her two swords, cid has the
  // other.
  expect([money(), held(SWORD)]).toEqual([
    [189, 50, 11],
    [1, 0, 1],
  ]);

  heroes[1]!.bag.add(MONEY, 50);
  productId = await sell();
  bob.send(BourseModel, 13, { productId, count: 1 });
  cid.send(BourseModel, 13, { ...blankRequest(BourseModel, 13), productId });
  await bob.all(BourseModel, 3);
  await cid.all(BourseModel, 3);
  // Bob pays 90 of his 100 and has the sword without waiting. Cid's request comes second and costs
  // him nothing; his one sword is from the auction.
  expect([money(), held(SWORD)]).toEqual([
    [279, 10, 11],
    [0, 1, 1],
  ]);
});

test('a full bag takes what fits on its stacks; what else somebody has won waits for him, and its seller is paid', async () => {
  const [ann, bob] = players as [TestPlayer, TestPlayer];
  const [seller, winner] = heroes as [Hero, Hero];
  const sell = async (itemId: number): Promise<Long> => {
    seller.bag.add(itemId, 1);
    const { lid } = seller.bag.find(undefined, itemId)!;
    ann.send(BourseModel, 14, { lid, count: 1, joinType: 2, costItemId: MONEY, price: 10, banPrice: 90 });
    return (await ann.next(BourseModel, 15)).productId;
  };
  winner.bag.add(MONEY, 200);
  winner.bag.add(BOX, 1);
  // Swords fill the cells one by one, so the bag is full, yet the stack with the box can still
  // grow.
  while (winner.bag.free > 0) winner.bag.put(newItem(SWORD, 1));
  const swords = winner.bag.count(SWORD);
  const [box, sword] = [await sell(BOX), await sell(SWORD)];
  await bob.pass(31_000);
  for (const productId of [box, sword]) bob.send(BourseModel, 12, { productId, price: 20 });
  await bob.all(BourseModel, 3);
  await ann.pass(3_600_000);
  // Both lots went for 20, which makes 40 for the seller. The second box joined the first, while
  // the sword found no cell and isn't counted yet.
  expect([seller.bag.coins.get(MONEY), winner.bag.count(BOX), winner.bag.count(SWORD)]).toEqual([
    40,
    2,
    swords,
  ]);
  winner.bag.remove(winner.bag.find(undefined, SWORD)!);
  await ann.pass(2000);
  // One sword was taken out and the one that was won moves in, so the count is back where it was.
  // The seller isn't paid a second time.
  expect([seller.bag.coins.get(MONEY), winner.bag.count(SWORD)]).toEqual([40, swords]);
});

test('who was away reads in his mail what each of his goods has brought', async () => {
  const [ann, bob] = players as [TestPlayer, TestPlayer];
  const [seller, buyer] = heroes as [Hero, Hero];
  seller.bag.add(SWORD, 4);
  buyer.bag.add(MONEY, 400);
  const lots: Long[] = [];
  // Four different prices, so that each sale can be told from the others by its letter.
  for (const price of [61, 62, 63, 64]) {
    const { lid } = seller.bag.find(undefined, SWORD)!;
    ann.send(BourseModel, 14, { lid, count: 1, joinType: 2, costItemId: MONEY, price: 10, banPrice: price });
    lots.push((await ann.next(BourseModel, 15)).productId);
  }
  await ann.leave();
  // Sold after the seller has left; the prices are such that each buys a lot outright.
  for (const productId of lots) bob.send(BourseModel, 13, { productId, count: 1 });
  await bob.all(BourseModel, 3);
  const again = await TestPlayer.connect(sandbox);
  await again.enter('ann');
  again.send(EmailModel, 1, {});
  const letters = (await again.next(EmailModel, 2)).emails.map((mail) => mail?.content ?? '');
  // Each price must stand in exactly one letter: none is missing, and no sale is told twice.
  expect(
    [61, 62, 63, 64].map((price) => letters.filter((text) => text.includes(`卖了${price}`)).length),
  ).toEqual([1, 1, 1, 1]);
  // 61 + 62 + 63 + 64, paid to the hero although nobody was there to play him.
  expect(seller.bag.coins.get(MONEY)).toBe(250);
});

test('money that is bound to a buyer is bound to the seller, too', async () => {
  const [ann, bob] = players as [TestPlayer, TestPlayer];
  const [seller, buyer] = heroes as [Hero, Hero];
  // Both are in one guild and the goods are listed for it, with joinType 1. Here bound money
  // counts, unlike in the open auction above.
  new Guild('听雨楼', seller).take(buyer);
  seller.bag.add(SWORD, 1);
  buyer.bag.add(BOUND_MONEY, 60);
  buyer.bag.add(MONEY, 60);
  const { lid } = seller.bag.find(undefined, SWORD)!;
  ann.send(BourseModel, 14, { lid, count: 1, joinType: 1, costItemId: MONEY, price: 10, banPrice: 90 });
  const { productId } = await ann.next(BourseModel, 15);
  bob.send(BourseModel, 13, { productId, count: 1 });
  await bob.all(BourseModel, 3);
  // The buyer pays 90 with his 60 bound ones first and 30 free ones after. The seller receives the
  // same mixture.
  expect([MONEY, BOUND_MONEY].map((purse) => seller.bag.coins.get(purse))).toEqual([30, 60]);
});

test('members are called to what their guild has on sale until they have looked', async () => {
  const [ann, bob] = players as [TestPlayer, TestPlayer];
  const [leader, member] = heroes as [Hero, Hero];
  new Guild('听雨楼', leader).take(member);
  leader.bag.add(SWORD, 1);
  const { lid } = leader.bag.find(undefined, SWORD)!;
  const prices = { joinType: 1, costItemId: MONEY, price: 10, banPrice: 90 };
  ann.send(BourseModel, 14, { lid, count: 1, ...prices });
  await ann.next(BourseModel, 15);
  bob.send(BourseModel, 25, {});
  bob.send(BourseModel, 1, { type: 2, category: 0, subType: 0 });
  // Bob is called when the goods are listed and again when he asks; after he has looked at the
  // list, the 2 ends the call. Ann, who sells them, isn't called.
  expect(await bob.all(BourseModel, 20)).toEqual([1, 1, 2]);
  expect(await ann.all(BourseModel, 20)).toEqual([]);
  // It stays theirs when its seller has gone.
  leader.guild!.leave(leader);
  bob.forget();
  bob.send(BourseModel, 1, { type: 2, category: 0, subType: 0 });
  const { productList } = await bob.next(BourseModel, 2);
  expect(productList.filter((product) => product?.joinType === 1)).toHaveLength(1);
});

test('pet gear is sold as it is, with what it has learned', async () => {
  const [ann, bob] = players as [TestPlayer, TestPlayer];
  const [{ bag }, buyer] = heroes as [Hero, Hero];
  bag.add(COLLAR, 1);
  buyer.bag.add(MONEY, 90);
  // Pet gear lies among the specials of a bag and goes by its uniqueId, not among the stacks.
  const [collar] = bag.specials.values();
  collar!.data = [{ key: 1, value: 3 }];
  ann.send(BourseModel, 14, {
    lid: collar!.uniqueId,
    count: 1,
    joinType: 2,
    costItemId: MONEY,
    price: 10,
    banPrice: 90,
  });
  const { productId } = await ann.next(BourseModel, 15);
  // While it is on sale nobody holds it, the seller included.
  expect(held(COLLAR)).toEqual([0, 0, 0]);
  bob.send(BourseModel, 13, { productId, count: 1 });
  await bob.all(BourseModel, 3);
  // The buyer's piece equals the one that was sold, with the data that was set on it above.
  expect([held(COLLAR), [...buyer.bag.specials.values()]]).toEqual([[0, 1, 0], [collar]]);
});

test('insured gear stays with its hero until he gives the insurance up', async () => {
  const [ann] = players as [TestPlayer];
  const [{ bag }] = heroes as [Hero];
  const BLADE = 11014;
  bag.add(BLADE, 1);
  bag.add(BOUND_COINS, 9000);
  const { lid } = bag.find(undefined, BLADE)!;
  ann.send(InsureequipModel, 1, { lid });
  await ann.all(InsureequipModel, 4);
  bag.add(COINS, 5000);
  const throwAway = () => ann.send(MapModel, 46, { lid, count: 1 });
  ann.send(InsureequipModel, 1, { lid });
  // Four ways to part with the blade are tried while it is insured: to throw it away, two requests
  // of the bag, and a sale. Each has to leave it where it is.
  throwAway();
  ann.send(BagModel, 7, { lids: [lid] });
  ann.send(BagModel, 63, { lids: [lid] });
  ann.send(BourseModel, 14, { lid, count: 1, joinType: 2, costItemId: MONEY, price: 10, banPrice: 90 });
  await ann.all(InsureequipModel, 4);
  // 9000 and 5000 coins went in and 9000 are counted, so the insurance took 5000, once, and the
  // blade is still there.
  expect([bag.count(BLADE), bag.count(COINS)]).toEqual([1, 9000]);
  ann.send(InsureequipModel, 3, { lid });
  throwAway();
  await ann.all(InsureequipModel, 4);
  // Giving the insurance up brings the count from 9000 to 11,000, and now the blade can be thrown
  // away.
  expect([bag.count(BLADE), bag.count(COINS)]).toEqual([0, 11_000]);
});

test('a warehouse joins what is alike, and gives gear back with what lives in it', async () => {
  const [ann] = players as [TestPlayer];
  const [{ bag }] = heroes as [Hero];
  const move = (request: 24 | 25, lid: Long) =>
    ann.send(BagModel, request, { ...blankRequest(BagModel, request), lid, page: 1 });
  const store = (itemId: number, count: number): Long => {
    // A count of 0 adds nothing: the sword lies in the bag already, with a spirit tied to this
    // very object.
    bag.add(itemId, count);
    const { lid } = bag.find(undefined, itemId)!;
    move(24, lid);
    return lid;
  };
  bag.add(SWORD, 1);
  spirits.set(bag.find(undefined, SWORD)!, 60211);
  const gear = store(SWORD, 0);
  const potions = store(POTION, 5);
  await ann.all(BagModel, 22);
  store(POTION, 3);
  const pages = (await ann.all(BagModel, 22)).at(-1);
  // The 3 potions have joined the 5 in the warehouse, so there are two entries and not three.
  expect(pages?.[0]?.itemList.map((item) => item?.count)).toEqual([1, 8]);
  bag.add(POTION, 2);
  // The lid of the first potions still names the stack that the later ones joined.
  for (const lid of [gear, potions]) move(25, lid);
  await ann.all(BagModel, 22);
  // The 8 that come back join the 2 in the bag. The sword must be the same object, or its spirit
  // would no longer be found.
  expect([bag.find(undefined, POTION)!.count, spirits.get(bag.find(undefined, SWORD)!)]).toEqual([10, 60211]);
});

test('who falls in a dangerous place may lose gear out of his bag there, but none that is insured, nor what is set into it', async () => {
  const [ann] = players as [TestPlayer];
  const [hero] = heroes as [Hero];
  const BLADE = 11014;
  hero.bag.add(BLADE, 2);
  hero.bag.add(COINS, 5000);
  ann.send(InsureequipModel, 1, { lid: hero.bag.find(undefined, BLADE)!.lid });
  await ann.next(InsureequipModel, 4);
  // Both blades get a gem, so it doesn't matter which of them is lost.
  for (const piece of hero.bag.items.values()) if (piece.itemId === BLADE) piece.gemId = BOX;
  // The hero falls three times, first on map 1001, then twice on 1003.
  const left = [1001, 1003, 1003].map((mapId) => {
    go(hero, mapId, 60, 60);
    hero.arrive();
    happened('died', hero, hero);
    return hero.bag.count(BLADE);
  });
  // The first map takes nothing. The second takes the blade without insurance, and after that just
  // the insured one is left, which stays. The gem of the lost blade is back in the bag.
  expect([left, hero.bag.count(BOX)]).toEqual([[2, 1, 1], 1]);
});

test('a weekly limit holds until the next week', async () => {
  const [ann] = players as [TestPlayer];
  const [{ bag }] = heroes as [Hero];
  bag.add(INGOTS, 9999);
  const bought: number[] = [];
  // Twice in the same week, then once seven days later.
  for (const days of [0, 0, 7]) {
    sandbox.world.skip(days);
    ann.send(StoreModel, 1, { storeId: WEEKLY_GOODS, count: 5, coupon: Long.Zero });
    await ann.pass(0);
    bought.push(bag.count(WEEKLY_ITEM));
  }
  // Five purchases bring 50 items. The second order is refused whole, and the new week allows
  // another five.
  expect(bought).toEqual([50, 50, 100]);
});

test('nobody pays for more books than a skill takes, and one too many stays in the bag', async () => {
  const [BOOK, GOODS, SKILL] = [211031, 307, 11031];
  const [ann] = players as [TestPlayer];
  const [hero] = heroes as [Hero];
  hero.bag.add(COINS, 10_000);
  // At level 1 the skill has room for two more books.
  hero.skills.set(SKILL, 1);
  const buy = async (count: number): Promise<number> => {
    ann.send(StoreModel, 1, { storeId: GOODS, count, coupon: Long.Zero });
    await ann.all(StoreModel, 4);
    return hero.bag.count(BOOK);
  };
  // Three are one too many, and the order is refused rather than cut down. Two are sold for 600
  // coins, and the two in the bag then count against a third.
  expect([await buy(3), await buy(2), await buy(1), hero.bag.count(COINS)]).toEqual([0, 2, 2, 9400]);
  // At level 3 the skill takes no more, so using a book must not consume it.
  hero.skills.set(SKILL, 3);
  useItem(hero, hero.bag.find(undefined, BOOK)!, 1, 0);
  expect(hero.bag.count(BOOK)).toBe(2);
});

test('what a hero can have only once is sold to him once', async () => {
  const [ann] = players as [TestPlayer];
  const [hero] = heroes as [Hero];
  hero.bag.add(MONEY, 1000);
  hero.bag.add(COINS, 100_000);
  const buy = async (storeId: number, itemId: number, count = 1): Promise<number> => {
    ann.send(StoreModel, 1, { storeId, count, coupon: Long.Zero });
    await ann.all(StoreModel, 4);
    return hero.bag.count(itemId);
  };
  const [BELL, SKILL, CLOTHES] = [2141, 21101, 7101];
  // Two at once are refused, one is sold, and with that one in the bag another is refused.
  expect([await buy(1101, BELL, 2), await buy(1101, BELL), await buy(1101, BELL)]).toEqual([0, 1, 1]);
  hero.bag.take(BELL, 1);
  artifacts(hero).level = 1;
  // The bell is out of the bag, but the artifact has a level: what he has made of an item counts
  // as having it.
  expect(await buy(1101, BELL)).toBe(0);
  expect(await buy(600201, SKILL)).toBe(1);
  const piece = hero.bag.find(undefined, SKILL)!;
  // Worn gear is no longer in the bag, yet it has to be found as well.
  dress(hero, itemRow(SKILL)![ItemColumn.slot], piece);
  expect(await buy(600201, SKILL)).toBe(0);
  // He is given the look itself, without the clothes, and the clothes are refused all the same.
  giveLook(hero, 5101);
  expect(await buy(8017, CLOTHES)).toBe(0);
});

test('a pack costs less for each one of its page that is sold out', async () => {
  const [ann] = players as [TestPlayer];
  const [{ bag }] = heroes as [Hero];
  bag.add(MONEY, 1000);
  // Four of pack 9001 are refused. Three cost 60 and sell it out, so pack 9002 comes at the lower
  // price of 145.
  for (const [storeId, count, left] of [
    [9001, 4, 1000],
    [9001, 3, 940],
    [9002, 1, 795],
  ] as const) {
    ann.send(StoreModel, 1, { storeId, count, coupon: Long.Zero });
    await ann.all(StoreModel, 4);
    expect(bag.count(MONEY)).toBe(left);
  }
});

test('who buys out the shelf of a mystery shop gets another for nothing', async () => {
  const [ann] = players as [TestPlayer];
  const [{ bag }] = heroes as [Hero];
  // Goods of the shelf may ask for different coins, so there is plenty of three kinds.
  for (const coin of [1, MONEY, 20]) bag.add(coin, 9999);
  ann.send(StoreModel, 2, { storeClassId: 4 });
  const { state, storeInfo } = await ann.next(StoreModel, 3);
  expect([state, storeInfo.length]).toEqual([0, 8]);
  for (const goods of storeInfo) {
    ann.send(StoreModel, 1, { storeId: goods!.storeId, count: 1, coupon: Long.Zero });
  }
  // This message comes without being asked for, after the last of the eight is bought; state 1
  // says that a new shelf is free.
  expect((await ann.next(StoreModel, 3)).state).toBe(1);
  ann.send(StoreModel, 7, { paid: 0, storeClassId: 4 });
  // Not one of the goods is marked as bought, so the shelf was really filled anew.
  expect((await ann.next(StoreModel, 3)).storeInfo.every((goods) => !goods!.buyState)).toBe(true);
});

test('a used recharge card counts as the recharge that it names', async () => {
  const [ann] = players as [TestPlayer];
  const [hero] = heroes as [Hero];
  const [RECHARGE_CARD, YUAN, CHARMS] = [890, 30, 300];
  hero.gain(RECHARGE_CARD, 1);
  // Noted after the card was gained and before it is used, so that the differences show what the
  // card alone has brought.
  const [money, yuan] = [hero.bag.count(MONEY), paid(hero).yuan];
  ann.send(BagModel, 4, { ...blankRequest(BagModel, 4), itemId: RECHARGE_CARD, count: 1 });
  await ann.next(RechargeModel, 7);
  expect(paid(hero).yuan - yuan).toBe(YUAN);
  // A lower bound, since a recharge may bring more than its plain amount.
  expect(hero.bag.count(MONEY) - money).toBeGreaterThanOrEqual(CHARMS);
  expect(hero.bag.count(RECHARGE_CARD)).toBe(0);
});

test('a recharge card stays in the bag when its product is refused', async () => {
  const [ann] = players as [TestPlayer];
  const [hero] = heroes as [Hero];
  const [CARD, FIVE_A_DAY] = [890, 316];
  const card = itemRow(CARD)!;
  // Writes into the row of the item table, which isn't this test's own.
  const names = (product: string) => Object.assign(card, { [ItemColumn.useParam]: product });
  const own = card[ItemColumn.useParam];
  // Registered before the row is changed, so the old value comes back even if an expectation
  // fails.
  onTestFinished(() => void names(own));
  names(`0#0#${FIVE_A_DAY}`);
  // The product can be bought five times a day, and these orders use that up.
  for (let i = 0; i < 5; i++) order(hero, FIVE_A_DAY);
  hero.gain(CARD, 1);
  // Drops the messages of those orders, so that the prompt awaited below is the answer to the
  // card.
  ann.forget();
  ann.send(BagModel, 4, { ...blankRequest(BagModel, 4), itemId: CARD, count: 1 });
  await ann.next(PromptModel, 2);
  expect(hero.bag.count(CARD)).toBe(1);
});

test('vouchers stay in the bag when what they should pay is sold out', async () => {
  const [ann] = players as [TestPlayer];
  const [hero] = heroes as [Hero];
  const [VOUCHER, FIVE_A_DAY] = [888, 316];
  hero.gain(VOUCHER, 50);
  ann.send(RechargeModel, 104, { rechargeId: FIVE_A_DAY });
  await ann.next(RechargeModel, 7);
  // The price in vouchers isn't fixed here; the number left is what the refused purchase must not
  // change.
  const left = hero.bag.count(VOUCHER);
  // They pay, but are no recharge.
  expect([left < 50, paid(hero).yuan]).toEqual([true, 0]);
  // Starts at 1, because the purchase with vouchers was the first of the five.
  for (let i = 1; i < 5; i++) order(hero, FIVE_A_DAY);
  ann.forget();
  ann.send(RechargeModel, 104, { rechargeId: FIVE_A_DAY });
  await ann.next(PromptModel, 2);
  expect(hero.bag.count(VOUCHER)).toBe(left);
});

test('a second treasure map stays in the bag until the first treasure is dug out', async () => {
  const [ann] = players as [TestPlayer];
  const [hero] = heroes as [Hero];
  const MAP = 248;
  const use = () => ann.send(BagModel, 4, { ...blankRequest(BagModel, 4), itemId: MAP, count: 1 });
  hero.bag.add(MAP, 2);
  use();
  const spot = await ann.next(TreasuremapModel, 2);
  use();
  // The second map answers with the same spot as the first and isn't used up: one of two is left.
  expect([await ann.next(TreasuremapModel, 2), hero.bag.count(MAP)]).toEqual([spot, 1]);
});

test('points and spoils of those who are away come by the clock', async () => {
  const [ann] = players as [TestPlayer];
  const [hero] = heroes as [Hero];
  happened('paid', hero, OFFLINE_PLAY);
  await ann.next(GuajisystemModel, 2);
  // He counts as away from here on, and the clock is moved by an hour before he comes back.
  happened('lost', hero);
  sandbox.world.skip(1 / 24);
  happened('entered', hero);
  // 150 minutes were there before and 60 have come by being away, and the spoils are reckoned from
  // all 210.
  expect(await ann.next(GuajisystemModel, 2)).toMatchObject({
    offLineTime: 150 + 60,
    rewardList: expect.arrayContaining([{ itemId: 3, count: 210 * 3 * hero.level }]) as unknown,
  });
  ann.send(GuajiModel, 1, {});
  // Ten for every second minute; who is there gets twice as many.
  expect(await ann.next(GuajiModel, 3)).toMatchObject({ activePoint: 50 + 300 });
  // What a card has brought stays when it ends.
  happened('paid', hero, IDLE_CARD);
  await ann.next(GuajiModel, 3);
  happened('lost', hero);
  sandbox.world.skip(31);
  happened('entered', hero);
  ann.send(GuajiModel, 1, {});
  // A month at the rate above would come to far more, so 1200 is where the points stop.
  expect(await ann.next(GuajiModel, 3)).toMatchObject({ activePoint: 1200 });
});

test('a round of the roulette outlasts the day, and ends with what is sure in it', async () => {
  const [ann] = players as [TestPlayer];
  const [hero] = heroes as [Hero];
  const [ROULETTE, HUNDRED_YUAN] = [20005, 3];
  const spinAll = async (times: number) => {
    for (let i = 0; i < times; i++) ann.send(MingyunzhilunModel, 2, { activityId: ROULETTE, spins: 10 });
    return (await ann.all(MingyunzhilunModel, 1)).at(-1);
  };
  const sleep = async () => {
    sandbox.world.skip(1);
    dawn(hero);
    await ann.pass(300);
  };
  for (let i = 0; i < 12; i++) order(hero, HUNDRED_YUAN);
  // Twelve orders have filled the round to its 100 spins, and four requests of ten use 40.
  expect(await spinAll(4)).toMatchObject({ totalCount: 100, usedCount: 40 });
  await sleep();
  // Seven requests ask for 70, but 60 are left: the count stops at 100 instead of running over.
  // The day in between hasn't reset it.
  expect(await spinAll(7)).toMatchObject({ totalCount: 100, usedCount: 100, rewardList: [] });
  await sleep();
  // After a full round the next day starts a new one, with 17 spins and none used.
  expect(await spinAll(0)).toMatchObject({ totalCount: 17, usedCount: 0 });
  const mails = await ann.all(EmailModel, 4);
  // The sure reward wasn't claimed while the round ran, so it comes by mail.
  expect(mails.find(({ title }) => title === '命运之轮奖励补发')?.items).toContain('14041#1');
});

test('daily hunts begin anew each day, and what they earned comes by mail', async () => {
  const [ann] = players as [TestPlayer];
  const [hero] = heroes as [Hero];
  const [ARTS, TICKETS, PURSE] = [280021, 2101, 302];
  hero.gain(TICKETS, 10);
  ann.send(HuntModel, 11, { activityId: ARTS, count: 10 });
  await ann.next(HuntModel, 12);
  // Leaves just the messages that the new day brings.
  ann.forget();
  sandbox.world.skip(1);
  dawn(hero);
  // Both counters are back at 0 after the ten hunts of the day before.
  expect((await ann.all(HuntModel, 32)).at(-1)!.specialPersonList.map((one) => one!.count)).toEqual([0, 0]);
  ann.send(EmailModel, 1, {});
  const mail = (await ann.next(EmailModel, 2)).emails.find((one) => one?.title.includes('每日寻宝'));
  // The purse that those hunts had earned, but nobody had claimed, is named in the letter.
  expect(JSON.stringify(mail)).toContain(`${PURSE}`);
});

test('what lies in the ground of a map is dug up once a round, before the eyes of all who are there', async () => {
  const [ann, bob] = players as [TestPlayer, TestPlayer];
  const [hero] = heroes as [Hero];
  const [ON_MAP, TICKETS, ROUND, TREASURES] = [21012, 2101, 60, 6];
  hero.gain(TICKETS, ROUND);
  let found = 0;
  for (let hunts = 0; hunts < ROUND; hunts += 10) {
    ann.send(HuntModel, 11, { activityId: ON_MAP, count: 10 });
    found += (await ann.next(HuntModel, 12)).item.length;
  }
  // Each hunt finds one thing, and the six treasures of the round come on top: 66 for 60 hunts.
  expect(found).toBe(ROUND + TREASURES);
  const seen = await bob.all(HuntModel, 31);
  // Bob, who only stands there, hears of each batch of ten, six in all, with ann as the finder.
  expect(seen.map(({ roleId }) => roleId.equals(hero.lid))).toEqual(Array(ROUND / 10).fill(true));
});

test('the royal privilege can be tried for half an hour a charm, and bought all the same', async () => {
  const [ann] = players as [TestPlayer];
  const [hero] = heroes as [Hero];
  const [CHARM, TOKEN, ROYAL] = [303, 2132, 3];
  const owned = async () => (await ann.all(PrivilegeModel, 2)).at(-1)!.beanList.map((card) => card!.cid);
  hero.gain(CHARM, 2);
  const use = () => ann.send(BagModel, 4, { ...blankRequest(BagModel, 4), itemId: CHARM, count: 1 });
  use();
  expect([await owned(), isMember(hero)]).toEqual([[ROYAL], true]);
  // Another one adds its time.
  use();
  // 45 minutes: more than one charm grants, but less than two.
  sandbox.world.skip(1 / 32);
  ann.send(PrivilegeModel, 1, {});
  expect(await owned()).toEqual([ROYAL]);
  // What it grants begins with a level.
  ann.forget();
  hero.rise();
  expect(await owned()).toEqual([ROYAL]);
  // With this hour 105 minutes have gone by, and the trial of 60 is over.
  sandbox.world.skip(1 / 24);
  ann.send(PrivilegeModel, 1, {});
  // The card is gone from the list, yet isMember still holds: it doesn't follow the end of a
  // trial.
  expect([await owned(), isMember(hero)]).toEqual([[], true]);
  hero.level = 15;
  hero.gain(TOKEN, 3);
  ann.send(PrivilegeModel, 3, { cid: ROYAL });
  // A trial that has ended doesn't stand in the way of the purchase.
  expect(await owned()).toEqual([ROYAL]);
});

test('the second privilege opens all pages of the bag, which keys leave alone then', async () => {
  const [ann] = players as [TestPlayer];
  const [hero] = heroes as [Hero];
  const [TOKEN, KEY, KNIGHTLY] = [2132, 20009067, 2];
  hero.level = 15;
  hero.gain(TOKEN, 2);
  ann.send(PrivilegeModel, 3, { cid: KNIGHTLY });
  await ann.all(PrivilegeModel, 2);
  // The bag gets all its 197 cells through the privilege, without a key.
  expect((await ann.all(BagModel, 2)).at(-1)!.maxGridCount).toBe(197);
  hero.gain(KEY, 1);
  ann.send(BagModel, 4, { ...blankRequest(BagModel, 4), itemId: KEY, count: 1 });
  await ann.all(BagModel, 2);
  // No cell is left to open, so the key has no effect and isn't used up.
  expect([hero.bag.cells, hero.bag.count(KEY)]).toEqual([197, 1]);
});

test('the money tree bears anew each week, and what hung there comes by mail, with that of a card that has ended', async () => {
  const [ann, bob] = players as [TestPlayer, TestPlayer];
  const [hero, stranger] = heroes as [Hero, Hero];
  const [CARD, PURSE] = [1201, 302];
  const ripe = async () => {
    const { reward1, reward2 } = (await ann.all(YaoqianshuModel, 2)).at(-1)!;
    // Nothing has been taken from the tree yet: both lists of rewards are empty.
    return reward1.length + reward2.length === 0;
  };
  order(hero, CARD);
  ann.send(YaoqianshuModel, 4, { value1: 0, value2: 0 });
  // Picking the tree brings two purses, and from then on it isn't ripe.
  expect([await ripe(), hero.bag.count(PURSE)]).toEqual([false, 2]);
  // First a week, then 24 days more, 31 in all, after which the card has ended. Each step has its
  // own dawn, so the tree is settled in between.
  for (const days of [7, 24]) {
    sandbox.world.skip(days);
    for (const one of [hero, stranger]) dawn(one);
  }
  const mailOf = async (player: TestPlayer) => {
    player.send(EmailModel, 1, {});
    return (await player.next(EmailModel, 2)).emails.find((one) => one?.title.includes('摇钱树'));
  };
  const mail = await mailOf(ann);
  // Who has no guild has never seen it.
  expect(await mailOf(bob)).toBeUndefined();
  // The letter brings two purses, as many as the tree gave when it was picked, and the tree is
  // full again.
  expect([JSON.stringify(mail).includes(`${PURSE}#2`), await ripe()]).toEqual([true, true]);
});

test('the first bounty of the list is one to claim, else the hardest that suits the hero', async () => {
  const [ann] = players as [TestPlayer];
  const [hero] = heroes as [Hero];
  // The first bounty in the order sent whose reward hasn't been drawn.
  const first = async () => (await ann.all(XuanshangModel, 1)).at(-1)?.find((one) => !one?.hasDraw)?.type;
  expect(await first()).toBe(1);
  obey(sandbox.world, { do: 'level', level: 80 });
  expect(await first()).toBe(11);
  // The lair knows the monster that lives in it, so the kill can be reported without a fight.
  const { monster } = sandbox.world.places.get(1002)!.lairs.find(({ isBoss }) => isBoss)!;
  happened('killed', hero, monster!);
  // The boss makes bounty 1 ready to claim, and that goes before bounty 11, which suits his level
  // better.
  expect(await first()).toBe(1);
  ann.send(XuanshangModel, 2, { type: 1 });
  // Once claimed, bounty 1 is passed over and the one for level 80 leads again.
  expect(await first()).toBe(11);
});
