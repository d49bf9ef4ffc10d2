/*
 * Drives the tower, realm, pack and samsara windows in a game started afresh for each test with a
 * few made-up table rows. A test first plays the server's part with game.receive, then opens a
 * window, taps in it, and compares texts, visibility and the messages that went out. Reading
 * game.sent() also empties it, so a bare call just before a tap drops whatever the opening sent.
 * Progress has to arrive before the window opens wherever a helper such as climbed or realm is
 * used.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { FAILS, HOLDS } from '../../../../tests/harness/gameData';
import { cm, gd } from '#registry';
import { UIData } from '#ui/framework/UIData';
import type { RealmPage } from './RealmPage';
import type { LunhuitaPanel, LunhuitaPop } from './SamsaraPage';
import type { TongTianHuikui } from './TongTianHuikui';
import type { TowerPage } from './TowerPage';
import type { ShilianzhidiPop } from './TowerPops';
import type { TongTianLuDialog } from './TowerRewards';

const COIN = 2;
/**
 * A tower row whose nextId points at the row after it: floor 3 gets 100_004. Fields in more win
 * over these defaults.
 */
const floor = (num: number, more = {}) => ({ type: 1, num, nextId: 100_001 + num, rewards: '5#1', ...more });
/**
 * Floors 8 and 9 are written apart because they lie in lands 3 and 4, and floor 8 also has a map
 * condition that fails. The later 100_015 entry replaces the generated one, so that nextId 0 ends
 * the tower there.
 */
const tables = {
  item: { [COIN]: { 0: COIN, 1: 1, 2: '灵符' }, 5: { 0: 5, 1: 3, 2: '丹' }, 6: { 0: 6, 1: 3, 2: '符' } },
  tongtian: {
    ...Object.fromEntries([1, 2, 3, 4, 5, 6, 7, 10, 15].map((num) => [100_000 + num, floor(num)])),
    100_008: floor(8, { mapConditions: FAILS, land: 3, deliverid: 3 }),
    100_009: floor(9, { land: 4, deliverid: 4 }),
    100_015: floor(15, { nextId: 0 }),
  },
  deliver: { 3: { toMapId: 3, transferType: 1 }, 4: { toMapId: 4, transferType: 1 } },
  map: { 3: { name: '三' }, 4: { name: '四' } },
  zhenFaMiJing: {
    1: { id: 1, level: 1, nextId: 2 },
    2: { id: 2, level: 2, condition: HOLDS, frontid: 1 },
    3: { id: 3, level: 3, condition: HOLDS, frontid: 2 },
  },
  linglonghuikui: {
    1: { id: 1, systemType: 2, type: 1, num: 1, reward: '5#1' },
    11: { id: 11, systemType: 2, type: 2, num: 1, reward: '5#1', payType: 1, cost: '100' },
    12: { id: 12, systemType: 2, type: 2, num: 3, reward: '5#1', payType: 1, cost: '100' },
  },
};
let game: Game;
beforeEach(async () => {
  game = await startGame({ tables });
});
afterEach(() => game.end());

const climbed = (configId: number) => game.receive(235004, { type: 1, configId, receive: 0, rewardList: [] });
const realm = (configId: number) => game.receive(235008, { configId, dailyRewardList: [], rewardList: [] });
/**
 * Page 1 of the trial window is the realm and page 2 the tower; callers cast the result to match.
 */
const trialLand = (page: number) => game.open<ShilianzhidiPop>(354, new UIData(null, page)).page;

it.each([
  ['the next floor can be fought for', 100_003, true, '第4层', ''],
  ['a floor of another land says so', 100_007, false, '第8层', '请前往第 3 大陆挑战'],
  ['at the top nothing is left', 100_015, false, '第15层', '已经达到最高层'],
])('%s', (_, beaten, canFight, name, gate) => {
  climbed(beaten);
  const page = trialLand(2) as TowerPage;
  expect([page.btn_start.visible, page.label_ceng.text, page.txt_tiaozhan.label]).toEqual([
    canFight,
    name,
    gate,
  ]);
});

// With floor 7 beaten, floor 8 comes next and belongs to land 3. Floor 9 has land 4 in the tables,
// so a gate that looked one floor too far would send 4 instead of 3.
it('the gate leads to the land of its own floor, not to that of the next one', () => {
  climbed(100_007);
  const page = trialLand(2) as TowerPage;
  game.sent();
  game.tap(page.txt_tiaozhan);
  expect(game.sent()).toEqual([[72001, 3]]);
});

// Floor 7 lies between two fifths, so the list starts at 5, and 10 and 15 are still ahead.
it('the rewards of floors begin at the fifth floor that was passed last', () => {
  climbed(100_007);
  const { list } = game.open<TongTianLuDialog>(890, new UIData({ openType: 0 }));
  expect(list.dataProvider?.source.map(({ title, state }) => `${title} ${state}`)).toEqual([
    '第5层 closed',
    '第10层 ahead',
    '第15层 ahead',
  ]);
});

// With level 1 beaten, the second row is refused by a notice and only the first row sends 235009.
// That message names no level, so the refusal has to happen in the window. Once level 3 is beaten
// no fight is left and the button goes.
it('levels of the realm are fought for one after the other', () => {
  realm(1);
  const page = trialLand(1) as RealmPage;
  game.sent();
  game.tap(page.list_map.rowOf(1)!);
  game.tap(page.btn_go);
  expect(game.data.notices.at(-1)).toBe('请先挑战前置关卡');
  game.tap(page.list_map.rowOf(0)!);
  game.tap(page.btn_go);
  expect(game.sent()).toEqual([[235009]]);
  realm(3);
  const last = trialLand(1) as RealmPage;
  expect([last.txt_condition.text, last.btn_go.visible]).toEqual(['已经全部通关', false]);
  // Swaps the opening condition and taps the link; the trial window being gone means that the link
  // was followed. The failing condition has to be tried first, as the one that holds closes the
  // window.
  const leavesFor = (openCondition: string): boolean => {
    cm.open_level[241] = { 0: { openCondition, tips: '28级开放' } } as never;
    game.tap(last.txt_hyplink);
    return !game.uim.getUI(354);
  };
  expect([leavesFor(FAILS), leavesFor(HOLDS)], 'for the formations').toEqual([false, true]);
});

// 150 coins cover one pack at 100, so the refusal of the second offer comes from its level: it
// wants 3 and the hero has 1.
it('packs of milestones cost coins, and wait for their level', () => {
  realm(1);
  fillBag({ itemId: COIN, count: 150 });
  const pop = game.open<TongTianHuikui>(704, new UIData(2));
  game.tap(pop.tabs.rowOf(1)!);
  const buyAt = (place: number) => {
    game.tap((pop.list_offers.rowOf(place) as unknown as { btn_buy: TowerPage['btn_start'] }).btn_buy);
    return game.sent();
  };
  game.sent();
  // The array is filled from left to right, so the notice is read after the tap in buyAt(1).
  expect([buyAt(1), game.data.notices.at(-1)]).toEqual([[], '条件未达成（1/3）']);
  expect(buyAt(0)).toEqual([[235012, 11]]);
});

// Each case leaves one reason to refuse. In the first, lv 3 is enough for the vessel, but count
// still equals totalCount; in the second, one fight is done, but lv 2 is below 3.
it.each([
  ['a first fight comes before any sweep', { count: 3 }, 3, '每日挑战全部通关一次后，方可扫荡'],
  ['the vessel must be strong enough', { count: 2 }, 2, '需要激活3级法器'],
])('samsara: %s', (_, state, lv, notice) => {
  Object.assign(gd.goalVipData, { lv });
  const page = game.open<LunhuitaPop>(528).page as LunhuitaPanel;
  game.receive(240002, {
    layer: 1,
    recState: 0,
    totalCount: 3,
    landID: 0,
    condition: '',
    reward: '',
    ...state,
  });
  game.sent();
  game.tap(page.btn_sweep);
  expect([game.sent(), game.data.notices.at(-1)]).toEqual([[], notice]);
});

// The page stays open between the two messages and must redraw on each. The triple stands for
// fight, reward and hint: recState 1 shows just the reward, and a landID of 7 with no reward
// waiting shows just the hint.
it('samsara: the reward comes before the next fight; another land has to be finished first', () => {
  const page = game.open<LunhuitaPop>(528).page as LunhuitaPanel;
  const tower = { layer: 1, count: 2, totalCount: 3, condition: '', reward: '' };
  const shown = () => [page.btn_go.visible, page.btn_getReward.visible, page.txt_desc4.visible];
  game.receive(240002, { ...tower, recState: 1, landID: 0 });
  expect(shown()).toEqual([false, true, false]);
  game.receive(240002, { ...tower, recState: 0, landID: 7 });
  expect(shown()).toEqual([false, false, true]);
});
