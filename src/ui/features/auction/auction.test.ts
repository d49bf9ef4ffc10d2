/*
 * Plays the auction house, its bid, sale and take-back windows and the black market against a
 * started game, from taps and server messages to what is sent and shown. A test feeds products
 * through game.receive, taps, and compares game.sent(), which also forgets what it returns, so a
 * bare call drops earlier requests. gd is shared state: a test sets money, guild and career there
 * before the step that reads them. Time moves through game.stage.step, which lets delayed redraws
 * and tap guards pass.
 */
import type { Container } from 'pixi.js';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { fillBag, items } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { of } from '../../../../tests/harness/opening';
import { textsOf } from '../../../../tests/harness/texts';
import { Capability } from '#logic/Capability';
import { serverNow } from '#logic/time/server';
import { AuctionKind, AuctionList } from '#net/models/BourseModel';
import { Long } from '#platform/Long';
import { gd, TipsManager, uim } from '#registry';
import { AlertDialog } from '#ui/framework/alerts/AlertDialog';
import type { BlackMarketPage } from './BlackMarketPage';
import type { Paimai } from './Paimai';
import type { PaimaiJingPaiAlert } from './PaimaiJingPaiAlert';
import type { PaimaiPutOnAlert2 } from './PaimaiPutOnAlert2';
import { priceText } from './product';
import type { ProductsPage } from './ProductsPage';
import type { SellerPage } from './SellerPage';

/**
 * Window ids as in the window table: Paimai, PaimaiPutOnAlert2, PaimaiXiajiaAlert and
 * PaimaiJingPaiAlert.
 */
const [HOUSE, SELL, TAKE_BACK, BID] = [591, 615, 619, 3550];
const [COIN, BAR, SWORD, HERB] = [2, 20, 71, 72];
const [RAISE, OUTRIGHT] = [1, 2];
const GONE = 1;
const LACK = '需要职业：战士';

/**
 * After the leading number the places follow Rule in product.ts. The second set thus reads:
 * preview 30 seconds, first price 10, raise 5, outright 60, open for 30 minutes, protection 60,
 * currency 2, and the flag for steps.
 */
const rules = (inSteps: number) => `1#0#10#5#60#30#60#2#${inSteps}&2#30#10#5#60#30#60#2#${inSteps}`;
const tables = {
  item: {
    [COIN]: { 0: COIN, 1: 1, 2: '灵符' },
    [BAR]: { 0: BAR, 1: 1, 2: '元宝' },
    [SWORD]: { 0: SWORD, 1: 2, 2: '剑', 53: rules(1), 4: 3, 54: 1 },
    [HERB]: { 0: HERB, 1: 3, 2: '草', 53: rules(0) },
  },
  global: { 28609: { value: '2#20' }, 28610: { value: '2#50&20#100' }, 33902: { value: '8#1&9#1' } },
  lang: { 2606: '投保中的装备不能拍卖' },
  tipsBox: { 176: { title: '提示', text: '够一口价了', buttons: '取消#确定' } },
  paimai: {
    0: { 0: { id: 1, index: 0, subType: 0, show: '全部' } },
    8: { 1: { id: 2, index: 8, subType: 1, name: '材料', show: '其他' } },
    9: { 3: { id: 3, index: 9, subType: 3, name: '衣服', show: '装备' } },
  },
};

let game: Game;
beforeEach(async () => {
  game = await startGame({ tables });
  gd.player.uid = Long.fromNumber(77);
  gd.serv.servertime = Date.UTC(2026, 1, 14);
});
afterEach(() => game.end());

/**
 * A product that can be bid on: put on 60 seconds ago with a preview of 30, it has been open for
 * 30 seconds and runs for 30 minutes. Nobody has bid, so leads is false. The spread comes last, so
 * what a test passes replaces these values.
 */
const lot = (id: number, more: object = {}) => ({
  productId: Long.fromNumber(id),
  itemBean: items(SWORD)[0],
  joinType: 2,
  buyCostItemId: COIN,
  curBiddingPrice: 10,
  banPrice: 60,
  bidderList: [],
  maxBidder: Long.Zero,
  putOnSecStamp: Math.floor(serverNow() / 1000) - 60,
  dealSecStamp: 0,
  ...more,
});
/**
 * Delivers a whole list of one type; message 131003, used further down, changes a single product.
 */
const list = (type: number, ...productList: object[]) => game.receive(131002, { type, productList });

it('lists a category and then its part, and keeps them by what was chosen', () => {
  const page = game.open<Paimai>(HOUSE, of(null, 2, 0)).page as ProductsPage;
  const names = () => page.categories.dataProvider?.source.map(({ name }) => name);
  expect([names(), game.sent()]).toEqual([['全部', '装备', '其他'], [[131001, 1, 0, 0]]]);
  game.tap(page.categories.rowOf(1)!);
  // The first tap has put the part below its category, so row 2 is now that part and no longer 其他.
  // Hence the request carries 9 and 3.
  game.tap(page.categories.rowOf(2)!);
  expect([names(), game.sent()]).toEqual([
    ['全部', '装备', '· 衣服', '其他'],
    [
      [131001, 1, 9, 0],
      [131001, 1, 9, 3],
    ],
  ]);
  // A tap on the open category folds its part away again, and the choice falls back from the part
  // to the category as a whole.
  game.tap(page.categories.rowOf(1)!);
  expect([names(), page.categories.chosen]).toEqual([['全部', '装备', '其他'], 900]);
});

it('sorts by price, both ways', () => {
  const page = game.open<Paimai>(HOUSE, of(null, 0)).page as ProductsPage;
  list(AuctionList.WORLD, lot(1), lot(2, { curBiddingPrice: 40 }));
  const ids = () =>
    page.list.dataProvider?.source.map((product) => (product as { productId: Long }).productId.toNumber());
  // The dearest comes first to begin with: 40 before 10. One tap on the button turns that round.
  expect(ids()).toEqual([2, 1]);
  game.tap(page.btn_sort);
  expect(ids()).toEqual([1, 2]);
});

it('keeps rows in their places when others bid and offer, and sorts a new list', () => {
  const page = game.open<Paimai>(HOUSE, of(null, 0)).page as ProductsPage;
  const ids = () =>
    page.list.dataProvider?.source.map((product) => (product as { productId: Long }).productId.toNumber());
  list(AuctionList.WORLD, lot(1, { curBiddingPrice: 40 }), lot(2));
  const change = (productInfo: object, type = 0) => game.receive(131003, { type, productInfo });
  // By price the order would now be 3, 2, 1 (90, 70, 40). The rows keep their places and the new
  // product goes to the end.
  change(lot(2, { curBiddingPrice: 70 }));
  change(lot(3, { curBiddingPrice: 90 }));
  expect(ids()).toEqual([1, 2, 3]);
  // The row below a sold one moves up: nobody has seen it there.
  change(lot(1), GONE);
  // The list takes no taps just after the shift, or a tap meant for product 1 would hit product 2,
  // which has moved into its place.
  expect([ids(), page.list.eventMode]).toEqual([[2, 3], 'none']);
  // Two taps turn the order twice, so it is dearest first again, but sorted by the prices of now:
  // 90 before 70.
  game.tap(page.btn_sort);
  game.tap(page.btn_sort);
  expect(ids()).toEqual([3, 2]);
});

/**
 * The cast hides that find may return undefined: with no question open, the next access to
 * btn_agree throws and the test fails there.
 */
const question = (): AlertDialog =>
  game.uim.layer(2001).children.find((view) => view instanceof AlertDialog) as AlertDialog;
/**
 * Opens the window on the product as the game holds it after the message, not on the literal that
 * was passed, so that later changes reach the same data. Requests sent until then are dropped.
 */
const bid = (product: object, kind: number) => {
  list(AuctionList.WORLD, product);
  game.sent();
  return game.open<PaimaiJingPaiAlert>(BID, of(gd.paimai.paimaiListData![0], kind));
};
/**
 * Setting the text doesn't leave the field. The blur has to be emitted, as that is when a field
 * made by numberField writes its limited value back.
 */
const type = (window: PaimaiJingPaiAlert, text: string) => {
  window.txt_add.text = text;
  window.txt_add.textDisplay.emit('blur');
};

// A bid is the current price of 10 plus the raise, which is at least the 5 of the rules: nothing
// typed gives 15, a raise of 20 gives 30. With 14 coins a bid of 15 fails and the window stays.
// Who leads already has 10 in the bid, so 15 - 10 = 5 coins are enough.
it.each([
  { held: 15, raise: '', sent: [[131012, Long.fromNumber(1), 15]], notice: undefined },
  { held: 100, raise: '20', sent: [[131012, Long.fromNumber(1), 30]], notice: undefined },
  { held: 14, raise: '5', sent: [], notice: '灵符不足' },
  // His own bid comes back.
  { held: 5, raise: '5', own: true, sent: [[131012, Long.fromNumber(1), 15]], notice: undefined },
])('bids with $held coins and a raise of "$raise"', ({ held, raise, own, sent, notice }) => {
  gd.bag.coins[COIN] = held;
  // leads wants both a filled bidderList and the player as maxBidder, so the case sets both.
  const window = bid(lot(1, own ? { maxBidder: gd.player.uid, bidderList: [gd.player.uid] } : {}), RAISE);
  type(window, raise);
  game.tap(window.btn_sure);
  // Who can't pay may offer less.
  expect([game.sent(), game.data.notices[0], !!uim.getUI(BID)]).toEqual([sent, notice, !!notice]);
});

it('takes bound money for what the house sells, on any page, and none for what players do', () => {
  const BOUND = 6;
  gd.bag.coins[BOUND] = 1000;
  // The hero holds 1000 of the bound money and none of currency 2, in which the price of 66 is
  // set. So takesBound alone decides: the product of the house can be paid for, that of joinType
  // ALL can't.
  const buy = (joinType: number) => {
    const window = bid(lot(1, { joinType, buyCostItemId: 2, banPrice: 66 }), OUTRIGHT);
    // What an earlier press has closed leaves a shield behind.
    game.stage.step(500);
    game.tap(window.btn_sure);
    // The second round has to open a new window, whether or not the purchase has closed this one.
    uim.hide(BID);
    return game.sent().length;
  };
  const lack = vi.spyOn(gd.using, 'showLack').mockReturnValue();
  expect([buy(AuctionKind.HOUSE), buy(AuctionKind.ALL)]).toEqual([1, 0]);
  expect(lack.mock.calls, 'told where money comes from').toEqual([[2, 66, false]]);
});

it('takes no bids while a product is only shown', () => {
  const page = game.open<Paimai>(HOUSE, of(null, 0)).page as ProductsPage;
  // serverNow counts milliseconds and the stamp seconds, hence the division. A stamp that lies
  // ahead puts the opening ahead too, so the product is still in its preview.
  list(AuctionList.WORLD, lot(1, { putOnSecStamp: serverNow() / 1000 + 1e6 }));
  const row = page.list.rowOf(0) as unknown as { btn_up: Container; btn_once: Container };
  game.tap(row.btn_up);
  expect([game.data.notices, uim.getUI(BID)]).toEqual([['预展结束后才能出价'], null]);
  // The preview holds back raises, not the outright purchase: the same row opens the bid window
  // here.
  game.tap(row.btn_once);
  expect(uim.getUI(BID)).not.toBeNull();
});

it('asks before a bid that buys at once, and then pays no more than the price for that', () => {
  gd.bag.coins[COIN] = 500;
  const window = bid(lot(1), RAISE);
  // 10 + 90 = 100 passes the outright price of 60. So nothing is sent until the question is
  // answered, and then it is the outright message 131013 instead of a bid of 100.
  type(window, '90');
  game.tap(window.btn_sure);
  expect([game.sent(), uim.getUI(BID)]).toEqual([[], window]);
  game.tap(question().btn_agree);
  expect(game.sent()).toEqual([[131013, Long.fromNumber(1), 1]]);
});

it('follows the price while it is open, and closes when the product is gone', () => {
  gd.bag.coins[COIN] = 500;
  const window = bid(lot(1), OUTRIGHT);
  expect(window.txt_total.text).toBe('60');
  // Type 0 brings a changed product and type 1 takes it away; the window has to react to both
  // without being opened again.
  game.receive(131003, { type: 0, productInfo: lot(1, { banPrice: 80 }) });
  expect(window.txt_total.text).toBe('80');
  game.receive(131003, { type: 1, productInfo: lot(1) });
  expect([uim.getUI(BID), game.data.notices]).toEqual([null, ['商品已下架']]);
});

it('shows at once what comes to the open list, unless it is for others or a category is chosen', () => {
  const page = game.open<Paimai>(HOUSE, of(null, 2, 0)).page as ProductsPage;
  list(AuctionList.WORLD, lot(1));
  const come = (id: number, joinType: number) => {
    game.receive(131003, { type: 0, productInfo: lot(id, { joinType }) });
    game.stage.step(50);
    return page.list.dataProvider?.length;
  };
  // Starting from one row, joinType 2 makes two, joinType 1, which a seller with a guild uses,
  // adds none, and joinType 6 makes three. Under a chosen category the list is sent anew with one
  // row, and product 5 doesn't join it.
  const counts = [come(2, 2), come(3, 1), come(4, 6)];
  game.tap(page.categories.rowOf(1)!);
  list(AuctionList.WORLD, lot(1));
  expect([...counts, come(5, 2)]).toEqual([2, 2, 3, 1]);
});

it('asks for the open list of the guild anew when somebody has put something there', () => {
  game.open<Paimai>(HOUSE, of(null, 2, 1));
  game.sent();
  // The two hints together may lead to no more than one request for the guild's list.
  for (const hint of [1, 2]) game.receive(131020, hint);
  expect(game.sent()).toEqual([[131001, AuctionList.GUILD, 0, 0]]);
});

it('sells only what may be sold, with sound numbers', () => {
  // The herbs may be sold as business is 1; the sword has 0, which whyNotForSale refuses. The bag
  // gives the herbs the unique id 1 that is sent below.
  fillBag({ itemId: HERB, count: 5, business: 1 }, { itemId: SWORD, business: 0 });
  const page = game.open<Paimai>(HOUSE, of(null, 3)).page as SellerPage;
  game.tap(page.cells.rowOf(1)!);
  expect([uim.getUI(SELL), game.data.notices]).toEqual([null, ['非可拍卖物品']]);
  game.tap(page.cells.rowOf(0)!);
  const sell = (outright = '') => {
    const window = uim.getUI(SELL) as PaimaiPutOnAlert2;
    game.sent();
    // More than the 5 that are held: the message carries 5.
    window.txt_count.text = '99';
    window.txt_price.text = '70';
    window.txt_onceprice.text = outright;
    game.tap(window.btn_puton);
    return game.sent();
  };
  // An outright price of 5 lies below the first price of 70, so nothing is sent. Left empty, it
  // goes out as 70, equal to the first price.
  expect([sell('5'), game.data.notices.at(-1)]).toEqual([[], '一口价不能低于起拍价']);
  expect(sell()).toEqual([[131014, Long.fromNumber(1), 5, 2, COIN, 70, 70]]);
  // With a guild the same sale goes out with join type 1 in place of 2.
  gd.player.unionid = Long.fromNumber(7);
  // The second half of a double tap touches nothing below.
  game.stage.step(500);
  game.tap(page.cells.rowOf(0)!);
  expect(sell()).toEqual([[131014, Long.fromNumber(1), 5, 1, COIN, 70, 70]]);
});

it('suggests prices for all that is sold, until the player has set his own', () => {
  const window = game.open<PaimaiPutOnAlert2>(SELL, of(items({ itemId: HERB, count: 5, business: 1 })[0]));
  const prices = () => [window.txt_count, window.txt_price, window.txt_onceprice].map(({ text }) => text);
  const whole = prices();
  game.tap(window.btn_minus);
  const part = prices();
  const chooseCurrency = (place: number): void => game.tap(window.currencies.rowOf(place)!);
  chooseCurrency(1);
  const inBars = prices();
  chooseCurrency(0);
  window.txt_price.text = '7';
  game.stage.step(400);
  game.tap(window.btn_minus);
  // Suggestions are unit prices times count: 5 herbs give 5 × 10 = 50 and 5 × 60 = 300, and 4 give
  // 40 and 240. The second currency halves both. Once 7 has been typed, a smaller count changes
  // neither price: outright stays at 240 although 3 × 60 would be 180.
  expect([whole, part, inBars, prices()]).toEqual([
    ['5', '50', '300'],
    ['4', '40', '240'],
    ['4', '20', '120'],
    ['3', '7', '240'],
  ]);
});

it('explains what is listed on phones, and takes it back from beside it', () => {
  // This flag is shared by the whole test file, so it is put back before the expectation: a
  // failure there would otherwise leave later tests in the phone layout.
  Capability.mobileUI = true;
  const page = game.open<Paimai>(HOUSE, of(null, 3)).page as SellerPage;
  list(AuctionList.OWN, lot(1));
  game.stage.step(50);
  const row = page.listings.rowOf(0) as unknown as { item: Container; txt_now: Container };
  // The tap in the middle only puts the explanation away.
  const seen = [row.item, row.txt_now, row.txt_now].map((part) => {
    game.tap(part);
    game.stage.step(400);
    const tip = TipsManager.Instance.current;
    return [!!tip && textsOf(tip).at(-1), !!uim.getUI(TAKE_BACK)];
  });
  Capability.mobileUI = false;
  expect(seen).toEqual([
    ['下架', false],
    [false, false],
    [false, true],
  ]);
});

it('asks once what became of a listing whose time is over', () => {
  const page = game.open<Paimai>(HOUSE, of(null, 3)).page as SellerPage;
  // Put on at second 1, it opened at 31 and ended at 31 + 30 × 60 = 1831, long before the server
  // time of the test.
  const ended = lot(1, { putOnSecStamp: 1 });
  game.sent();
  list(AuctionList.OWN, ended);
  // The answer may still hold the ended product. Asking again for it each time would make an
  // endless loop of requests, so the repeated list must not lead to a second one.
  list(AuctionList.OWN, ended);
  game.stage.step(3000);
  expect(game.sent()).toEqual([[131001, AuctionList.OWN, 0, 0]]);
  // One listing still gives eight rows, as the list is filled up with empty ones.
  expect([textsOf(page.listings.rowOf(0)!).includes('已过期'), page.listings.dataProvider?.length]).toEqual([
    true,
    8,
  ]);
});

it('asks before a purchase on the black market, and buys once', () => {
  gd.bag.coins[COIN] = 500;
  const page = game.open<Paimai>(HOUSE, of(null, 5)).page as BlackMarketPage;
  // The sword is made for another career, so the question must also name what the hero lacks,
  // beside the price.
  gd.player.career = 3;
  const goods = (sold: boolean) => [{ id: 4, itemId: SWORD, count: 1, costItemId: COIN, price: 9, sold }];
  game.receive(131028, { page: 1, goods: goods(false) });
  game.sent();
  game.tap((page.list.rowOf(0) as unknown as { btn_buy: Container }).btn_buy);
  expect([game.sent(), textsOf(question()).join()]).toEqual([[], expect.stringContaining('9灵符')]);
  expect(textsOf(question()).join()).toContain(LACK);
  game.tap(question().btn_agree);
  expect(game.sent()).toEqual([[131029, 4]]);
  // Turning the page empties the list at once, so nothing of page 1 can be bought while page 2 is
  // awaited.
  game.tap(page.btn_next);
  expect([game.sent(), page.list.dataProvider?.length]).toEqual([[[131027, 2]], 0]);
});

it('names in the bid window what the hero lacks to wear a piece', () => {
  const need = (career: number) => {
    gd.player.career = career;
    const { txt_need } = bid(lot(1), OUTRIGHT);
    // Closed between the two calls, so that the next bid opens a new window, which reads the new
    // career.
    uim.hide(BID);
    return txt_need.text;
  };
  expect([need(1), need(3)]).toEqual(['', LACK]);
});

// Prices are cut, not rounded: 12,345,678 falls to a multiple of 10,000, which is 12,340,000, and
// 1,234,567 to a multiple of 1000, which is 1,234,000. Below a million nothing is cut.
it.each([
  [12_345_678, '1234万'],
  [1_234_567, '123.4万'],
  [999, '999'],
])('writes the price %d as %s', (price, text) => {
  expect(priceText(price)).toBe(text);
});
