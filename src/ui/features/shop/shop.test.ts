/*
 * Checks the mall, single shops and the mystery shop from opening to purchase. The helper open
 * starts a game and returns the page inside the window, and stock delivers a shop's goods as the
 * server would. Requests are read from game.sent(), and the purchase window is looked up through
 * uim. Each test starts its own game, since the tables can differ, and afterEach ends it.
 */
import { afterEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { FAILS } from '../../../../tests/harness/gameData';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import { gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import type { OfferRow } from '#ui/units/offers/OfferRow';
import type { ShopPage } from './ShopPage';
import type { StorePop } from './StorePop';
import type { storeBuyTipView } from './storeBuyTipView';
import type { TreasureMapStoreBuyItemAlert } from './TreasureMapStoreBuyItemAlert';
import type { TreasureMapStorePop } from './TreasureMapStorePop';

const [MALL, COIN_SHOP, BUY] = [520, 3423, 711];
const [GEMS, COIN, PRIZE, SWORD, ASKED] = [31, 61, 70, 71, 61029];

const row = { sellId: GEMS, moneyType: COIN, price: '5', itemId: `${PRIZE}#1` };
/**
 * The two global rows go together by place: shops 3, 61 and 31 are named 道具, 许愿 and 宝石. The second
 * has a condition that fails. Goods 3 fail their own showCondition, and goods 4 belong to shop 60,
 * which is no tab of the mall.
 */
const tables = {
  item: {
    [COIN]: { 0: COIN, 1: 3, 2: '铜钱' },
    [PRIZE]: { 0: PRIZE, 1: 3, 2: '宝匣' },
    [SWORD]: { 0: SWORD, 1: 3, 2: '剑', 16: 1 },
  },
  global: {
    43233: { value: '1#道具&2#许愿&3#宝石' },
    43234: { value: `1##3|2#${FAILS}#61|3##${GEMS}` },
  },
  store: {
    1: { ...row, id: 1, index: 2, showText: '乙' },
    2: { ...row, id: 2, index: 1, showText: '甲' },
    3: { ...row, id: 3, showCondition: FAILS },
    4: { ...row, id: 4, sellId: 60 },
    [ASKED]: { ...row, id: ASKED },
  },
};

let game: Game;
afterEach(() => game.end());

async function open(window: number, ...args: number[]): Promise<ShopPage> {
  game = await startGame({ tables });
  return game.open<StorePop>(window, new UIData(null, ...args)).page as ShopPage;
}
/**
 * Entries carry just the id; what a thing costs and how it is called comes from the store table.
 */
const stock = (storeClassId: number, ...ids: number[]): void =>
  game.receive(16003, {
    state: 0,
    nextFreshTime: 0,
    storeClassId,
    storeInfo: ids.map((storeId) => ({ storeId })),
  });

it.each([
  { option: 1, shop: GEMS, why: 'that was asked for' },
  { option: 7, shop: 3, why: 'that is first, when the one asked for is closed' },
  { option: 5, shop: 3, why: 'that is first, when nothing goes by that number' },
])('opens the mall with the shop $why', async ({ option, shop }) => {
  const { tabs } = await open(MALL, 0, option);
  // The name of the closed shop has to vanish with its tab. If names were matched after filtering,
  // shop 31 would be called 许愿.
  expect(tabs.dataProvider?.source.map(({ name }) => name)).toEqual(['道具', '宝石']);
  expect([tabs.chosen, game.sent()]).toEqual([shop, expect.arrayContaining([[16002, shop]])]);
});

it('lays out the goods of the shop alone, in their order', async () => {
  const { list } = await open(MALL, 0, 1);
  // Goods 2 have index 1 and goods 1 have index 2, so 甲 comes first, and goods 3 are hidden by
  // their condition. The answer for another shop that follows must not replace this list.
  stock(GEMS, 1, 2, 3);
  stock(3, 4);
  expect(list.dataProvider?.source.map(({ title }) => title)).toEqual(['甲', '乙']);
});

it('leads straight to the purchase that a link asks for, and takes it away when it closes', async () => {
  await open(MALL, 0, ASKED);
  // The second argument is the id of goods here, and the purchase opens without a tap.
  expect(uim.getUI(BUY)?.opd.data).toEqual({ storeId: ASKED, initNum: 1, limitNum: 1 });
  uim.hide(MALL);
  expect(uim.getUI(BUY)).toBeNull();
});

it('takes the question of a purchase away with the shop that it belongs to', async () => {
  const { tabs, list } = await open(MALL, 0, 1);
  stock(GEMS, 1);
  game.tap((list.rowOf(0) as OfferRow).btn_buy!);
  expect(uim.getUI(BUY)?.opd.data).toMatchObject({ storeId: 1 });
  // The first tab is shop 3, so this tap leaves shop 31, to which the open purchase belongs.
  game.tap(tabs.rowOf(0)!);
  expect([tabs.chosen, uim.getUI(BUY)]).toEqual([3, null]);
});

it('shows a shop that is none of the mall without tabs', async () => {
  const { tabs } = await open(COIN_SHOP);
  expect([tabs.visible, game.sent()]).toEqual([false, [[16002, 60]]]);
});

it('buys a few goods of several shops at hand', async () => {
  game = await startGame({ tables });
  // Goods 2 and 4 are sold in shops 31 and 60, so two requests go out, in the order of the
  // arguments.
  const tip = game.open<storeBuyTipView>(3424, new UIData(null, [2, 4]));
  expect(game.sent()).toEqual([
    [16002, GEMS],
    [16002, 60],
  ]);
  game.tap((tip.list.rowOf(1) as OfferRow).btn_buy!);
  expect(uim.getUI(BUY)?.opd.data).toMatchObject({ storeId: 4 });
});

it('sells each thing of the mystery shop once: for coins by a question, for money at once', async () => {
  const shenMiStore = {
    1: { id: 1, sellId: 60, itemId: `${SWORD}#1`, moneyType: COIN, price: 5 },
    2: { id: 2, sellId: 60, itemId: `${PRIZE}#1`, rmb: 9, originalPrice: '1000' },
  };
  game = await startGame({ tables: { ...tables, shenMiStore, recharge: { 9: { id: 9, rmb: 6 } } } });
  // Five coins are exactly the price of goods 1, so the purchase isn't held up by a lack of money.
  fillBag({ itemId: COIN, count: 5 });
  const { page } = game.open<TreasureMapStorePop>(3425, new UIData(null, 2));
  // The list keeps the order of randomCfgId: place 0 is goods 2 for money, place 1 is goods 1 for
  // coins. The 6元 shown comes from recharge row 9, not from the 9 itself.
  game.receive(106007, { randomCfgId: [2, 1], buyItem: [] });
  const { list } = page as ShopPage;
  expect(textsOf(list)).toEqual(expect.arrayContaining(['6元', '原价1000元', '1折']));
  const buy = (place: number): void => game.tap((list.rowOf(place) as OfferRow).btn_buy!);
  buy(1);
  const question = uim.getUI(739) as TreasureMapStoreBuyItemAlert;
  // With no free place in the bag the button gives a notice and sends nothing. The count is
  // written directly, so sendNotif has to announce it and the stage has to settle before the tap.
  gd.bag.emptyItemGridCount = 0;
  gd.bag.sendNotif(5);
  game.stage.settle();
  game.tap(question.btn_buy);
  gd.bag.emptyItemGridCount = 3;
  gd.bag.sendNotif(5);
  game.stage.settle();
  game.sent();
  game.tap(question.btn_buy);
  expect([game.data.notices, game.sent()]).toEqual([['背包已满'], [[106005, 1]]]);
  // The purchase shows once the server lists goods 1 in buyItem; the row stays but loses its
  // button.
  game.receive(106007, { randomCfgId: [2, 1], buyItem: [1] });
  expect((list.rowOf(1) as OfferRow).btn_buy?.visible).toBe(false);
});
