/*
 * Tests the ranking window from the requests it sends to the rows, the own place and the outfit.
 * Before each test the window is opened with the player's uid set to 3. `arrive` then plays the
 * answer with a list whose uids count up from 1, so the third row is the player himself. `asked`
 * gives the messages sent since its last call, so the order of these calls matters.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import { RankModel } from '#net/models/RankModel';
import { Long } from '#platform/Long';
import { gd } from '#registry';
import { blankListing } from '../../../../sandbox/server/blank';
import type { RankPanel } from './RankPanel';
import type { RankPop } from './RankPop';

const WINDOW = 529;
const [ASK, LOOK] = [26001, 6006];
const [LEVELS, TOWER, WARRIORS] = [1, 16, 11];
/**
 * Rebirth 1 reads as 2转, followed by the level. Rebirth 9 gives 101, which is above 100, so the
 * level is left out: 101转.
 */
const tables = { zhuanshengtype: { 1: { level: 2 }, 9: { level: 101 } } };
const blank = blankListing(RankModel, 2).rankDataBean[0]!;
const ranked = [
  { name: '甲', career: 1, level: 60, rein: 1 },
  { name: '乙', career: 2, level: 50, rein: 9 },
  { name: '丙', career: 2, level: 40, rein: 0 },
];

let game: Game;
let page: RankPanel;
beforeEach(async () => {
  game = await startGame({ tables });
  // Set before the window opens, so the own place is known from the first draw.
  gd.player.uid = Long.fromNumber(3);
  page = game.open<RankPop>(WINDOW).page as RankPanel;
});
afterEach(() => game.end());

const arrive = (rankType: number, rows = ranked) => {
  const rankDataBean = rows.map((row, i) => ({ ...blank, ...row, uid: Long.fromNumber(i + 1) }));
  game.receive(26002, { rankType, rankDataBean });
};
/** Opening stores a text of its own. */
const asked = () => game.sent().filter(([id]) => id !== 8082);
const rows = () => textsOf(page.list).join(' ');

it('shows a ranking with the own place, and looks at the first', () => {
  expect(asked()).toEqual([[ASK, LEVELS]]);
  arrive(LEVELS);
  expect(rows()).toContain('甲 战士 2转60级');
  expect(rows()).toContain('乙 法师 101转');
  // The arrival of a list by itself asks for the details of its first player.
  expect([page.txt_own.text, asked()]).toEqual(['我的排名：3', [[LOOK, Long.fromNumber(1)]]]);
  game.tap(page.list.rowOf(1)!);
  expect(asked()).toEqual([[LOOK, Long.fromNumber(2)]]);
  // What was asked for before comes too late.
  gd.rank.view(Long.fromNumber(1));
  game.stage.settle();
  // The second player is chosen but the details of the first have come, so the outfit must stay
  // hidden.
  expect(page.grp_zb.children[0]!.visible).toBe(false);
});

it('shows nobody else in the place of who has left', () => {
  arrive(LEVELS);
  gd.rank.view(Long.fromNumber(1));
  game.stage.settle();
  game.tap(page.list.rowOf(1)!);
  // Runs past the wait of 500 in `RankPanel`, after which an outfit that doesn't belong to the
  // chosen player is taken away.
  game.stage.step(600);
  expect(page.grp_zb.children[0]!.visible).toBe(false);
});

it('counts the places of one career, until a kind has no careers', () => {
  arrive(LEVELS);
  game.tap(page.btn_career);
  // The menu of careers is not part of the page: it is the last child added to layer 803.
  const menu = game.uim.layer(803).children.at(-1) as unknown as {
    acts: { children: Parameters<Game['tap']>[0][] };
  };
  // The third entry is 法师, career 2.
  game.tap(menu.acts.children[2]!);
  // Two of the three have career 2, and the player, third in the whole list, is second among them.
  expect([page.list.dataProvider?.length, page.txt_own.text]).toEqual([2, '我的排名：2']);
  game.tap(page.tabs.rowOf(1)!);
  arrive(WARRIORS);
  // Rows of careers 1 and 2 show together again, which proves that the filter was dropped along
  // with its button.
  expect([page.btn_career.visible, page.list.dataProvider?.length]).toEqual([false, 3]);
});

it('shows a ranking by kills as the kind that was asked for', () => {
  game.tap(page.tabs.rowOf(1)!);
  const kills = { uid: Long.fromNumber(3), name: '丁', rank: 1, fakeVipLevel: 0, killCount: 9 };
  // The answer names no kind, so it belongs to the ranking asked for last; the empty entry in it
  // has to be skipped.
  game.receive(26006, [{ ...kills, unionName: '明月楼' }, null]);
  expect([rows(), page.txt_own.text]).toEqual([expect.stringContaining('丁 明月楼'), '我的排名：1']);
});

it('says when nobody is ranked', () => {
  arrive(LEVELS, []);
  expect([page.txt_own.text, page.btn_role.visible]).toEqual(['我的排名：未上榜', false]);
});

it('opens on the kind that it is asked for', () => {
  game.sent();
  game.open<RankPop>(WINDOW, { data: TOWER, args: [] });
  // Nothing is asked for the first kind, which a plain opening would start with.
  expect(asked()).toEqual([[ASK, TOWER]]);
});
