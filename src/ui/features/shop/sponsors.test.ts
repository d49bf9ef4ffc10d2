/*
 * Covers what a sponsor can do: give things back singly or in a lump, claim first finds, and
 * exchange points. Each test starts a game, fills the bag, opens a window and compares the
 * messages sent with the taps made. Some taps are meant to send nothing, so the exact list of
 * messages matters as much as its content. Messages caused by opening are discarded with a bare
 * game.sent().
 */
import { afterEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { FAILS } from '../../../../tests/harness/gameData';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import type { Container } from 'pixi.js';
import { usableCount } from '#logic/items/usable';
import { gd } from '#registry';
import type { OwnDropsPage } from './DropsPages';
import type { ZanZhuDuiHuanMinPop, ZanZhuDuiHuanPop } from './ExchangePops';
import type { TakeBackPage } from './TakeBackPage';
import type { ZanZhuPop } from './ZanZhuPop';

const [SPONSORS, FULL, SMALL] = [299, 298, 297];
const [POINTS, GOLD, BLADE, SPEAR, BOW] = [45, 20, 71, 72, 73];
const always = { timeType: 3, fixStartTime: 1, fixOverTime: 4_102_416_000 };

/**
 * Things to give back are ordered by sort unless one is held. Row 3 would come first with its 0,
 * but its condition fails, so it must stay out even while the bow is in the bag.
 */
const tables = {
  item: Object.fromEntries(
    [POINTS, GOLD, BLADE, SPEAR, BOW].map((id) => [id, { 0: id, 1: 3, 2: `物${id}`, 3: `物${id}` }]),
  ),
  global: { 42963: { value: '45#10&10&20#100' }, 42964: { value: '45#10&20#50' } },
  yuanBaoDuiHuan: { 1: { id: 1, yuanbaomax: 100 } },
  rmbHuiShou: {
    1: { id: 1, itemid: BLADE, reward: '45#20', sort: 1 },
    2: { id: 2, itemid: SPEAR, reward: '45#20', sort: 2 },
    3: { id: 3, itemid: BOW, reward: '45#20', sort: 0, condition: FAILS },
  },
  activitys: { 455: { id: 455, ...always } },
  huishouQuanFu: {
    1: { id: 1, activityId: 455, equipId: BLADE, reward: '20#1' },
    2: { id: 2, activityId: 455, equipId: SPEAR, reward: '20#1' },
  },
};

let game: Game;
afterEach(() => game.end());

it('takes back what is held and listed, and nothing else', async () => {
  game = await startGame({ tables });
  fillBag(SPEAR, BOW);
  const window = game.open<ZanZhuPop>(SPONSORS);
  const page = window.page as TakeBackPage;
  game.sent();
  const button = (row: number): Container =>
    (page.list.rowOf(row) as unknown as TakeBackPage & { btn_recycle: Container }).btn_recycle;
  // The spear is held and the blade isn't, so row 2 precedes row 1 in spite of the higher sort.
  expect(page.list.dataProvider?.source.map((one) => (one as { row: { id: number } }).row.id)).toEqual([
    2, 1,
  ]);
  // This is the blade, which isn't in the bag, so the tap sends nothing. The next one gives back
  // the spear.
  game.tap(button(1));
  game.tap(button(0));
  // It is gone, and the next thing stands in its place before the double tap is over.
  fillBag(BLADE);
  // After 200 ms a tap on the same place is still ignored; without that, a double tap would give
  // away the blade that moved up. The further 400 ms let the pause run out.
  game.stage.step(200);
  game.tap(button(0));
  expect(game.sent()).toEqual([[10048, 2]]);
  game.stage.step(400);
  game.tap(page.btn_yiJianHuiShou);
  expect(game.sent()).toEqual([[10056, [1]]]);
});

it('never gives back in a lump what is insured or better than what is worn', async () => {
  // The blade gets values that make it better than what is worn, while the spear keeps plain ones,
  // so the lump takes the spear alone.
  const better = { 0: BLADE, 1: 2, 2: '剑', 23: 1, 39: 90 };
  const item = { ...tables.item, [BLADE]: better, [BOW]: { 0: BOW, 1: 2, 23: 9 } };
  const compound_id = { 1: { type4: 1, itemid1: `${BOW}#1` } };
  game = await startGame({ tables: { ...tables, item, compound_id } });
  fillBag(BLADE, SPEAR);
  const page = game.open<ZanZhuPop>(SPONSORS).page as TakeBackPage;
  game.sent();
  game.tap(page.btn_yiJianHuiShou);
  expect(game.sent()).toEqual([[10056, [2]]]);
  const [blade] = gd.bag.equipList;
  // Insurance goes by lid, the single piece, and takes the blade out of the usable count: 0
  // blades, 1 spear.
  gd.insure.changeInsure({ lid: blade!.lid, insured: true });
  expect([BLADE, SPEAR].map((id) => usableCount(id))).toEqual([0, 1]);
  // All of a kind would go: also the one that a recipe takes.
  fillBag(BOW, BOW);
  expect(gd.zanZhu.canSpare(BOW)).toBe(false);
});

it('claims first finds one by one', async () => {
  game = await startGame({ tables });
  const window = game.open<ZanZhuPop>(SPONSORS);
  window.onRadioSelected(2);
  // Find 2 can be claimed and moves ahead of find 1, for which the server reported nothing. The
  // claim carries the activity and the id of the find.
  game.receive(4192, { activityID: 455, rewards: [{ cfgId: 2, state: 1 }] });
  const { list } = window.page as OwnDropsPage;
  game.sent();
  expect([0, 1].map((i) => textsOf(list.rowOf(i)!).find((text) => text.startsWith('物')))).toEqual([
    '物72',
    '物71',
  ]);
  game.tap((list.rowOf(0) as unknown as { btn: Container }).btn);
  expect(game.sent()).toEqual([[4193, 455, 2]]);
});

// With 60 of the daily 100 used, 40 are left, too few for the second button; with 50 used it
// passes. In the same way 9 yuan fail the first button and 10 are enough.
it.each([
  { held: 9, yuan: 100, done: 0, notice: '物45不足，无法兑换', notice2: '物45不足，无法兑换' },
  {
    held: 60,
    yuan: 9,
    done: 60,
    notice: '真实充值金额不足，无法兑换',
    notice2: '今日剩余可兑换物20不足，无法兑换',
  },
  { held: 60, yuan: 10, done: 50, notice: undefined, notice2: undefined },
])('exchanges ten points of $held with $yuan yuan left', async ({ held, yuan, done, notice, notice2 }) => {
  game = await startGame({ tables });
  fillBag({ itemId: POINTS, count: held });
  const window = game.open<ZanZhuDuiHuanPop>(FULL);
  game.receive(10053, { recharge: yuan, yuanBao: done });
  game.sent();
  // The first button is tapped twice in a row but accounts for one message or one notice, so the
  // repeated tap is dropped. The other button works at once, being held up by its own taps alone.
  for (const button of [window.btn_ten1, window.btn_ten1, window.btn_ten2]) game.tap(button);
  expect(game.data.notices).toEqual([notice, notice2].filter(Boolean));
  expect(game.sent()).toEqual(
    notice
      ? []
      : [
          [10054, 10],
          [10058, 10],
        ],
  );
});

it('leaves the tests of the small exchange to the server', async () => {
  game = await startGame({ tables });
  const window = game.open<ZanZhuDuiHuanMinPop>(SMALL);
  game.sent();
  // The bag holds no points, yet the message goes out: this window doesn't check the amount
  // itself. The button for everything sends 0 instead of a sum.
  game.tap(window.btn_hundred1);
  game.stage.step(500);
  game.tap(window.btn_all1);
  expect(game.sent()).toEqual([
    [10054, 100],
    [10054, 0],
  ]);
});
