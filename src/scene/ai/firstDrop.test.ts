/*
 * Starts a game with one reward row for pieces 11 and 12, drops a piece and checks whether the
 * reminder window opens.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { cm, gd, uim } from '#registry';
import { startGame } from '../../../tests/harness/game';
import { UIBase } from '#ui/framework/UIBase';
import type { DropObject } from '../record/DropObject';
import { remindFirstDrop } from './firstDrop';

const REMINDER = 2002;
afterEach(() => vi.restoreAllMocks());

it.each([
  ['any piece of the row', 12, {}, true],
  ['another piece', 13, {}, false],
  ['the player has had his rewards', 12, { personalCount: 1 }, false],
  ['his reward waits for him', 12, { personalRewardCount: 1 }, false],
  ['all rewards are gone', 12, { serverCount: 5 }, false],
])('a first find is told as long as it brings something: %s', async (_, itemId, had, isTold) => {
  const activitys = { 408001: { timeType: 3, fixOverTime: 4_000_000_000 } };
  const zhuangbeishoubao = { 1: { equipId: '11#12', count: 5, personalCount: 1 } };
  const game = await startGame({ tables: { activitys, zhuangbeishoubao }, windows: { [REMINDER]: UIBase } });
  // `had` is spread last, so each case overrides only its own counter: `serverCount: 5` meets the
  // row's `count` of 5, and no reminder is expected.
  gd.drops.zhuangBeiShouBao = [
    { cfgId: 1, serverCount: 0, personalCount: 0, personalRewardCount: 0, ...had },
  ];
  // The activity and the claims must be in place before this call, which reads both at once.
  remindFirstDrop({ itemId, config: cm.item[itemId] } as unknown as DropObject);
  expect(uim.getUI(REMINDER) !== null).toBe(isTold);
  game.end();
});
