/*
 * Starts a game with tables of its own, taps as a player would and compares the messages that
 * leave for the server.
 */
import { afterEach, expect, it } from 'vitest';
import { FAILS } from '../../../../tests/harness/gameData';
import { type Game, startGame } from '../../../../tests/harness/game';
import { UIData } from '#ui/framework/UIData';
import type { YuanBaoTianTang1 } from './YuanBaoTianTang';
import type { YuanBaoTianTangEnter } from './YuanBaoTianTangEnter';

const [TICKET, ENTRY] = [459, 209];
const row = (id: number, conditions = '') => ({ id, useItem: '5', mapExist: 60, conditions, model: '7' });

let game: Game;
afterEach(() => game.end());

// The second column is the id expected: with the third row failing, the last one that holds is 2;
// with all three failing, the first row, 1, is taken.
it.each([
  [['', '', FAILS], 2],
  [[FAILS, FAILS, FAILS], 1],
] as const)('opens the last heaven whose conditions hold, else the first', async (conditions, id) => {
  const heaven = Object.fromEntries(conditions.map((condition, i) => [i + 1, row(i + 1, condition)]));
  game = await startGame({ tables: { heaven } });
  const window = game.open<YuanBaoTianTang1>(TICKET, new UIData(5));
  game.tap(window.btn_goFight);
  expect(game.sent()).toEqual([[4219, 19858, id]]);
});

it('leads back into the heaven until its time is over', async () => {
  game = await startGame({ tables: { heaven: { 1: row(1) } } });
  game.receive(4222, { cid: 1, mapCreateTime: 0 });
  const entry = game.open<YuanBaoTianTangEnter>(ENTRY);
  game.tap(entry);
  expect([game.sent(), entry.visible]).toEqual([[[4220, 19858]], true]);
  // The heaven was made at second 0 and lasts 60, so 61 seconds later it is over.
  game.stage.step(61_000);
  expect(entry.visible).toBe(false);
});
