/*
 * Plays the window that lets a player pick rewards from a box, in a started game with a small item
 * table. Each test puts boxes into the bag, opens window 559 on one of them and taps its cards.
 * What the cards and texts then show, or the requests that game.sent() returns, is compared with
 * the expected values. The order matters: the bag is filled before the window opens.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { ItemColumn } from '#config/rows/item';
import { Notif } from '#data/Notif';
import { Long } from '#platform/Long';
import type { Skins } from '#platform/ui/skin/Skins';
import { cm, gd } from '#registry';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import type { GiftBagPop } from './GiftBagPop';

const box = (useKind: number, openCost = '') => ({
  [ItemColumn.kind]: 3,
  [ItemColumn.useKind]: useKind,
  [ItemColumn.useParam]: '101#1;102#5;103#1',
  [ItemColumn.openCost]: openCost,
  [ItemColumn.stack]: 10,
});
const item = Object.fromEntries([101, 102, 103].map((id) => [id, { [ItemColumn.kind]: 3 }]));

let game: Game;
/**
 * The window gets the box's whole row as its data, not the id, so the row must be in cm.item by
 * then.
 */
const open = (id: number): GiftBagPop => game.open(559, { data: cm.item[id], args: [] });
const choice = (window: GiftBagPop, i: number): Skins['GiftBagItemRenderSkin'] =>
  window.list.rowOf(i) as unknown as Skins['GiftBagItemRenderSkin'];
beforeEach(async () => {
  // Column 0 repeats the id, because the row is all that open() hands over and the requests must
  // still name 306 or 308.
  const tables = { item: { ...item, 306: { ...box(222), 0: 306 }, 308: { ...box(327, '1#5'), 0: 308 } } };
  game = await startGame({ tables });
});
afterEach(() => game.end());

it('spreads several boxes over the choices, and never more than may be opened at once', () => {
  fillBag({ itemId: 306, count: 30 });
  const window = open(306);
  game.tap(window.btn_get);
  expect(game.data.notices).toEqual(['请选择想要的奖励']);
  // Seven of the ten go to item 101, which leaves three for the next card. So the 50 typed there
  // is cut to 3, and 7 + 3 gives the 10/10 of the text, although 30 boxes are held.
  for (let i = 0; i < 7; i++) game.tap(choice(window, 0).btn_add);
  const { input } = choice(window, 1);
  input.focus();
  input.text = '50';
  input.blur();
  game.stage.step();
  expect([input.text, window.txt_count.text]).toEqual(['3', '当前已开启 10/10个']);
  game.tap(window.btn_get);
  // One request goes out for each choice with a count; 103 was left at 0 and has none.
  expect(game.sent()).toEqual([
    [10004, 7, 306, Long.Zero, 101, 0],
    [10004, 3, 306, Long.Zero, 102, 0],
  ]);
});

it('takes one of the card that was tapped last, until the player counts himself', () => {
  fillBag({ itemId: 306, count: 5 });
  const window = open(306);
  const counts = () => [0, 1, 2].map((i) => choice(window, i).input.text);
  for (const i of [0, 1]) game.tap(choice(window, i).txt_name);
  expect(counts()).toEqual(['0', '1', '0']);
  // From this tap on the counts are the player's own, so the tap on the name of card 0 below moves
  // nothing.
  game.tap(choice(window, 2).btn_add);
  game.tap(choice(window, 0).txt_name);
  expect(counts()).toEqual(['0', '1', '1']);
  game.tap(choice(window, 1).btn_reduce);
  game.tap(choice(window, 2).btn_reduce);
  expect(counts()).toEqual(['0', '0', '0']);
});

it('follows what comes while the player chooses', () => {
  // Reads `window`, which is declared further down, so it may run only after that line.
  const counted = (count: number): string => {
    fillBag({ itemId: 306, count });
    gd.bag.sendNotif(Notif.BAG);
    game.stage.step();
    return window.txt_count.visible ? window.txt_count.text : '';
  };
  fillBag({ itemId: 306, count: 1 });
  const window = open(306);
  game.tap(window.list.rowOf(1)!);
  expect([counted(1), counted(2), counted(5)]).toEqual(['', '当前已开启 1/2个', '当前已开启 1/5个']);
  game.tap(window.btn_get);
  expect(game.sent()).toEqual([[10004, 1, 306, Long.Zero, 102, 0]]);
});

it('opens a box that has a price one at a time', () => {
  fillBag({ itemId: 308, count: 3 });
  const window = open(308);
  expect([window.txt_count.visible, window.price.visible]).toEqual([false, true]);
  game.tap(window.list.rowOf(1)!);
  game.tap(window.btn_get);
  // The window is gone after one box, though two more were held.
  expect([game.sent(), game.uim.getUI(559)]).toEqual([[[10004, 1, 308, Long.Zero, 102, 0]], null]);
});

it('marks what the hero wears already and can use only once', () => {
  const art = (id: number) => ({
    0: id,
    [ItemColumn.kind]: 2,
    [ItemColumn.slot]: 900 + id,
    [ItemColumn.stack]: 1,
  });
  Object.assign(cm.item, { 101: art(101), 102: art(102) });
  // Only 101 is worn, under slot 900 + 101 = 1001. So 102 stays unmarked although it is the same
  // kind of gear, and 103 keeps its plain row.
  gd.worn.equipInfo = { 1001: { itemId: 101 } } as never;
  fillBag({ itemId: 306, count: 1 });
  const window = open(306);
  expect([0, 1, 2].map((i) => choice(window, i).img_owned.visible)).toEqual([true, false, false]);
});
