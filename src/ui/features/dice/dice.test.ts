/*
 * Plays two throws of the dice window with made-up prices, answering in the server's place. The
 * clock is moved on by hand, so the roll ends without real waiting. The first throw misses, the
 * second wins, and the prize window must get the grown prize.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { gd } from '#registry';
import type { QianghuashiCanshenye } from './QianghuashiCanshenye';

const [DICE, PRIZE, COIN, PRICE] = [412, 413, 60, 20];
const tables = {
  item: { [COIN]: { 1: 3, 2: '铜板' }, 61: { 1: 3, 2: '奖' } },
  global: { 42738: { value: `${COIN}#${PRICE}#${COIN}#5` }, 42739: { value: '61#1#2' } },
};
let game: Game;
beforeEach(async () => {
  game = await startGame({ tables });
  gd.halls.caishenyeInfo = { guessCorrect: 0, guessInCorrect: 0, currentTouZiNumber: 0 };
});
afterEach(() => game.end());

it('the bet that was sent decides, however the player changes his mind while the die rolls', () => {
  fillBag({ itemId: COIN, count: PRICE });
  const pop = game.open<QianghuashiCanshenye>(DICE);
  game.tap(pop.btn_2);
  game.tap(pop.btn_chou.btn);
  expect(game.sent().at(-1)).toEqual([206008, 4]);
  game.tap(pop.btn_1);
  // The bet sent was big and 3 is small, so this is a miss; the small button tapped since would
  // have made it a hit.
  game.receive(206007, { guessCorrect: 0, guessInCorrect: 1, currentTouZiNumber: 3 });
  // The roll takes 14 times 90, so 1260 milliseconds, and is over within this step.
  game.stage.step(2000);
  expect([pop.txt_result.text, game.uim.getUI(PRIZE)]).toEqual(['3点，小，没猜中', null]);
  // The second try is cheaper, and its prize has grown.
  fillBag({ itemId: COIN, count: 5 });
  game.stage.step(2000);
  game.tap(pop.btn_chou.btn);
  expect(game.sent().at(-1)).toEqual([206008, 1]);
  game.receive(206007, { guessCorrect: 1, guessInCorrect: 1, currentTouZiNumber: 2 });
  game.stage.step(2000);
  // One miss adds 2 to the base of 1, hence three of item 61.
  expect(game.uim.getUI(PRIZE)?.opd.data).toBe('61#3');
});
