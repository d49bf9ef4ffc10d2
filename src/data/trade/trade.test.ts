/*
 * Drives the shop, trade and auction objects under `gd` and checks the counts, prices, lists,
 * notifications, windows and requests that result. Shop tests call `gd.store` directly, while
 * trade and auction tests hand numbered server replies to the hero with `receive`. Before each
 * test `start` builds a hero with an empty `global` table; a test that needs rows calls it again
 * before it fills the store, the bag or the coins. What the player would see or send is then read
 * from the hero's `alerts`, `windows` and `sent`.
 */
import { onSale } from './onSale';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { StoreModel } from '#net/models/StoreModel';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { gd, ncm } from '#registry';
import { FAILS, HOLDS, notifications } from '../../../tests/harness/gameData';
import { TestHero } from '../../../tests/harness/hero';
import { record } from '#net/fields';
import { BourseModel, AuctionList } from '#net/models/BourseModel';
import { TradeModel, TradeState } from '#net/models/TradeModel';
import { bagItem } from '#net/records/items';
import { blank } from '../../../sandbox/server/blank';

/** Offers to recharge. */
const NO_MONEY = 80;
const long = (n: number) => Long.fromNumber(n);

let hero: TestHero;
/**
 * Tables given here are spread after the empty `global`, so a test can replace that as well.
 */
const start = (tables: object) => {
  hero = new TestHero({ global: {}, ...tables });
};
beforeEach(() => start({}));
// Timers left by one test must not fire in the next.
afterEach(() => clock.clear());

/**
 * A purchase record with its counters at zero; `more` is spread last and so wins over them.
 */
const bought = (storeId: number, more = {}) => ({
  storeId,
  dayBuyNum: 0,
  weekBuyNum: 0,
  lifeBuyNum: 0,
  serverDayBuyNum: 0,
  serverLifeBuyNum: 0,
  week2BuyNum: 0,
  buyState: 0,
  isDiscount: 0,
  serverMonthNum: 0,
  ...more,
});

it('counts what can still be bought by the kind of the limit', () => {
  const limit = (id: number, singleLimit: string, more = {}) => ({ id, singleLimit, ...more });
  const store = {
    1: limit(1, '1#5'),
    2: limit(2, '4#5'),
    3: limit(3, '2#5'),
    4: limit(4, '7#5', { buChongLimit: `${HOLDS}#3|${HOLDS}#8|${FAILS}#20` }),
    5: limit(5, '7#5', { buChongLimit: `${FAILS}#20` }),
    6: limit(6, ''),
    7: limit(7, '1#5', { allLimit: '1#10' }),
    311: limit(311, '1#5'),
  };
  start({ store });
  // The counters differ, so each result tells which one was subtracted: 5 - 1 for '1#5', 5 - 2 for
  // '4#5', 5 - 3 for '2#5'.
  const counts = { dayBuyNum: 1, weekBuyNum: 2, lifeBuyNum: 3, week2BuyNum: 4, serverDayBuyNum: 9 };
  gd.store.updateStore({
    state: 0,
    nextFreshTime: 0,
    storeClassId: 3,
    storeInfo: [1, 2, 3, 4, 5, 6, 311, 404].map((id) => bought(id, counts)),
  });
  const left = Object.values(store).map((row) => gd.store.getLimitCount(row as never));
  // Row 4 gets 8 - 4: the larger amount whose condition holds, less `week2BuyNum`. Row 5 has no
  // condition that holds and row 6 no limit, so both give -1, as does row 311 in spite of its
  // '1#5'. Row 7 has no purchase record yet and keeps its full 5.
  expect(left).toEqual([4, 3, 2, 4, -1, -1, 5, -1]);
  // Row 7 gets its record here: 10 for all players less a `serverDayBuyNum` of 9 leaves 1. Row 1
  // has no `allLimit`, hence -1.
  gd.store.changeStore(bought(7, counts));
  expect([
    gd.store.getAllLimitCount(store[7] as never),
    gd.store.getAllLimitCount(store[1] as never),
  ]).toEqual([1, -1]);
  // The list holds what `updateStore` named: 404 drops out for want of a row, and 7, which came
  // through `changeStore`, isn't added.
  expect(gd.store.getStroeListById(3)?.map(({ id }) => id)).toEqual([1, 2, 3, 4, 5, 6, 311]);
});

it('buys after a question, and offers coupons that the total reaches', () => {
  start({ item: { 2: { 1: 1, 2: '元宝' }, 70: { 1: 3, 21: 53, 22: '200#20' } } });
  const row = { id: 8, price: '100#80', moneyType: 2, remind: 1, singleLimit: '' } as never;
  // Neither a count of zero nor a missing row may raise a question.
  gd.store.commonBuy(row, 0);
  gd.store.commonBuy(undefined, 3);
  expect(hero.alerts).toEqual([]);
  gd.store.commonBuy(row, 1);
  expect(hero.sent).toEqual([]);
  // He hears what it costs and what he has.
  expect(hero.alerts.pop()).toMatchObject({ id: NO_MONEY, args: '需要100，现有0' });
  // `pop` above took the first alert away, so the question about the price is now at index 0.
  gd.bag.coins[2] = 1000;
  gd.store.commonBuy(row, 1);
  expect(hero.alerts[0]).toMatchObject({ id: 87, args: [100, '元宝'] });
  // The request goes out with this answer, not with the question.
  hero.alerts[0]?.answer(2);
  expect(hero.lastRequest(StoreModel)).toMatchObject({ storeId: 8, count: 1 });

  // Two at 100 make 200, which just reaches the 200 in '200#20', so the coupon window opens
  // instead of a request being sent.
  gd.bag.itemList = [{ itemId: 70, lid: Long.fromNumber(1), count: 1 } as never];
  gd.store.commonBuy(row, 2);
  expect(hero.windows).toMatchObject([[727, { count: 2 }]]);
  // The second one of a day costs less: the coupon's threshold is out of reach.
  gd.store.changeStore(bought(8, { dayBuyNum: 1 }));
  // Now 2 × 80 = 160 stays below 200. The purchase is sent at once: still one window, and the
  // second request after the one answered above.
  gd.store.commonBuy(row, 2);
  expect([hero.windows.length, hero.sent.length]).toEqual([1, 2]);
});

it('asks for the whole price, which falls to its last step and stays there', () => {
  start({ item: { 2: { 1: 1, 2: '元宝' } } });
  gd.bag.coins[2] = 1000;
  // The numbers from the third on are percentages of the price, one for each purchase of the day:
  // 200, then 180, then 160.
  const row = { id: 8, price: '200', moneyType: 2, remind: 1, singleLimit: '5#9#100#90#80' } as never;
  const priceAfter = (dayBuyNum: number) => {
    gd.store.changeStore(bought(8, { dayBuyNum }));
    return gd.store.getPriceToday(row);
  };
  expect([0, 1, 2, 3, 8, 9].map(priceAfter)).toEqual([200, 180, 160, 160, 160, 160]);
  // `priceAfter` has left nine purchases behind, so three cost 3 × 160 = 480. A price passed as
  // third argument takes the place of today's: 3 × 150 = 450.
  gd.store.commonBuy(row, 3);
  gd.store.commonBuy(row, 3, 150);
  expect(hero.alerts.map(({ args }) => args)).toEqual([
    [480, '元宝'],
    [450, '元宝'],
  ]);
});

it('lists what the handbook has still to unlock, and hides what is used up', () => {
  // One purchase in a lifetime uses up each of these rows.
  const goods = { sellId: 80, singleLimit: '2#1' };
  const store = {
    1: { ...goods, id: 1, index: 3 },
    2: { ...goods, id: 2, index: 2, storeGroup: 1 },
    3: { ...goods, id: 3, index: 1, showCondition: FAILS, buyCondition: FAILS },
    4: { ...goods, id: 4, showCondition: FAILS },
  };
  start({ store });
  const shown = (lifeBuyNum: number) => {
    // Only row 1 is ever bought. Once it is used up, row 2 of its group takes its place. Two
    // purchases against a limit of 1 must count as used up too, although 1 - 2 is the -1 that
    // elsewhere means no limit.
    const storeInfo = [1, 2, 3, 4].map((id) => bought(id, { lifeBuyNum: id === 1 ? lifeBuyNum : 0 }));
    gd.store.updateStore({ state: 0, nextFreshTime: 0, storeClassId: 80, storeInfo });
    return onSale(80).map(({ id }) => id);
  };
  // The second one belongs to the group of the first.
  expect([shown(0), shown(1), shown(2)]).toEqual([
    [3, 1],
    [3, 2],
    [3, 2],
  ]);
});

it('a trade knows its partner until it is over; an invitation that has run out has no time left', () => {
  const partner = { uid: long(66), name: '甲' };
  const left: unknown[] = [];
  gd.trade.addObserver({ update: (id, data) => id === 355 && left.push(data) });
  // The server's time is 10.5 seconds: an end at 15 is told as 5 left, and an end at 3, already
  // past, as 0 rather than a negative number.
  gd.serv.sync(10_500);
  for (const endTime of [15, 3]) hero.receive(TradeModel, 2, { ...partner, endTime });
  hero.receive(TradeModel, 7, partner);
  hero.receive(TradeModel, 5, { uid: partner.uid, state: 1 });
  expect([left, gd.trade.tradeTargetUid, gd.trade.tradeState]).toEqual([[5, 0], '66', { 66: 1 }]);
  // The end of the trade empties the partner's uid, which the state reply before it had left in
  // place.
  hero.receive(TradeModel, 8, 1);
  expect([gd.trade.tradeTargetUid, gd.trade.tradeClose, hero.windows[0]?.[0]]).toEqual(['', true, 543]);
});

it('who asks for a trade while another one waits doesn’t make the player forget that one', () => {
  gd.serv.sync(10_500);
  // The second invitation ends at 10, before the current 10.5 seconds; the others run until 40.
  const asks = [1, 2, 3].map((uid) => ({ uid: long(uid), name: `客${uid}`, endTime: uid === 2 ? 10 : 40 }));
  for (const ask of asks) hero.receive(TradeModel, 2, ask);
  const names: (string | undefined)[] = [];
  // The latest invitation is shown first. Once it is answered, the one of 客1 comes back, since
  // that of 客2 has run out; after that none waits.
  for (const ask of [asks[2]!, asks[0]!]) {
    names.push(gd.trade.invitator?.name);
    gd.trade.answered(ask);
  }
  expect([...names, gd.trade.invitator]).toEqual(['客3', '客1', undefined]);
});

it('who was lost after a confirmation is not told that the trade was cancelled', () => {
  const show = vi.spyOn(ncm, 'show');
  const partner = { uid: long(66), name: '甲' };
  // Each round begins a trade anew and loses it in another state. After CONFIRMED the goods may
  // have changed hands, so the message sends the player to his bag.
  for (const state of [TradeState.LOCKED, TradeState.CONFIRMED]) {
    hero.receive(TradeModel, 7, partner);
    hero.receive(TradeModel, 5, { uid: partner.uid, state });
    gd.trade.askAnew();
  }
  expect(show.mock.calls).toEqual([['交易已取消'], ['交易已结束，请查看背包']]);
});

describe('the auction house', () => {
  const product = (id: number, joinType = 1, curBiddingPrice = 0) => ({
    buyCostItemId: 0,
    banPrice: 0,
    bidderList: [],
    maxBidder: Long.Zero,
    putOnSecStamp: 0,
    dealSecStamp: 0,
    productId: long(id),
    itemBean: blank(record(bagItem)),
    joinType,
    curBiddingPrice,
  });
  const ids = (list: readonly { productId: Long }[]) => list.map(({ productId }) => productId.toNumber());
  const change = (type: number, productInfo: ReturnType<typeof product>) =>
    notifications(gd.paimai, () => hero.receive(BourseModel, 3, { type, productInfo }));

  it('keeps its list up to date; what is sold in the auction of the world reminds nobody', () => {
    // Before a list has arrived there is nothing to remove, and nobody is notified.
    expect(change(1, product(1))).toEqual([]);
    // The null entry is dropped. Products with `joinType` 6 also appear in the list of the world,
    // while product 1 stays in the general list alone.
    hero.receive(BourseModel, 2, {
      type: AuctionList.WORLD,
      productList: [product(1), product(2, 6), null, product(3, 6)],
    });
    expect(ids(gd.paimai.worldPaiMaiData)).toEqual([2, 3]);
    // A change of type 1 removes the product from both lists.
    expect(change(1, product(2, 6))).toEqual([39, 37]);
    // A change of type 2 puts the new record in the old one's place: product 1 stays first and now
    // shows 50.
    change(2, product(1, 1, 50));
    expect([ids(gd.paimai.paimaiListData ?? []), ids(gd.paimai.worldPaiMaiData)]).toEqual([[1, 3], [3]]);
    expect(gd.paimai.paimaiListData?.[0]?.curBiddingPrice).toBe(50);
  });

  it('lists the own offers apart, until they are sold', () => {
    hero.receive(BourseModel, 2, { type: AuctionList.OWN, productList: [product(1)] });
    // A newly offered product joins the own list without creating the general one, which stays
    // undefined until its own reply comes.
    hero.receive(BourseModel, 15, product(2));
    expect([ids(gd.paimai.myPutonListData.map(({ info }) => info)), gd.paimai.paimaiListData]).toEqual([
      [1, 2],
      undefined,
    ]);
    expect(change(1, product(1))).toEqual([37]);
    expect(ids(gd.paimai.myPutonListData.map(({ info }) => info))).toEqual([2]);
  });

  it('asks for the list of the world once that auction opens', () => {
    // Opening notifies nobody yet, as the list has still to be asked for; closing notifies at
    // once.
    expect(notifications(gd.paimai, () => hero.receive(BourseModel, 26, true))).toEqual([]);
    expect(hero.lastRequest(BourseModel)).toEqual({ type: 1, category: 0, subType: 0 });
    expect(notifications(gd.paimai, () => hero.receive(BourseModel, 26, false))).toEqual([39]);
  });

  it('knows the rules of an item by the kind of auction', () => {
    // Entries are parted by "&" and begin with the kind of auction. Item 2 has an entry for kind 6
    // alone, which isn't enough for `checkCanToPai`.
    start({ item: { 1: { 53: '2#60#500&6#0#900' }, 2: { 53: '6#0#1' }, 3: {} } });
    const { paimai } = gd;
    expect([1, 2, 3].map((id) => paimai.checkCanToPai(id))).toEqual([true, false, false]);
    // Kind 6 picks the entry ending in 900. Without a kind, the one that begins with 2 is taken,
    // hence 500.
    expect([
      paimai.getItemPaimaiparam(1, 6)?.[2],
      paimai.getItemPaimaiparam(1)?.[2],
      paimai.getItemPaimaiparam(3),
    ]).toEqual([900, 500, undefined]);
  });
});
