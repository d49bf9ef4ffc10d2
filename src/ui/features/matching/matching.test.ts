/*
 * Plays the tile game and its result window with small tables of its own, giving the server's
 * answers by hand and comparing the messages that taps cause. `open` shows window 996 with two
 * tiles, and `move` sends an answer in which nothing happens but what the test names.
 * `game.sent()` empties the list it returns, so a call whose result is dropped clears away the
 * requests made on opening.
 */
import type { Container } from 'pixi.js';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { of } from '../../../../tests/harness/opening';
import { Long } from '#platform/Long';
import { AlertDialog, gd } from '#registry';
import type { MatchingPop } from './MatchingPop';
import type { MatchingResultPop } from './MatchingResultPop';

/**
 * Item 2 pays for all the tools here, and the two settings grant one and two free uses.
 */
const tables = {
  xiaoxiaole: {
    1: { reward: '2#1' },
    2: { moveOutCost: '2#50', disruptOrderCost: '2#30', fallBackCost: '2#10' },
  },
  global: { 46094: { value: '1' }, 46095: { value: '2' } },
  item: { 2: { 0: 2, 1: 1, 2: '灵符' } },
};

let game: Game;
beforeEach(async () => {
  game = await startGame({ tables });
});
afterEach(() => game.end());

const tile = (x: number, more: object = {}) => ({
  level: 0,
  x,
  y: 0,
  category: 1,
  view: true,
  status: 0,
  ...more,
});

/** The window with two tiles, of which the second is covered. */
function open(): MatchingPop {
  const window = game.open<MatchingPop>(996);
  const cardList = [tile(0), tile(2, { view: false })];
  game.receive(284003, { cfgId: 1, cardList, temporaryCardList: [], success: false });
  return window;
}
const move = (changes: object) =>
  game.receive(284004, { lose: 0, cardList: [], temporaryCardList: [], fallBack: false, ...changes });

it('lays the tiles that the server tells of, and asks for those that lie free', () => {
  const window = open();
  const [free, covered] = window.grp_board.children as Container[];
  game.sent();
  game.tap(free!);
  game.tap(covered!);
  // The covered tile has `view` false and takes no tap, so a single message is left, with level, x
  // and y all 0.
  expect(game.sent()).toEqual([[284007, 0, 0, 0]]);
  move({
    cardList: [tile(0, { status: 2 }), tile(2)],
    temporaryCardList: [tile(0), tile(1)],
    fallBack: true,
  });
  // One tile went with status 2 and the other merely turned, so one picture remains. Two in the
  // row are too few to move out, while `fallBack` wakes the undoing.
  expect([window.grp_board.children.length, window.grp_row.children.length]).toEqual([1, 2]);
  expect([window.btn_out.enabled, window.btn_back.enabled]).toEqual([false, true]);
  move({ cardList: [tile(4, { status: 1 })], temporaryCardList: [tile(0), tile(1), tile(2)] });
  expect([window.grp_board.children.length, window.btn_out.enabled]).toEqual([2, true]);
});

it('uses tools for free while the day allows it, then for a price', () => {
  const window = open();
  const questions: string[] = [];
  // The questions are collected and never answered, so a tool that has its price asked sends
  // nothing.
  const ask: typeof AlertDialog.showAlert = (text) => questions.push(String(text)) as never;
  AlertDialog.showAlert = ask;
  const used = (countType: number, countNum: number) => ({
    countType,
    countNum,
    groupId: Long.fromNumber(1),
  });
  // Counter 267 has no use, 268 one of two, and 269 both of two: only the third tool must ask for
  // its price.
  gd.countData.refreshData([used(268, 1), used(269, 2)]);
  // The buttons for moving out and undoing rest until a move brings three tiles in the row and
  // `fallBack`.
  move({ temporaryCardList: [tile(0), tile(1), tile(2)], fallBack: true });
  game.sent();
  for (const button of [window.btn_out, window.btn_mix, window.btn_back]) game.tap(button);
  expect([game.sent(), questions]).toEqual([[[284008], [284011]], ['是否消耗10灵符撤回上一步操作？']]);
});

it('keeps the prize of a cleared board until the server has given it', () => {
  open();
  const window = game.open<MatchingResultPop>(997, of(true));
  game.sent();
  game.tap(window.prize_row.btn!.btn);
  expect([game.sent(), window.btn_again.visible, window.btn_quit.visible]).toEqual([
    [[284006, 2]],
    false,
    false,
  ]);
  // This passes the 3000 that the window waits for a claimed prize. Leaving is then allowed, but a
  // new game still isn't.
  game.stage.step(3100);
  expect([window.btn_again.visible, window.btn_quit.visible]).toEqual([false, true]);
  game.uim.closeTopmost();
  // Window 997 is listed with `esc: false`, so closing the topmost window leaves it open.
  expect(game.uim.getUI(997)).toBe(window);
  game.receive(284005, { receiveList: [], receivedList: [1] });
  game.tap(window.btn_again);
  // The order counts: the old game is left with 284009 before a new one is asked for.
  expect(game.sent()).toEqual([[284009], [284001], [284002]]);
});

it('leaves a lost board only for a price that the player has', () => {
  open();
  const window = game.open<MatchingResultPop>(997, of(false));
  game.sent();
  game.tap(window.btn_continue);
  expect([game.sent(), game.data.notices, window.btn_again.visible]).toEqual([[], ['灵符不足'], true]);
  // Exactly the price of 300 is enough.
  gd.bag.coins[2] = 300;
  game.tap(window.btn_continue);
  expect([game.sent(), game.uim.getUI(997)]).toEqual([[[284012]], null]);
});
