/*
 * Tests the page of passes inside the relics window: which layer may be entered, and how a list of
 * three wishes is put together. Each test feeds the state of the passes through open, which
 * returns the fresh page, and then taps its way to the message that should go out.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { TianguanModel } from '#net/models/TianguanModel';
import { uim } from '#registry';
import type { AlertDialog } from '#ui/framework/alerts/AlertDialog';
import { UIData } from '#ui/framework/UIData';
import { blankListing } from '../../../../sandbox/server/blank';
import type { ShengQiPop } from '../relics/ShengQiPop';
import type { YongChuangTianGuanPanel } from './YongChuangTianGuanPanel';

const RELICS = 245;
const [STATE, ENTER, WISH] = [174001, 174003, 174008];
const item = { 1: 3, 2: '币', 19: 'stone' };
const tables = {
  item: { 1: { 0: 1, ...item }, 61: { 0: 61, ...item }, 62: item, 63: item, 64: item },
  monster: { 7: { name: '守关' } },
  monsterWave: { 5: { mid: 7 } },
  duplicate: { 5: { id: 5, mapId: 50, mWaveid: '5' } },
  tianguan: { 1000: [1, 2, 3].map((layer) => ({ layer, duplicate: 5, showReward: '61#1' })) },
  global: { 43228: { value: '61#2' }, 43227: { value: '61#62#63#64' }, 43236: { value: '1#2#3#4' } },
};

let game: Game;
beforeEach(async () => {
  game = await startGame({ tables });
});
afterEach(() => game.end());

/**
 * Starts from a blank listing so that the fields a test doesn't care about are filled. The dalu of
 * 1000 must match the key in the tianguan table. What the opening sent is dropped at the end.
 */
function open(layer: number, yuanWangList: number[] = []): YongChuangTianGuanPanel {
  const passes = { ...blankListing(TianguanModel, 1)[0]!, dalu: 1000 };
  game.receive(STATE, [{ ...passes, layer, yuanWangList }]);
  const { page } = game.open<ShengQiPop>(RELICS, new UIData(null, 1));
  game.sent();
  return page as YongChuangTianGuanPanel;
}

// Rows count from 0 and layers from 1. With layer 1 passed, row 0 only points on to layer 2, and
// row 2, layer 3, is still locked. With layer 2 passed, the page itself picks layer 3.
it('lets the hero enter only the next layer, and goes on to the one after it', () => {
  fillBag({ itemId: 61, count: 2 });
  const page = open(1);
  game.tap(page.list.rowOf(0)!);
  expect([page.btn_go.visible, page.txt_hint.text]).toEqual([false, '请前往第2层']);
  game.tap(page.list.rowOf(2)!);
  expect(page.txt_hint.text).toBe('请先通关上一层');
  const next = open(2);
  expect([next.boss?.key, next.btn_go.visible]).toEqual([2, true]);
  game.tap(next.btn_go);
  expect(game.sent()).toEqual([[ENTER, 1000]]);
});

// One wish, 2, is there from the start. Row 0 adds 1 to the second slot, and two wishes bring up a
// question, which is cancelled. Row 2 adds 3, row 3 finds the list full, and the three go out in
// the order of their slots.
it('takes three wishes, refuses a fourth, and asks before it sends fewer', () => {
  const page = open(0, [2]);
  const wishes = () => page.wishes;
  const question = () => uim.layer(2001).children.at(-1) as AlertDialog;
  game.tap(page.btn_wishList);
  game.tap(wishes().slots.rowOf(1)!);
  game.tap(wishes().list.rowOf(0)!);
  game.tap(wishes().btn_select);
  expect(game.sent()).toEqual([]);
  game.tap(question().btn_cancel);
  game.tap(wishes().list.rowOf(2)!);
  game.tap(wishes().list.rowOf(3)!);
  expect(question().txt_text.text).toBe('愿望单已满');
  game.tap(question().btn_agree);
  game.tap(wishes().btn_select);
  expect(game.sent()).toEqual([[WISH, 1000, [2, 1, 3]]]);
});
