/*
 * Runs the camp windows in a started game with small tables: taps go in, and the messages sent and
 * notices shown are compared. game.sent() hands out what was sent since its last call, so a call
 * whose result is dropped clears away what opening a window has sent. Each test gets a fresh game,
 * and state is set straight on gd or comes through game.receive.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { fullCamp } from '#logic/guild/camp';
import { serverNow } from '#logic/time/server';
import { Long } from '#platform/Long';
import { gd } from '#registry';
import { AlertDialog } from '#ui/framework/alerts/AlertDialog';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { balance, type UnionCampPanel, waitText } from './UnionCampPanel';
import type { UnionCampPop } from './UnionCampPop';
import type { ZhenYingTaskPop } from './ZhenYingTaskPop';

/**
 * Shared by the rows below: cd is in seconds, limit is the day's allowance, and best joins the
 * best item with its price, 20 of item 2.
 */
const work = { cd: 5, lqcd: 20, limit: 2, best: '20009356|2#20', probability: '20009356#5', itemtaskid: '' };
const tables = {
  global: {
    43170: { value: '600000' },
    43191: { value: '2#50' },
    43200: { value: '20009356' },
    43204: { value: '1&2' },
  },
  item: { 2: { 1: 1, 2: '灵符' }, 20009356: { 1: 3 } },
  zhenyingbanzhuan: {
    2: [
      { id: 1, ...work },
      { id: 2, ...work },
    ],
    4: [{ id: 3, ...work }],
  },
};

let game: Game;
const panel = (): UnionCampPanel =>
  game.open<UnionCampPop>(723, { data: null, args: [0] }).page as UnionCampPanel;
const strengths = (jingYun: number, shenFeng: number): void =>
  gd.zhenying.updateZYShiLiInfo({ jingYun, shenFeng, jingYunCount: 0, shenFengCount: 0, buffer: 0 });
const lead = (position: number): void => {
  gd.player.uid = Long.fromNumber(1);
  gd.union.unionMemberList = [{ id: gd.player.uid, position } as never];
};
beforeEach(async () => {
  game = await startGame({ tables });
});
afterEach(() => game.end());

// The columns are both strengths, the first camp's share and the full camp, 0 for none. 2 to 1
// leaves both open at 66, while 3 to 1 fills the first.
it.each([
  [0, 0, 50, 0],
  [1, 0, 100, 1],
  [2, 1, 66, 0],
  [3, 1, 75, 1],
  [1, 3, 25, 2],
])('weighs camps of %i and %i', (one, other, share, full) => {
  strengths(one, other);
  expect([balance(), fullCamp()]).toEqual([share, full]);
});

it('tells how long a guild has to wait', () => {
  expect([58_200, 59_200, 61_000, 3_601_000].map(waitText)).toEqual([
    '59秒',
    '01:00秒',
    '01:01秒',
    '1:00:01秒',
  ]);
});

it('lets officers choose a camp, at a price soon after the last one', () => {
  const page = panel();
  game.sent();
  // Uneven but with neither camp full, so the first tap fails on rank alone.
  strengths(2, 1);
  game.tap(page.btn_join1);
  expect([game.sent(), game.data.notices]).toEqual([
    [],
    ['当前权限不足，只有行会会长和副会长才可以选择阵营'],
  ]);
  lead(5);
  game.tap(page.btn_join1);
  expect(game.sent()).toEqual([[262001, 1, 0]]);
  gd.serv.servertime = 1_000_000_000;
  gd.zhenying.lastExit = serverNow() - 1000;
  gd.bag.coins[2] = 50;
  game.tap(page.btn_join2);
  const question = game.uim.layer(2001).children.find((view) => view instanceof AlertDialog) as AlertDialog;
  expect([question.txt_text.text, game.sent()]).toEqual([
    '距离上次退出阵营CD还有09:59秒，消耗50灵符可立即加入阵营!',
    [],
  ]);
  game.tap(question.btn_agree);
  expect(game.sent()).toEqual([[262001, 2, 1]]);
});

it('leads to the camp who gets one while he looks, and nobody who has one', () => {
  gd.zhenying.chooseZhenYing = 1;
  panel();
  game.sent();
  game.receive(262002, { type: 1, lastExit: Long.Zero });
  expect([game.sent(), !!game.uim.getUI(723)]).toEqual([[], true]);
  game.uim.hide(723);
  // Closed and opened again without a camp, so that the page notes 0 and the next message counts
  // as joining.
  gd.zhenying.chooseZhenYing = 0;
  panel();
  game.sent();
  game.receive(262002, { type: 2, lastExit: Long.Zero });
  game.stage.step();
  expect([game.sent(), game.uim.getUI(723), !!game.uim.getUI(862)]).toEqual([[[72001, 20044]], null, true]);
});

it('works for the camp as often as a day allows, and never for what is held already', () => {
  gd.zhenying.chooseZhenYing = 1;
  const window = game.open<ZhenYingTaskPop>(801, { data: null, args: [2] });
  game.tap(window.btn_get);
  expect(game.sent()).toEqual([[262009, 1]]);
  game.tap(window.btn_begin);
  // The work takes 5 seconds, so its message goes out only within this step of 5,100 ms, while the
  // paid way above sent at once.
  game.stage.step(5100);
  expect(game.sent()).toEqual([[262008, 1]]);
  fillBag(20009356);
  game.tap(window.btn_begin);
  // The best item is still in the bag, but the day's limit is checked first, so the second notice
  // differs from the first.
  gd.zhenying.bzCount = 2;
  game.tap(window.btn_begin);
  expect([game.sent(), game.data.notices]).toEqual([
    [],
    ['当前已是最高品质，无需替换', '今日完成次数已达上限'],
  ]);
});
