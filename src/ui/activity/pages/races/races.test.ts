/*
 * Runs the race pages, the whole ranking and the farming exchange in a started game with small
 * tables. The tests put data into `gd.races` the way an answer would, let the stage settle, and
 * then compare texts, list entries, sent messages and notices. Where a tap is under test,
 * `game.sent()` is called beforehand to drop the messages from opening the page.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../../tests/harness/game';
import { of } from '../../../../../tests/harness/opening';
import { textsOf } from '../../../../../tests/harness/texts';
import { Long } from '#platform/Long';
import { ActivityTimeUtil, cm, gd } from '#registry';
import { UIData } from '#ui/framework/UIData';
import type { ClaimView } from '#ui/units/claims/ClaimView';
import type { RankPop } from '#ui/units/races/RankPop';
import { BossPointsPage } from './BossPointsPage';
import { FarmingPage } from '#ui/activity/pages/events/FarmingPage';
import { RankRacePage } from './RankRacePage';

const [RACE, POINTS, FARM] = [21, 22, 23];
/**
 * `more` is spread last, so it can replace any default. The result is keyed by id, which lets
 * several be spread into one table.
 */
const activity = (id: number, more: object) => ({
  [id]: { id, name: '争霸', group: 1, timeType: 3, description: '', link: '', ...more },
});
const band = (start: number, end: number) => ({ start, end, showReward: '', rankNeedDesc: `前${end}名` });
/**
 * The ids in `bossjifen` are array positions: 0 asks for 50 points, 1 for 100 and 2 for 200. In
 * `dajin`, row 1 leads to row 2 through `nextId`.
 */
const tables = {
  activitys: {
    ...activity(RACE, { activityType: 435 }),
    ...activity(POINTS, { activityType: 19825 }),
    ...activity(FARM, {}),
  },
  activityranks: { [RACE]: [band(1, 1), band(2, 2), band(3, 5)], [POINTS]: [band(1, 1), band(2, 3)] },
  zhuanshengtype: { 4: { level: 40 } },
  bossjifen: [50, 100, 200].map((integrate, id) => ({ id, activityID: POINTS, integrate, reward: '' })),
  dajin: { 1: { id: 1, lv: 1, time: 2, cost: 10, nextId: 2 }, 2: { id: 2, lv: 2, time: 3, num: 4 } },
};

let game: Game;
beforeEach(async () => {
  game = await startGame({ tables });
  ActivityTimeUtil.checkActivityLastTime = () => undefined;
  // Has to equal the 7 used in the rankings below, or the player would count as unplaced.
  gd.player.uid = Long.fromNumber(7);
});
afterEach(() => game.end());

/** Players by place, each with the id 10 times as high; the player's own is 7. */
function tellRanking(activityId: number, ids: number[], param = 4): void {
  // The place follows from the position in `ids`. All players share one `param`; 4 comes out as
  // 40转, the level in row 4 of `zhuanshengtype`.
  const rankInfoList = ids.map((rid, i) => ({
    rank: i + 1,
    rid: Long.fromNumber(rid),
    roleName: `甲${rid}`,
    career: 1,
    param,
  }));
  const figures = { firstRoleBean: undefined, secondRoleBean: undefined, thirdRoleBean: undefined };
  const rankInfoBeanList = [{ activityId, rankInfoList, ...figures }];
  gd.races.updateActivityRanks({ groupId: 1, rankInfoBeanList, selfData: 4 });
  game.stage.settle();
}

it('shows who holds a place, what free places and those of many ask for, and where the player stands', () => {
  const page = game.stage.add(new RankRacePage());
  page.show(new UIData(cm.activitys[RACE]!));
  // Type 435 is not a counted one, so the refresh sends two messages and not three.
  expect(game.sent()).toEqual([
    [4027, RACE],
    [4003, 1],
  ]);
  expect([textsOf(page.list).join(), page.txt_rank.text]).toEqual([
    'medal_1,前1名,medal_2,前2名,3-5,前5名',
    '我的排名：未上榜',
  ]);
  tellRanking(RACE, [10, 20, 7]);
  // Another race of the group leaves it alone.
  tellRanking(POINTS, [30]);
  // Place 3 is held by now, yet the band 3-5 still shows what it asks for, since it covers more
  // than one place.
  expect(textsOf(page.list).join()).toBe('medal_1,甲10,40转,medal_2,甲20,40转,3-5,前5名');
  expect([page.txt_rank.text, page.txt_prize.text]).toEqual(['我的排名：3', '你这一名可得']);
});

it('names everybody in the whole ranking, and the places that are left', () => {
  tellRanking(RACE, [10, 20, 7]);
  const window = game.open<RankPop>(736, of(cm.activitys[RACE]));
  // Rows for free places carry `place` instead of a name. Place 3 is taken, so only 4-5 is left of
  // the band 3-5.
  expect(window.list.dataProvider!.source.map(({ rank, place, name }) => place ?? [rank, name])).toEqual([
    [1, '甲10'],
    [2, '甲20'],
    [3, '甲7'],
    '4-5',
  ]);
});

it('keeps the ranking in sight while points change, and claims all points at once', () => {
  const page = game.stage.add(new BossPointsPage());
  page.show(new UIData(cm.activitys[POINTS]!));
  tellRanking(POINTS, [10], 300);
  gd.races.updateBossJiFen({ activityId: POINTS, jiFen: 120, alreadyRewardList: [0] });
  game.stage.settle();
  expect([page.grp_places.visible, page.txt_num.text, page.txt_jifen.text]).toEqual([true, '未上榜', '120']);
  game.tap(page.tabs.rowOf(1)!);
  // With 120 points, 100 is reached and untaken, 200 is still ahead, and 50 is claimed because its
  // id 0 is in the list.
  expect(page.claims.dataProvider!.source.map(({ title, state }) => [title, state])).toEqual([
    ['100积分', 'ready'],
    ['200积分', 'ahead'],
    ['50积分', 'claimed'],
  ]);
  game.sent();
  game.tap(page.btn_get.btn);
  game.tap(page.claims.rowOf(0) as ClaimView);
  // Two taps, on the button and on the ready row, give one message between them.
  expect(game.sent()).toEqual([[4212, POINTS]]);
});

// Row 1 of `dajin` costs 10 and allows 2 times. Exactly 10 points are enough and 9 are not; a
// used-up count is reported even when the points are short as well.
it.each([
  ['兑 换', { count: 1, point: 10 }, [[4321, FARM]], []],
  ['兑 换', { count: 1, point: 9 }, [], ['打金点不足']],
  ['兑 换', { count: 2, point: 0 }, [], ['可兑换次数不足']],
])(
  'exchanges points of farming while there are some and the day allows it',
  (caption, held, sent, notices) => {
    const page = game.stage.add(new FarmingPage());
    page.show(new UIData(cm.activitys[FARM]!));
    gd.races.updateDaJinInfo({ activityId: FARM, configId: 1, progress: 3, ...held });
    game.stage.settle();
    game.sent();
    expect([page.exchange.btn.label, page.txt_pro.text]).toEqual([caption, '3/4']);
    game.tap(page.exchange.btn);
    expect([game.sent(), game.data.notices]).toEqual([sent, notices]);
  },
);
