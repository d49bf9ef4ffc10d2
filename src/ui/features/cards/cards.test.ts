/*
 * Plays the card windows in a started game with small tables of its own: one land with two cards
 * of ten levels, and two stages. `hold` stands for the server's message about levels, so a test
 * starts the game, sets the levels and then opens a window. Taps are judged by the messages sent,
 * the notices and the windows left open. The game is kept in one variable and ended after each
 * test.
 */
import { afterEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import { Long } from '#platform/Long';
import { gd } from '#registry';
import type { HandBookPop } from '../boss/HandBookPop';
import { cardsOf } from './cards';
import type { TuLuRecyclePop, TuLuUpgrade } from './cardPops';
import type { TuLuInfo } from './TuLuInfo';

const [BOOK, TOTAL, CARD, RECYCLE, BAG] = [460, 497, 498, 499, 500];
/**
 * Builds the ten level rows of a card. The id is 100 times the order plus the level, so card 1 at
 * level 5 is 105. Each row gives and costs as much as its level, and the tenth has no next level.
 */
const card = (order: number) =>
  Object.fromEntries(
    Array.from({ length: 10 }, (_, i) => {
      const level = i + 1;
      const row = { id: 100 * order + level, land: 1, landName: '青石洲', order, level, name: '山鸡' };
      const next = level < 10 ? { nextLevel: level + 1 } : {};
      return [level, { ...row, ...next, cost: `61#${level}`, attr: `1#${level}`, attrShow: `1#${level}` }];
    }),
  );
const tables = {
  item: { 61: { 1: 9, 12: '1#50', 19: 'card' } },
  attribute_score: { 1: { description: '生命', type: 1, display2: 1, display3: 1 } },
  tulu: { 1: { 1: card(1), 2: card(2) } },
  tuluReward: { 1: [3, 6].map((needLevel) => ({ land: 1, needLevel, attrShow: `1#${100 * needLevel}` })) },
};

let game: Game;
afterEach(() => game.end());

/**
 * The position gives the card: `hold(2, 3)` puts card 1 at level 2 and card 2 at level 3. A level
 * of 0 is left out of the message, as for a card he lacks.
 */
const hold = (...levels: number[]) =>
  game.receive(210004, {
    unlockedHandbookCids: [],
    requiredRewardCids: [],
    monsterCardProgress: levels.flatMap((value, i) => (value ? { key: i + 1, value } : [])),
  });

it('activates a card, raises it, and stops at the top', async () => {
  game = await startGame({ tables });
  hold();
  const window = game.open<TuLuUpgrade>(CARD, { data: cardsOf(1)[0], args: [] });
  // The result is dropped on purpose: what opening the window sends is not part of the expectation
  // below.
  game.sent();
  game.tap(window.step.deal.btn);
  hold(4);
  game.stage.step(400);
  game.tap(window.step.deal.btn);
  // Activating asks for the first row, 101. After the server has told level 4, the same button
  // asks for the fifth, 105.
  expect(game.sent()).toEqual([
    [210002, 101, false],
    [210002, 105, false],
  ]);
  game.uim.hide(CARD);
  // Set before the codex opens, so its first row is already at the top and a tap must give the
  // notice only.
  hold(10);
  const page = game.open<HandBookPop>(BOOK, { data: null, args: [0] }).page as TuLuInfo;
  game.tap(page.list.rowOf(0)!);
  expect([game.data.notices, game.uim.getUI(CARD)]).toEqual([['已升级到满级'], null]);
  game.tap(page.btn_bag);
  expect(game.uim.getUI(BAG)).toBeTruthy();
  game.uim.hide(BOOK);
  expect(game.uim.getUI(BAG), 'what the page has opened goes with it').toBeNull();
});

it('tells what whole stacks of cards bring', async () => {
  game = await startGame({ tables });
  // One stack of 40 cards at 50 each makes the 2000 expected below.
  gd.bag.tuluList = [{ configId: 61, uniqueId: Long.fromNumber(1), count: 40 }] as never;
  const window = game.open<TuLuRecyclePop>(RECYCLE);
  game.tap(window.btn_selectAll);
  expect(textsOf(window)).toContain('2000');
});

// Levels 1 and 1 total 2, short of the first stage at 3. Levels 2 and 3 give 5 and the stage's
// 300. Levels 10 and 10 give 20 and only the second stage's 600, not 900.
it.each([
  [[1, 1], '2'],
  [[2, 3], '305'],
  [[10, 10], '620'],
])('cards at %j give %s with the last stage of their land', async (levels, sum) => {
  game = await startGame({ tables });
  hold(...levels);
  expect(textsOf(game.open(TOTAL)).join()).toContain(sum);
});
