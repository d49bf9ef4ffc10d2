/*
 * Plays the arena windows against a simulated game: messages from the server are fed in by number,
 * buttons are tapped, and the tests compare what was sent, which notices came up and which windows
 * are open. The game is started afresh before each test from the same small tables, and the
 * player's uid is set to 1, the id that player(1) carries. Reading game.sent() also empties it, so
 * a bare call drops what opening a window has sent.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import { serverNow } from '#logic/time/server';
import { Long } from '#platform/Long';
import { gd } from '#registry';
import { UIData } from '#ui/framework/UIData';
import type { FigurePage } from '#ui/units/growth/FigurePage';
import type { ChooseNewSkillPop } from './ChooseNewSkillPop';
import type { XiuLuoPiPeiPop } from './XiuLuoPiPeiPop';
import type { XiuLuoPop } from './XiuLuoPop';
import type { XiuLuoRankPop } from './XiuLuoRankPop';
import type { XiuLuoResultPop } from './XiuLuoResultPop';
import type { XiuLuoZhanChangPanel } from './XiuLuoZhanChangPanel';

const [ARENA, MATCHING, RANKING, SKILLS, RESULT] = [318, 582, 581, 752, 3201];
/**
 * Step 11 names 12 as the one that follows it; step 12 keeps the default nextId of 0.
 */
const step = (id: number, score: number, nextId = 0) => ({ id, name: `步${id}`, bigname: '', score, nextId });
const tables = {
  item: { 2: { 1: 3 }, 302: { 1: 3 }, 305: { 1: 3 } },
  global: { 43150: { value: '1#302|3#302' }, 46083: { value: '1#20&2#40' }, 43130: { value: '1#1' } },
  duplicate: { 121352: { limitTimes: '5#5' } },
  xiuluoduanwei: { 1: { 1: step(11, 0, 12), 2: step(12, 100) } },
  xiuluoxunzhang: { 1: { level: 1, nextId: 2, cost: '302#1&305#3' }, 2: { level: 1, star: 1 } },
};
const ME = Long.fromNumber(1);
const someone = { job: 1, sex: 1, camp: 1, dan: 1, stars: 1, winCount: 2, totalCount: 3 };
/**
 * What is passed in more is spread last and wins, so player(5, { camp: 2 }) stands against
 * player(1), who keeps camp 1.
 */
const player = (id: number, more = {}) => {
  const points = { score: 40, leijiScore: 40, rank: 0 };
  return { ...someone, ...points, playerId: Long.fromNumber(id), roleName: `侠${id}`, ...more };
};
const today = { leftCount: 5, recHis: [], todayWinCount: 0, todayCount: 1, recoverTime: 0 };
/**
 * A whole message 126018 for a day with five tries left; a test overrides just the fields it is
 * about.
 */
const counts = (more = {}) => ({ ...today, leftBuyCount: 5, matchState: 0, playerBean: player(1), ...more });

let game: Game;
beforeEach(async () => {
  game = await startGame({ tables });
  gd.player.uid = ME;
});
afterEach(() => game.end());

const openArena = (page = 0) => game.open<XiuLuoPop>(ARENA, new UIData(null, page)).page;

it('a match is asked for in safety only, by the captain of a team', () => {
  const press = () => {
    const { btn_piPei } = openArena() as XiuLuoZhanChangPanel;
    game.stage.step(400);
    game.tap(btn_piPei);
    // Other messages don't matter here: 126001 asks for a match alone, 126030 for one as a team.
    return game.sent().filter(([id]) => id === 126001 || id === 126030);
  };
  expect(press()).toEqual([]);
  expect(game.data.notices.at(-1)).toBe('请使用回城石回到安全区匹配');
  gd.arpgInst.issafe = true;
  // A request that went out also closes the arena, hence the null.
  expect([press(), game.uim.getUI(ARENA)]).toEqual([[[126001, 2]], null]);
  const member = (id: number) => ({ basicPlayerBean: { rid: Long.fromNumber(id) } }) as never;
  // Player 1 is in the team but 2 leads it, so the tap gives a notice and sends nothing.
  Object.assign(gd.group, { myTeam: {}, capTain: member(2), teamMember: [member(2), member(1)] });
  expect([press(), game.data.notices.at(-1)]).toEqual([[], '请由队长申请组队匹配']);
  // Now the captain's rid equals the player's uid, and the team request goes out.
  Object.assign(gd.group, { capTain: member(1) });
  expect(press()).toEqual([[126030]]);
  // Without tries left even the captain is refused, and the arena stays open, unlike after a
  // request that was sent.
  game.receive(126018, counts({ leftCount: 0 }));
  expect([press(), game.data.notices.at(-1), !!game.uim.getUI(ARENA)]).toEqual([[], '挑战次数不足', true]);
});

it('further tries cost what the last price says, and chests are taken once', () => {
  // The bag holds 40 of item 2, the same number that the question about buying must name.
  fillBag({ itemId: 2, count: 40 });
  game.receive(126018, counts({ leftBuyCount: 1 }));
  const page = openArena() as XiuLuoZhanChangPanel;
  game.sent();
  game.tap(page.tries.btn_buy);
  expect(textsOf(game.stage.root).join()).toContain('40');
  game.agree();
  // Two chests are tapped but one message is expected, 126043 with 1 for the first row; the 126023
  // before it is the purchase that was agreed to.
  game.tap(page.chests.list.rowOf(0)!);
  game.tap(page.chests.list.rowOf(1)!);
  expect(game.sent()).toEqual([[126023], [126043, 1]]);
});

it('a search ends by itself or for the player, but not once opponents are found', () => {
  const match = (state: number) => ({ matchType: 2, state, beanList: [player(1)] });
  // State 1 in message 126002 opens the matching window, whichever way the search before it has
  // ended.
  const search = () => {
    game.receive(126018, counts());
    game.receive(126002, match(1));
    return game.uim.getUI(MATCHING) as XiuLuoPiPeiPop;
  };
  game.tap(search().btn_cancel);
  expect([game.sent().at(-1), game.uim.getUI(MATCHING)]).toEqual([[126003], null]);
  // Whoever has loaded the page anew finds it going on.
  game.receive(126018, counts({ matchState: 1 }));
  expect(game.uim.getUI(MATCHING)).not.toBeNull();
  search();
  // State 0 is a cancelled search: the window closes by itself and a notice tells why.
  game.receive(126002, match(0));
  expect([game.uim.getUI(MATCHING), game.data.notices.at(-1)]).toEqual([null, '已取消匹配']);
  const pop = search();
  // The arena is opened beside the search to show that finding opponents closes it.
  game.uim.show(ARENA);
  game.receive(126022, [player(1), player(5, { camp: 2 })]);
  expect(game.uim.getUI(ARENA)).toBeNull();
  // The same cancelling message as before, but it comes after the opponents and must leave the
  // window standing.
  game.receive(126002, match(0));
  // After 1100 the count shows 4 beside the opponent's name; after 1100 + 4100 = 5200 the window
  // has closed by itself.
  game.stage.step(1100);
  expect(textsOf(pop)).toEqual(expect.arrayContaining(['侠5', '4']));
  game.stage.step(4100);
  expect(game.uim.getUI(MATCHING)).toBeNull();
});

it('a fight without a victor is a draw, and leaving its result leaves the place', () => {
  const row = { camp: 1, job: 1, sex: 1, roleName: '我', roleId: ME, killCount: 7, killPlayerCount: 7 };
  // A multiKillCount of 7 is told as 五杀, the word for five, so higher runs share that word.
  const rankList = [{ ...row, duoQiCount: 0, mvp: 0, multiKillCount: 7, showReward: [] }];
  gd.honourbattle.myCamp = 1;
  const end = (loseKillCount: number) => {
    game.receive(126016, { winCamp: 1, winKillCount: 3, loseKillCount, rankList });
    return game.uim.getUI(RESULT) as XiuLuoResultPop;
  };
  // The message names camp 1 as the winner both times. With 3 kills against 3 the picture is still
  // that of a draw, and with 3 against 1 that of a victory.
  expect(end(3).img_word.source).toBe('word_xl_peace_1');
  const pop = end(1);
  expect([pop.img_word.source, textsOf(pop.fighters)]).toEqual([
    'word_xl_victory_1',
    expect.arrayContaining(['五杀']),
  ]);
  // A tap straight after opening is ignored, so that a press meant for the fight doesn't close the
  // result; 1000 later the same tap leaves and sends 71003.
  game.tap(pop.btn_leave);
  expect(game.uim.getUI(RESULT), 'pressed before anybody has read it').toBe(pop);
  game.stage.step(1000);
  game.tap(pop.btn_leave);
  expect([game.sent().at(-1), game.uim.getUI(RESULT)]).toEqual([[71003], null]);
});

it('the skill that is framed when the time is over goes into the fight', () => {
  const own = { rId: ME, camp: 1, roleName: '我', select: 0, cfgId: [3, 5, 8] };
  Object.assign(gd.honourbattle, { myBuffPanelInfo: own, allBuffPanelInfo: { 1: own } });
  // createTime counts in seconds and serverNow() in milliseconds, so this starts the time for
  // choosing now.
  gd.running.createTime = serverNow() / 1000;
  const pop = game.open<ChooseNewSkillPop>(SKILLS);
  // The tap on row 1 frames skill 5 of [3, 5, 8] and sends nothing yet. After 17 seconds it is
  // still open; by 19 seconds 5 has been sent.
  game.tap(pop.choices.rowOf(1)!);
  game.stage.step(17_000);
  expect(game.sent()).toEqual([]);
  game.stage.step(2000);
  expect(game.sent()).toEqual([[126039, gd.running.cfgId, 5]]);
});

it('free places of the ranking wait for somebody', () => {
  const pop = game.open<XiuLuoRankPop>(RANKING);
  // One player is ranked, yet three rows are expected: places 2 and 3 are filled with the waiting
  // text.
  const rankBean = [{ rank: 1, dan: 1, star: 2, roleName: '青崖' }];
  game.receive(126025, { selfRank: 0, selfDan: 1, selfStar: 1, rankBean });
  const names = pop.list.dataProvider?.source.map(({ rank, name }) => `${rank}${name}`);
  expect(names).toEqual(['1青崖', '2虚位以待', '3虚位以待']);
});

it('the medal is raised once for its whole price, or not at all', () => {
  // From medal 1 the next costs '302#1&305#3', one of item 302 and three of item 305.
  Object.assign(gd.xiuluoxunzhang, { cfgId: 1 });
  const press = () => {
    const page = openArena(2) as FigurePage;
    game.stage.step(400);
    game.sent();
    game.tap(page.step.deal.btn);
    return game.sent();
  };
  fillBag(302);
  // Item 302 is there but 305 is lacking altogether, so the notice asks for 3 more and nothing is
  // sent or paid in part.
  expect([press(), game.data.notices.at(-1)]).toEqual([[], expect.stringContaining('还需要3个')]);
  // Hidden first, so that the second press opens the page anew with the full bag.
  game.uim.hide(ARENA);
  fillBag(302, { itemId: 305, count: 3 });
  expect(press()).toEqual([[256003]]);
});
