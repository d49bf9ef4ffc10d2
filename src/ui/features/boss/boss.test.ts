/*
 * Runs boss windows inside a simulated game built on small tables, feeds them server messages and
 * checks what they list, say and send. Most tests go through open(), which starts the game, fills
 * the bag and opens the challenge window with the given arguments; others start a game with tables
 * of their own. A bare game.sent() before a step throws away earlier messages, so the next call
 * returns just what that step sent. The game is shared through one variable and ended after each
 * test.
 */
import { afterEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { FAILS, HOLDS } from '../../../../tests/harness/gameData';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import { serverNow } from '#logic/time/server';
import { Long } from '#platform/Long';
import type { Button } from '#platform/ui/Button';
import { gd, uim } from '#registry';
import type { AlertDialog } from '#ui/framework/alerts/AlertDialog';
import type { BossPage } from '#ui/units/bosses/BossPage';
import type { BossChallengePop } from './BossChallengePop';
import type { FieldBossesPop } from './FieldBossesPop';
import type { BossARPGListPop } from './FieldBossPage';
import type { PersonalBossPop } from './popups';
import type { XiongShouTiaoZhanPage } from './XiongShouTiaoZhanPage';

const WINDOW = 549;
/**
 * First arguments of the window, which choose its page. The second chooses the group and the third
 * the boss.
 */
const [SUPREME, CHALLENGE] = [0, 1];
const [COUNTS, TIMES, PINS] = [108007, 108005, 108009];
const INSCRIPTIONS = 4;
/**
 * These head messages that the client sends, while the three above are fed in with game.receive.
 */
const [BUY, ENTER, ASK_TIMES] = [8071, 71002, 108006];

/** Kinds by type: each has a monster, a map and a way of its own. */
const kind = (type: number, more: object = {}) => {
  // A kind's monster, way and map share its number, so 首领3 or way 3 in an expectation points at
  // kind 3. The spread of more comes last and can replace any of these, as kind 6 does to get
  // three ways.
  const own = { showid: `${type}`, deliver: `${type}`, mapid: `${type}`, showReward: '61' };
  return { type, type1: 1, type2: 3, name2: '野外', condition: '', conditionTab: '', ...own, ...more };
};
const supreme = { type1: 2, type2: 1, name2: '至尊' };
/**
 * Kinds 1, 2, 3, 4 and 8 share one group: 2 sinks, 4 fails its condition and is not listed, 8 is
 * listed but can not be challenged. Kind 5 is reached through an instance. Kinds 9 to 12 fill four
 * groups of one family, of which the third sinks and the fourth is barred.
 */
const kinds = [
  kind(1, { dropid: 1 }),
  kind(2, { toLast: HOLDS }),
  kind(3),
  kind(4, { condition: FAILS }),
  kind(5, { type2: 2, name2: '副本', dropid: 1 }),
  kind(6, { ...supreme, deliver: '1#2#3', mapid: '1#2#3' }),
  kind(7, supreme),
  kind(8, { conditionTab: FAILS }),
  kind(9, { type1: 17, type2: 1, type3: 1 }),
  kind(10, { type1: 17, type2: 2, type3: 1 }),
  kind(11, { type1: 17, type2: 3, type3: 1, toLast: HOLDS }),
  kind(12, { type1: 17, type2: 4, type3: 1, conditionTab: FAILS }),
];
/**
 * Makes a table keyed by type, so that each kind has its row.
 */
const byType = <T>(make: (type: number) => T) =>
  Object.fromEntries(kinds.map(({ type }) => [type, make(type)]));
/**
 * In deliver, rows 2 and 3 follow the spread and replace the generated ones: way 2 is shown but
 * refused, and way 3 is hidden. Droplimit 1 grants one free reward and one more for 7 of item 61.
 */
const tables = {
  item: { 61: { 0: 61, 1: 3, 2: '令牌', 19: 'stone' } },
  lang: { 2614: '花{0}？' },
  monster: byType((type) => ({ name: `首领${type}`, showLevel: type, reliveDelay: '60000' })),
  deliver: {
    ...byType((type) => ({ showName: `路${type}`, toMapId: type, transferType: 1 })),
    2: { showName: '路2', toMapId: 2, condition: FAILS },
    3: { showName: '路3', toMapId: 3, showCondition: FAILS },
  },
  duplicate: { 90: { id: 90, mapId: 5 } },
  droplimit: { 1: { type: 1, freeCount: 1, buyCount: 1, buyCost: '61#7' } },
  bossTiaoZhan: Object.fromEntries(kinds.map((row) => [row.type, { id: row.type, ...row }])),
};

let game: Game;
afterEach(() => game.end());

async function open(...args: unknown[]): Promise<BossPage> {
  game = await startGame({ tables });
  fillBag();
  return game.open<BossChallengePop>(WINDOW, { data: null, args }).page as BossPage;
}

const listed = (page: BossPage) => page.list.dataProvider?.source.map(({ key }) => key);

it('opens bosses by their levels on the last group with one for the hero', async () => {
  // Group 4 is barred by its conditionTab and the boss of group 3 has sunk, which leaves 2 as the
  // last fit one.
  expect((await open(INSCRIPTIONS)).group).toBe(2);
});

it('opens the bosses that the hero fights alone on the hardest that he can still challenge', async () => {
  const own = (id: number, condition = '') => ({ id, duplicateType: 86, condition, mWaveid: `${id}` });
  const waves = { 1: { mid: 1 }, 2: { mid: 2 }, 3: { mid: 3 }, 4: { mid: 4 } };
  const duplicate = { 1: own(1), 2: own(2), 3: own(3), 4: own(4, FAILS) };
  game = await startGame({ tables: { ...tables, duplicate, monsterWave: waves } });
  // Instance 3 has no challenges left and instance 4 fails its condition in spite of its two, so 2
  // is the hardest that remains.
  gd.bossMaps.dupCountData = { 1: 2, 2: 2, 3: 0, 4: 2 };
  expect((game.open<PersonalBossPop>(3463).page as BossPage).txt_name.text).toBe('首领2');
});

it('lists pinned bosses first, then those that have sunk, and last whom the hero can not challenge', async () => {
  const page = await open(CHALLENGE, 3);
  expect(listed(page)).toEqual([1, 3, 2, 8]);
  // Pins 7 and 4 are not in this list and change nothing; 3 moves to the front.
  game.receive(PINS, [7, 4, 3]);
  expect(listed(page)).toEqual([3, 1, 2, 8]);
});

it('leads to the boss that is looked at, whatever dies or moves in the list meanwhile', async () => {
  const page = await open(CHALLENGE, 3, 3);
  game.receive(TIMES, [{ mapId: 1, bossInfo: [{ monsterId: 1, reliveTime: 9e8 }] }]);
  game.receive(COUNTS, [{ type: 1, liveCount: 0, totalCount: 1 }]);
  // Pinning boss 2 pushes boss 3 from place 1 to place 2. The selection has to follow the boss and
  // not the place.
  game.receive(PINS, [2]);
  expect([page.txt_name.text, page.list.selectedIndex]).toEqual(['首领3', 2]);
  game.sent();
  game.tap(page.btn_go);
  // The message id is left open; what counts is the 3, the way of the boss that is looked at.
  expect(game.sent()).toEqual([[expect.any(Number), 3]]);
  expect(game.uim.getUI(WINDOW)).toBeNull();
});

it('tells when a boss returns to its own maps, and then asks again', async () => {
  const page = await open(SUPREME, 1, 7);
  // Rounded up to a whole second, so the return lies between 60 and 61 seconds ahead.
  const returnsAt = Math.ceil(serverNow() / 1000) + 60;
  const at = (mapId: number, reliveTime: number) => ({ mapId, bossInfo: [{ monsterId: 7, reliveTime }] });
  game.receive(COUNTS, [{ type: 7, liveCount: 0, totalCount: 1 }]);
  // Map 99 is not a map of kind 7. Its time of 0 must not displace the one from map 7.
  game.receive(TIMES, [at(7, returnsAt), at(99, 0)]);
  expect(page.boss?.returns).toBe(returnsAt);
  game.sent();
  // After 59 seconds the boss is still away and nothing may be asked. Three more seconds pass the
  // return, and exactly one request is expected.
  game.stage.step(59_000);
  expect(game.sent()).toEqual([]);
  game.stage.step(3000);
  expect(game.sent()).toEqual([[ASK_TIMES]]);
});

it('stays open when the way is refused', async () => {
  const page = await open(SUPREME, 1, 6);
  // Kind 6 has three ways, but the third fails its showCondition and is left out.
  expect(textsOf(page.ways).filter((text) => text.startsWith('路'))).toEqual(['路1', '路2']);
  game.sent();
  // Row 1 is 路2, whose condition fails: no message goes out, a notice tells why, and the window
  // stays.
  game.tap(page.ways.rowOf(1)!);
  expect([game.sent(), game.data.notices, !!game.uim.getUI(WINDOW)]).toEqual([[], ['等级不足'], true]);
});

it('enters the instance while a reward waits, then offers to buy one, then refuses', async () => {
  const page = await open(CHALLENGE, 2);
  // Sets how many rewards were used and bought, then steps the stage so that the page takes up the
  // news before the tap. What was sent earlier is dropped, and the messages of the tap are
  // returned.
  const tapWith = (count: number, buyCount: number): unknown[][] => {
    gd.bossChallengeData.refreshDropData([{ configId: 1, count, buyCount }]);
    game.stage.step();
    game.sent();
    game.tap(page.btn_go);
    return game.sent();
  };
  // Two used with one bought exhausts the one free and the one bought reward, and no further one
  // is for sale.
  expect(tapWith(2, 1)).toEqual([]);
  expect(game.data.notices).toEqual(['今日挑战奖励次数已尽!']);
  // Nobody is asked whether to pay what he hasn't got, but he hears what for.
  expect([tapWith(1, 0), uim.layer(2001).children]).toEqual([[], []]);
  expect(game.data.notices).toContain('今日奖励次数已用完，再买一次才能挑战');
  // Seven is exactly the price, so now the question appears; nothing is sent until it is agreed
  // to.
  fillBag({ itemId: 61, count: 7 });
  expect(tapWith(1, 0)).toEqual([]);
  const question = uim.layer(2001).children.at(-1) as AlertDialog;
  expect(question.txt_text.text).toContain('7令牌购买额外奖励次数');
  game.tap(question.btn_agree);
  expect(game.sent()).toEqual([[BUY, 1]]);
  // Instance 90 lies on map 5, the map of kind 5. A reward is left again (two allowed, one used),
  // but the instance has no entries, so the hero is sent to other bosses.
  gd.bossMaps.setDuplicateCount([{ key: 90, value: 0 }]);
  expect([tapWith(1, 1), gd.xuanShang.checkTiaoZhanHint()]).toEqual([[], false]);
  expect(game.data.notices.at(-1)).toContain('请挑战其他首领');
  // With an entry and a reward both left, the tap enters the instance.
  gd.bossMaps.setDuplicateCount([{ key: 90, value: 1 }]);
  expect([tapWith(1, 1), gd.xuanShang.checkTiaoZhanHint()]).toEqual([[[ENTER, 90]], true]);
});

it('opens at the last group of beasts that the hero may fight, or at a prize that waits', async () => {
  // Returns an object with one row keyed by its id, which can serve as a whole group or be merged
  // into a larger one.
  const step = (id: number, startCondition = '') => ({
    [id]: { id, type: id, duplicateid: id, monsterid: 1, time: 999, victoryReward: '61#1', startCondition },
  });
  // Five rows make up group 1, so row 8 is the fifth and carries its prize.
  const first = Object.assign({}, ...[1, 5, 6, 7, 8].map((id) => step(id)));
  const xiongshoutiaozhan = { 1: first, 2: step(2), 3: step(3, FAILS) };
  game = await startGame({ tables: { ...tables, xiongshoutiaozhan } });
  const opened = (duplicate: number[]): number | undefined => {
    game.receive(278003, { duplicate, reward: [], startTime: [], complete: [{ key: 1, value: 1 }] });
    const { page } = game.open<BossChallengePop>(WINDOW, { data: null, args: [3] });
    const { key } = (page as XiongShouTiaoZhanPage).boss ?? {};
    // Hidden so that the next call opens the window afresh and chooses its group again.
    game.uim.hide(WINDOW);
    return key;
  };
  // With nothing beaten, group 2 is the last open one with something left, as 3 fails its
  // condition. With group 1 beaten its prize waits, and that goes first.
  expect([opened([]), opened([1, 5, 6, 7, 8])]).toEqual([2, 1]);
});

it('shows the next step of a beast, and gives the prize of a beaten one once', async () => {
  const step = (id: number) => {
    const prize = id === 15 ? '61#1' : '';
    return {
      id,
      type: 1,
      duplicateid: id,
      monsterid: 1,
      time: 999,
      victoryReward: prize,
      startCondition: '',
    };
  };
  // Row 15 is fifth and has the prize. Only step 13 gets an instance, as it is the one entered
  // after 11 and 12.
  const steps = Object.fromEntries([11, 12, 13, 14, 15].map((id) => [id, step(id)]));
  game = await startGame({
    tables: { ...tables, xiongshoutiaozhan: { 1: steps }, duplicate: { 13: { id: 13 } } },
  });
  const beaten = (...duplicate: number[]) =>
    game.receive(278003, { duplicate, reward: [], startTime: [{ key: 1, value: 0 }], complete: [] });
  beaten(11, 12);
  const page = game.open<BossChallengePop>(WINDOW, { data: null, args: [3] }).page as XiongShouTiaoZhanPage;
  game.sent();
  game.tap(page.btn_go);
  // Only the last message is compared, because the tap may send others before it.
  expect(game.sent().at(-1)).toEqual([ENTER, 13]);
  const again = game.open<BossChallengePop>(WINDOW, { data: null, args: [3] }).page as XiongShouTiaoZhanPage;
  beaten(11, 12, 13, 14, 15);
  game.sent();
  game.tap(again.prize.btn!);
  // The second tap comes before any answer from the server and must not send a second claim.
  game.tap(again.prize.btn!);
  expect(game.sent()).toEqual([[278002, 15]]);
});

it('tells of all bosses of the fields, and turns to the one that is tapped', async () => {
  const play = (id: number) => ({ id, monsterId: id, mapType: 1, sort: id, condition: '', showRewards: '' });
  game = await startGame({ tables: { ...tables, mapPlay: { 1: play(1), 2: play(2), 3: play(3) } } });
  const health = { hp: Long.fromNumber(1), totalHp: Long.fromNumber(2), ownerName: '', num: 0, forgeryId: 0 };
  // Boss 1 is dead and therefore listed last, while 2 and 3 keep their order.
  const bossList = [1, 2, 3].map((mapId) => ({
    ...health,
    mapId,
    dieState: Number(mapId === 1),
    reliveTime: 9,
  }));
  gd.boss.updateARPGBoss({ mapType: 1, curNum: 1, maxNum: 1, leftTime: 0, bossList });
  const page = game.open<BossARPGListPop>(854).page as BossPage & { btn_list: Button };
  expect(listed(page)).toEqual([2, 3, 1]);
  // The hardest that lives.
  expect(page.txt_name.text).toBe('首领3');
  game.tap(page.btn_list);
  const all = uim.getUI(744) as unknown as FieldBossesPop;
  // Row 0 of the overview is boss 2. The tap closes the overview and turns the page below to that
  // boss.
  game.tap(all.list.rowOf(0)!);
  expect([uim.getUI(744), page.txt_name.text]).toEqual([null, '首领2']);
});
