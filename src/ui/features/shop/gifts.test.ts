/*
 * Plays through the gift windows in a started game with small tables. The helper record delivers
 * the server's account of purchases, taps press the buttons, and the checks read texts on the
 * screen or messages sent. A call of game.sent() hands over what was sent since the last one, so a
 * bare call before a tap discards earlier messages. The game is started anew for each test, so
 * purchases don't carry over.
 */
import type { Container } from 'pixi.js';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { of } from '../../../../tests/harness/opening';
import { textsOf } from '../../../../tests/harness/texts';
import { serverNow } from '#logic/time/server';
import { Vars } from '#platform/Vars';
import { gd, install, uim } from '#registry';
import { PlatformManager } from '#shell/PlatformManager';
import type { ActivityMoChongGiftPop } from './ActivityMoChongGiftPop';
import type { ActivityStoreLeiJiPrizePop } from './ActivityStoreLeiJiPrizePop';
import type { DailyGiftsPage } from './DailyGiftsPage';
import type { DiscountPage } from './DiscountPage';
import type { GiftChoicePop } from './GiftChoicePop';
import type { StorePop } from './StorePop';

const [MALL, PRIZES, PETS, CHOOSE] = [520, 521, 600, 3427];
const [COIN, GEM] = [2, 71];
const [DAILY, DISCOUNTS, DEMONS] = [401_002, 401_003, 410_001];
const always = { timeType: 3, fixStartTime: 1, fixOverTime: 4_102_416_000 };

/**
 * Gives an [id, row] pair for Object.fromEntries. Fields in more come last and so override the
 * defaults, among them the limit of two purchases in time.
 */
const gift = (id: number, activityid: number, more: object) => [
  id,
  { id, activityid, time: 2, reward: `${GEM}#1`, ...more },
];
const tables = {
  item: { [COIN]: { 0: COIN, 1: 1, 2: '灵符' }, [GEM]: { 0: GEM, 1: 3, 2: '玉' }, 72: { 0: 72, 1: 3 } },
  activitys: Object.fromEntries([DAILY, DISCOUNTS, DEMONS].map((id) => [id, { id, ...always }])),
  lang: { 3351: '{s}和{s}，合{s}元' },
  recharge: { 5: { id: 5, rmb: 68 } },
  tongyong: Object.fromEntries([
    gift(1, DAILY, { type: 1, index: 1, accepttime: '60' }),
    gift(2, DAILY, { type: 3, index: 3, itemquantity: `${COIN}#20` }),
    gift(3, DAILY, { type: 2, index: 2, recharge: 5, rmb: 68, optional: '1', content: `${GEM}&72` }),
    gift(11, DISCOUNTS, { type: 2, recharge: 5, rmb: 6 }),
    gift(12, DISCOUNTS, { type: 2, recharge: 5, rmb: 30 }),
    gift(13, DISCOUNTS, { type: 2, recharge: 5, rmb: 68, button: 1, association: '11#12' }),
    gift(21, DEMONS, { type: 1 }),
    gift(22, DEMONS, { type: 2, recharge: 5, rmb: 68 }),
  ]),
  tehuileiji: {
    [DISCOUNTS]: Object.fromEntries(
      [1, 2, 3].map((n) => [
        n,
        {
          id: n,
          activityid: DISCOUNTS,
          showgroup: 1,
          sequence: n,
          collection: n,
          showday: n,
          reward: `${GEM}#1`,
        },
      ]),
    ),
  },
};

let game: Game;
// PlatformManager and payType are set here because one of the tests goes as far as the payment
// message. Months count from zero in Date.UTC, so 1 is February.
beforeEach(async () => {
  game = await startGame({ tables });
  install({ PlatformManager });
  gd.serv.servertime = Date.UTC(2026, 1, 14);
  Vars.payType = 2;
});
afterEach(() => game.end());

/**
 * Object keys arrive as strings, hence the Number. Whatever is in more replaces the empty buyTime
 * or ziXuan, so a choice made earlier must be passed again with each record.
 */
const record = (activityId: number, info: Record<number, number>, more: object = {}) =>
  game.receive(273007, {
    activityId,
    info: Object.entries(info).map(([key, value]) => ({ key: Number(key), value })),
    buyTime: [],
    ziXuan: [],
    ...more,
  });
const buttonOf = (row: Container): Container => (row as unknown as { btn_buy: Container }).btn_buy;

// The rows come out as gifts 2, 3 and 1, which is index 3, 2, 1. Row 1 is therefore gift 3, the
// one with a choice between items 71 and 72.
it('asks for the choice of a gift before it is paid, and names the price in items', () => {
  const page = game.open<StorePop>(MALL, of(null, 2)).page as DailyGiftsPage;
  gd.bag.coins[COIN] = 20;
  record(DAILY, { 1: 0 });
  expect([0, 1, 2].map((i) => textsOf(buttonOf(page.list.rowOf(i)!)).at(-1))).toEqual([
    '20',
    '68元',
    '免费领取',
  ]);
  game.sent();
  game.tap(buttonOf(page.list.rowOf(1)!));
  expect([game.sent(), game.data.notices]).toEqual([[], ['请先完成自选内容']]);
  game.tap((page.list.rowOf(1) as unknown as { grp_choice: Container }).grp_choice);
  const choice = uim.getUI(CHOOSE) as GiftChoicePop;
  game.tap(choice.list.rowOf(1)!);
  game.tap(choice.btn_sure);
  expect([game.sent(), uim.getUI(CHOOSE)]).toEqual([[[273009, DAILY, 3, 72]], null]);
  // The choice counts once the server reports it: the same tap that gave a notice before now sends
  // the payment for recharge row 5.
  record(DAILY, {}, { ziXuan: [{ key: 3, value: 72 }] });
  game.tap(buttonOf(page.list.rowOf(1)!));
  expect(game.sent()).toEqual([[44009, 5]]);

  // Two purchases reach the limit of two, so the chosen thing stays marked but a tap no longer
  // opens the choice.
  record(DAILY, { 3: 2 }, { ziXuan: [{ key: 3, value: 72 }] });
  const bought = page.list.rowOf(1)!;
  game.tap((bought as unknown as { grp_choice: Container }).grp_choice);
  expect([textsOf(bought).includes('已选'), uim.getUI(CHOOSE)], 'sold out').toEqual([true, null]);
});

it('lets the hero wait for the next gift of the day', () => {
  const page = game.open<StorePop>(MALL, of(null, 2)).page as DailyGiftsPage;
  // Purchase times are in seconds while serverNow() is in milliseconds. Gift 1 has an accepttime
  // of 60, and 50 seconds have gone by, which leaves the 10 that the row shows.
  record(DAILY, { 1: 1 }, { buyTime: [{ key: 1, value: serverNow() / 1000 - 50 }] });
  const row = page.list.rowOf(2)!;
  expect([buttonOf(row).visible, textsOf(row)]).toEqual([false, expect.arrayContaining(['10秒'])]);
  // Eleven seconds outlast the ten that were left, and the button works again without a new
  // message from the server.
  game.stage.step(11_000);
  game.sent();
  game.tap(buttonOf(row));
  expect(game.sent()).toEqual([[273005, DAILY, 1]]);
});

it('says what a large pack saves, and lists first what can be had most often', () => {
  const page = game.open<StorePop>(MALL, of(null, 3)).page as DiscountPage;
  // Gift 11 has used both of its purchases and gift 12 one of two, so 12 is listed before 11. The
  // text joins the prices 6 and 30 of the associated gifts with the 68 of the pack.
  record(DISCOUNTS, { 11: 2, 12: 1 });
  expect(page.txt_left.text).toBe('6和30，合68元');
  expect([page.right_pack.visible, page.list.dataProvider?.source.map(({ key }) => key)]).toEqual([
    false,
    [12, 11],
  ]);
});

it('gives prizes for days of purchases', () => {
  const window = game.open<ActivityStoreLeiJiPrizePop>(PRIZES);
  // With two days counted and prize 1 already taken, prize 2 can be claimed and stands first,
  // while prize 1 has moved to the last row.
  game.receive(4339, { activityId: DISCOUNTS, leiJiDay: 2, reward: [1] });
  expect([window.bar.value, textsOf(window.list_items.rowOf(2)!).includes('累购1天')]).toEqual([2, true]);
  game.sent();
  game.tap((window.list_items.rowOf(0) as unknown as { btn: Container }).btn);
  expect(game.sent()).toEqual([[4338, 2]]);
});

it('closes the gifts for demon pets when all are gone', () => {
  const window = game.open<ActivityMoChongGiftPop>(PETS, of(null, 1));
  expect(window.tabs.chosen).toBe(22);
  // One purchase of gift 22 is still open here, so the window has to stay; the next record uses it
  // up and the window closes by itself.
  record(DEMONS, { 21: 2, 22: 1 });
  expect(uim.getUI(PETS)).toBe(window);
  record(DEMONS, { 21: 2, 22: 2 });
  expect(uim.getUI(PETS)).toBeNull();
});
