/*
 * Plays the treasure windows and panels in a started game with small tables: messages are fed in,
 * buttons tapped and time stepped, then what was sent or told is compared. Reading game.sent()
 * also empties it, so an expectation covers what was sent since the last reading. The steps of a
 * test build on each other: bag, coins and counts of the day stay as the step before left them.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { panelOf, panelWindows } from '../../../../tests/harness/panels';
import { textsOf } from '../../../../tests/harness/texts';
import { Long } from '#platform/Long';
import { gd, ncm, uim } from '#registry';
import type { AlertDialog } from '#ui/framework/alerts/AlertDialog';
import { HomeRightActiveType as Kind } from '#logic/maps/HomeRightActiveType';
import { UIData } from '#ui/framework/UIData';
import type { SidePanel } from '#ui/units/panels/SidePanel';
import type { DigButtonCtrl } from './DigButtonCtrl';
import { panels } from './panels';
import type { ZWayGetDialog2 } from './ZWayGetDialog2';

const [SHOVEL, TICKET, COIN] = [61, 62, 2];
const HUNT = 5;
/**
 * The day allows 100 flights, 10 of them free, by 10 or 50 at once. The bundles of a day cost 10,
 * 20 and 30 coins, and there is no price for a fourth.
 */
const tables = {
  item: {
    [SHOVEL]: { 0: SHOVEL, 1: 3, 2: '铲' },
    [TICKET]: { 0: TICKET, 1: 3, 2: '票', 9: 4 },
    [COIN]: { 0: COIN, 1: 1, 2: '元宝' },
  },
  fortreasureCost: { [HUNT]: [{ cost: `${SHOVEL}#1`, price: `${COIN}#10`, times: 1 }] },
  global: {
    43046: { value: '10#50' },
    43047: { value: '100' },
    43048: { value: '10' },
    43049: { value: `${TICKET}#1` },
    43052: { value: '10' },
    42801: { value: '6000' },
    43054: { value: '10' },
  },
  cxh: Object.fromEntries([1, 2, 3].map((id) => [id, { id, cost: `${COIN}#${id * 10}` }])),
};
let game: Game;
beforeEach(async () => {
  game = await startGame({ tables, windows: panelWindows(panels) });
});
afterEach(() => game.end());

it('flights are free at first, then take tickets, which are bought when the hero says so', () => {
  const panel = game.open<SidePanel>(panelOf(Kind.bingdongbaozang));
  // Sets how many flights the day has seen, with no bundle bought.
  const flown = (count: number) => game.receive(220004, { count, buyCount: 0 });
  flown(0);
  game.tap(panel.acts.buttonOf(0)!);
  expect(game.sent()).toEqual([[220006, 10]]);
  flown(10);
  game.tap(panel.acts.buttonOf(0)!);
  // The free flights are used up and the bag is empty, so the tap opens the ticket window and
  // sends nothing.
  expect([game.sent(), !!uim.getUI(450)]).toEqual([[], true]);
  uim.hide(450);
  // Row 3 is the switch for buying without asking, after the time, the treasures left and the
  // ticket cost.
  game.tap(panel.lines.rowOf(3)!);
  fillBag({ itemId: TICKET, count: 25 });
  game.tap(panel.acts.buttonOf(1)!);
  expect([game.sent(), game.data.notices]).toEqual([[], ['元宝不足']]);
  // The refused payment left a dialog on this layer; it is put away before the next try.
  game.tap((uim.layer(2001).children.at(-1) as AlertDialog).btn_cancel);
  // 50 flights with 25 tickets need 3 bundles, which cost 10 + 20 + 30 = 60 coins, so this is just
  // enough.
  gd.bag.coins[COIN] = 60;
  game.tap(panel.acts.buttonOf(1)!);
  // The purchase must come before the flights that use its tickets.
  expect(game.sent()).toEqual([
    [220007, 3],
    [220006, 50],
  ]);
  // Nothing is bought for flights that the day no longer allows.
  flown(60);
  // Only 40 flights are left, so 50 are refused before any tickets are counted.
  game.tap(panel.acts.buttonOf(1)!);
  expect(game.sent()).toEqual([]);
  flown(100);
  expect([panel.acts.visible, textsOf(panel.lines).at(-1)]).toEqual([false, '今日随机飞次数已用完']);
});

it('bundles of tickets cost what is due after those bought today', () => {
  gd.bag.coins[COIN] = 50;
  game.receive(220004, { count: 0, buyCount: 1 });
  const window = game.open<ZWayGetDialog2>(450, new UIData(3));
  // One bundle is bought already, so of the three asked for only the second and third have a
  // price: 20 + 30 = 50 coins for 20 tickets.
  expect(textsOf(window)).toEqual(expect.arrayContaining(['50/50', '今日购买  (9/10)', '20']));
  game.tap(window.deal.btn);
  expect(game.sent()).toEqual([[220007, 2]]);
});

it('a shovel that is missing is offered for money; who says so is not asked again', () => {
  const bar = game.open<DigButtonCtrl>(205, { data: HUNT, args: [] });
  const alert = () => uim.layer(2001).children.at(-1) as AlertDialog | undefined;
  gd.bag.coins[COIN] = 10;
  game.stage.step(600);
  game.tap(bar.img_dig1);
  expect([game.sent(), alert()?.txt_text.text]).toEqual([[], '还需要1个铲，是否花费10元宝购买1个']);
  // With the box ticked, the next dig without a shovel goes out with no question.
  alert()!.cb_select.selected = true;
  game.tap(alert()!.btn_agree);
  game.stage.step(500);
  game.tap(bar.img_dig1);
  fillBag({ itemId: SHOVEL, count: 1 });
  game.tap(bar.img_dig1);
  // The first dig was agreed to, the second was not asked about, and the third had a shovel in the
  // bag.
  expect(game.sent()).toEqual(Array(3).fill([11011, HUNT, 1]));
  // Who can't pay hears it here, where he is also told what helps.
  fillBag();
  gd.bag.coins[COIN] = 0;
  game.stage.step(600);
  // Clears what was sent so far, so that the expectation below sees this tap alone.
  game.sent();
  game.tap(bar.img_dig1);
  expect([game.sent(), game.data.notices]).toEqual([[], ['元宝不足']]);
});

it('finds, which go to the warehouse, are told at once: equal ones together, the best last', () => {
  game.open(205, { data: HUNT, args: [] });
  const show = vi.spyOn(ncm, 'show');
  const item = [TICKET, SHOVEL, SHOVEL].map((itemId) => ({ itemId, count: 2 }));
  // Only the finds of the hunt that the bar was opened for are told; its two lots of 2 shovels
  // become one of 4.
  for (const activityId of [HUNT, HUNT + 1]) game.receive(11012, { activityId, huntCount: 3, item });
  // Tags are stripped, so the wording is compared without its markup.
  const told = show.mock.calls.map(([lines]) => String(lines).replaceAll(/<[^>]+>/g, ''));
  expect(told).toEqual(['获得 铲*4,获得 票*2']);
});

it('a flag is taken once the bar is full, not when the hero leaves it', () => {
  gd.player.unionid = Long.fromNumber(4);
  gd.crossunionoccupy.curNpcId = 77101;
  game.open(352);
  game.stage.step(5000);
  uim.hide(352);
  // The bar was not full when it was closed; had it gone on running, this time would have filled
  // it and sent the message.
  game.stage.step(5000);
  expect(game.sent()).toEqual([]);
  game.open(352);
  game.stage.step(6100);
  expect(game.sent()).toEqual([[218003, '77101', gd.player.unionid, 0]]);
});
