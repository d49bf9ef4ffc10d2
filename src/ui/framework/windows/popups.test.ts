/*
 * Opens the popups in a started game with small made-up tables, taps their buttons and checks the
 * texts shown and the messages sent. State is written straight into gd before a window opens, or
 * changed while it is open and then announced with sendNotif. Messages are compared as arrays: the
 * number of the message first, then its values. Asking game.sent() also empties it, so each check
 * sees only what is new.
 */
import { beforeEach, expect, test } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { Long } from '#platform/Long';
import { ItemColumn } from '#config/rows/item';
import { gd, uim } from '#registry';
import { UIData } from '../UIData';
import type { CouponPop } from './CouponPop';
import type { RechargeAlert } from './RechargeAlert';
import type { ReliveDialog } from './ReliveDialog';
import type { SelectCountPop } from './SelectCountPop';
import type { StoreBuyItemAlert } from './StoreBuyItemAlert';

const COIN = 1;
const POTION = 101;
/**
 * Only the rows and columns these tests need. Rows 5 to 10 of the store differ in the kind of
 * limit they carry.
 */
const tables = {
  item: {
    [COIN]: { 1: 1, 2: '金币' },
    20: { 1: 1, 2: '元宝' },
    [POTION]: { 1: 3, 2: '止血散', 19: 'herb' },
    102: { 1: 2, 2: '剑', 19: 'sword', 23: 1 },
    103: { 1: 2, 2: '道袍', [ItemColumn.condition]: '9' },
    888: { 1: 3, 2: '充值券' },
    889: { 1: 3, 2: '绑定充值券' },
  },
  store: {
    5: { id: 5, itemId: `${POTION}#1`, moneyType: COIN, price: '60', singleLimit: '1#4' },
    6: { id: 6, itemId: '103#1', moneyType: COIN, price: '60' },
    7: {
      id: 7,
      itemId: `${POTION}#1`,
      moneyType: COIN,
      price: '100',
      singleLimit: '5#5#100#90#80#70#60',
    },
    8: {
      id: 8,
      itemId: `${POTION}#1`,
      moneyType: COIN,
      price: '9',
      singleLimit: '7',
      buChongLimit: '1#6|2#9',
    },
    9: { id: 9, itemId: `${POTION}#1`, moneyType: COIN, price: '5', allLimit: '1#50' },
    10: { id: 10, itemId: `${POTION}#1`, moneyType: COIN, price: '7', singleLimit: '2#6' },
  },
  textstyle: { 4007: { textColor: 'e8d9b8' }, 4012: { textColor: 'e70909' } },
  conditions: {
    2: { id: 2, conditionType: 1, conditionParam: '999' },
    9: { id: 9, conditionType: 1, conditionParam: '10', txt: '需要10级' },
  },
  recharge: { 9: { id: 9, rmb: 30 } },
};

let game: Game;
// A new game for each test, so no bag or store state leaks into the next; the returned function
// runs afterwards and ends it.
beforeEach(async () => {
  game = await startGame({ tables });
  return () => game.end();
});
/**
 * Puts items into the bag without announcing it, so it must come before the window opens.
 */
const hold = (itemId: number, count: number): void => void (gd.bag.itemCount[itemId] = count);

test('goods are bought up to their limit, for money that is there', () => {
  gd.bag.coins[COIN] = 200;
  // 200 coins at 60 each pay for three (180), and the fourth would need 240. Since that is less
  // than the four asked for, the picker starts at three.
  const window = game.open<StoreBuyItemAlert>(711, new UIData({ storeId: 5, initNum: 4 }));
  // Of the four that are offered he can pay three.
  expect([window.txt_limit.text, window.txt_total.text]).toEqual(['今日限购 : 4/4', '180']);
  // The picker goes past what can be paid, but not past the limit: three taps lead from 3 only to
  // 4.
  for (let i = 0; i < 3; i++) game.tap(window.picker.btn_add);
  expect([window.picker.input.text, window.txt_total.text, window.txt_total.textStyle]).toEqual([
    '4',
    '240',
    '4012',
  ]);
  // Too little money gives a notice and leaves the window open with nothing sent.
  game.tap(window.btn_buy);
  expect(game.data.notices).toEqual(['金币不足']);
  // The button for the most goes to what the money buys, 3, not to the limit of 4.
  game.tap(window.picker.btn_max);
  expect(window.picker.value).toBe(3);
  // Whoever types is not disturbed by what comes into the bag, and sends what he has typed.
  window.picker.input.text = '';
  // Makes the window draw again. The range is still 1 to 4, so the picker is not set anew and its
  // field stays as it is.
  gd.bag.sendNotif(13);
  game.stage.settle();
  window.picker.input.text = `${window.picker.input.text}2`;
  game.tap(window.btn_buy);
  // The last value is the coupon's lid, Long.Zero for none; after the purchase the window is gone.
  expect([game.sent(), uim.getUI(711)]).toEqual([[[16001, 5, 2, Long.Zero]], null]);
});

// Two pieces are already bought in each case, counted in the field that belongs to the row's
// limit. Row 7 gets cheaper with each piece, so the third costs 80. isActivity changes the wording
// only for the limit that lasts forever, as the two cases of row 10 show; weekly and server limits
// keep theirs.
test.each([
  { storeId: 7, bought: 'dayBuyNum', price: '80', limit: '今日限购 : 3/5' },
  { storeId: 8, bought: 'week2BuyNum', price: '9', limit: '每周限购 : 4/6', isActivity: true },
  { storeId: 10, bought: 'lifeBuyNum', price: '7', limit: '永久限购 : 4/6' },
  { storeId: 10, bought: 'lifeBuyNum', price: '7', limit: '活动限购 : 4/6', isActivity: true },
  { storeId: 9, bought: 'serverDayBuyNum', price: '5', limit: '全服限购 : 48/50', isActivity: true },
])('row $storeId tells what was bought of it: $limit', ({ storeId, bought, price, limit, isActivity }) => {
  gd.store.storeInfoDic[storeId] = { storeId, [bought]: 2 } as never;
  const window = game.open<StoreBuyItemAlert>(711, new UIData({ storeId, initNum: 1, isActivity }));
  expect([window.txt_price.text, window.txt_limit.text]).toEqual([price, limit]);
});

test('who cannot use the goods yet reads it before he pays', () => {
  gd.player.level = 9;
  const window = game.open<StoreBuyItemAlert>(711, new UIData({ storeId: 6, initNum: 1 }));
  expect(window.txt_need.text).toBe('需要10级');
  gd.player.level = 10;
  // Showing the window again draws it with the new level, and the reference from before still
  // holds.
  uim.show(711, new UIData({ storeId: 6, initNum: 1 }));
  expect(window.txt_need.visible).toBe(false);
});

test('a part of a stack can be thrown away', () => {
  const lid = Long.fromNumber(77);
  // Purpose 3 is to discard. The picker starts at the whole stack of 20, so one step down gives
  // 19.
  const window = game.open<SelectCountPop>(683, new UIData(3, [POTION, lid, -1, 20]));
  game.tap(window.picker.btn_reduce);
  game.tap(window.btn_ok);
  expect(game.sent()).toEqual([[67046, Long.fromNumber(77), 19]]);
  expect(gd.using.nowcck).toBe(lid);
});

test('a purchase goes out with the chosen coupon, or with none', () => {
  const items = [3, 4].map((n) => ({ itemId: POTION, lid: Long.fromNumber(n) }));
  const choice = new UIData({ items, cfg: tables.store[6], count: 2 });
  const window = game.open<CouponPop>(727, choice);
  // The second row is tapped because the first is preselected: lid 4 in the message proves that
  // the tap counted.
  game.tap(window.list.rowOf(1)!);
  game.tap(window.btn_ok);
  game.tap(game.open<CouponPop>(727, choice).btn_without);
  expect(game.sent()).toEqual([
    [16001, 6, 2, Long.fromNumber(4)],
    [16001, 6, 2, Long.Zero],
  ]);
});

test('vouchers can pay for a recharge', () => {
  // 40 plain vouchers cover the price of 30, and no bound ones are given.
  hold(888, 40);
  const window = game.open<RechargeAlert>(737, new UIData({ rcfg: tables.recharge[9] }));
  expect(window.txt_text.text).toContain('充值券代替');
  game.tap(window.btn_item);
  expect(game.sent()).toEqual([[39104, 9]]);
});

test('the dead hero goes to town when he does not choose in time', () => {
  // 7 ingots don't cover the cost of 20, so the town is the golden button.
  gd.bag.coins[20] = 7;
  const window = game.open<ReliveDialog>(992, new UIData({ killerName: '狼王', time: 3, cost: 20 }));
  expect(window.txt_cost.text).toBe('原地复活需要20元宝，现有7');
  expect([window.btn_town.skinName, window.btn_here.skinName]).toEqual(['GoldButton', 'BronzeButton']);
  gd.bag.coins[20] = 30;
  // The new number of ingots is only drawn once the bag announces a change.
  gd.bag.sendNotif(5);
  game.stage.step(50);
  expect([window.txt_cost.text, window.btn_here.skinName]).toEqual([
    '原地复活需要20元宝，现有30',
    'GoldButton',
  ]);
  // A tap beside the window must not close it.
  game.tap({ x: 5, y: 5 });
  // His finger was on its way to a skill.
  game.tap(window.btn_here);
  expect(game.sent()).toEqual([]);
  // By now the window has been open long enough to take taps.
  game.stage.step(700);
  game.tap(window.btn_here);
  expect([game.sent(), window.btn_town.label]).toEqual([[[67025, 1]], '回城复活(3)']);
  // The first request did not close the window or stop the countdown, so after the three seconds
  // the one for the town follows.
  game.stage.step(3100);
  expect(game.sent()).toEqual([[67025, 0]]);
});
