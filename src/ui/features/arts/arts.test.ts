/*
 * Drives the arts windows through a simulated game: a test opens a window, fills the bag, taps,
 * and compares the requests and notices that result. Small tables replace the real ones, so
 * expected numbers can be traced to the entries below. Reading game.sent() also empties it, so
 * each expectation sees only what was sent since the last reading. Changes that come through data
 * need the stage to settle or step before the next tap.
 */
import { afterEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { FAILS } from '../../../../tests/harness/gameData';
import { type Game, startGame } from '../../../../tests/harness/game';
import { Long } from '#platform/Long';
import type { View } from '#platform/ui/View';
import { gd } from '#registry';
import type { FigurePage } from '#ui/units/growth/FigurePage';
import { AlertDlgManager } from '#ui/framework/alerts/AlertDlgManager';
import type { PopCommon } from '#ui/framework/PopCommon';
import type { LinggenLifeUpView } from './DestinyCards';
import type { LingGenShengHuaPanel } from './LingGenShengHuaPanel';
import { tierOfArts } from './mentalArts';
import type { ZhunHunPanel } from './ZhunHunPanel';

/**
 * Item ids, used as table keys as well as inside price texts such as 53#1, so that both stay in
 * agreement.
 */
const [GOLD, CARD, OTHER, DEW] = [1, 51, 52, 53];
const [SECT, ROOTS, INFUSION, BODIES, SOULS] = [454, 377, 242, 398, 510];
/**
 * Only what the tests touch is given. Level 1 of the skill has words for career 2 and level 2 has
 * none, and tip 199 is the warning before a better wash is lost.
 */
const tables = {
  item: {
    [GOLD]: { 1: 1, 2: '金币', 3: '金币' },
    [CARD]: { 1: 3, 81: 1 },
    [OTHER]: { 1: 3, 81: 1 },
    [DEW]: { 1: 3, 2: '露' },
  },
  attribute_score: { 1: { description: '生命', type: 1, display2: 1, display3: 1 } },
  menpaiskill: {
    1: {
      1: { id: 11, group: 1, level: 1, name: '铁&气&劲', text2: '二', att: '1#4', need: `${GOLD}#5` },
      2: { id: 12, group: 1, level: 2, att: '1#8', need: `${GOLD}#9` },
    },
  },
  linggentianming: { 1: [{ id: CARD, area: 1 }], 2: [{ id: OTHER, area: 2 }] },
  linggenshenghua: {
    1: [
      { level: 0, exp: 40 },
      { level: 1, exp: 80, attribute: '1#1' },
    ],
  },
  zhulingCfgs: {
    8: [
      { level: 0, itemsId: `${DEW}#1`, probability: 6000, count: 1, show: '1#1' },
      { level: 1, count: 1, show: '1#1' },
    ],
    1: [{ level: 0, itemsId: `${DEW}#1`, mapCondition: FAILS, conditionTips: '15级开放' }],
  },
  xinfa2Suit: { 0: { level: 0, nextId: 1, desc: '无' }, 1: { level: 5, desc: '甲|乙|丙' } },
  jiang: { 1: { 0: { name: '镇岳', pos: 49 } } },
  lingGenXiLian2: {
    1: { type: 1, pingfen: 10, tips: '生命+1' },
    2: { type: 1, pingfen: 20, tips: '生命+2' },
  },
  global: {
    42979: { value: '20#50' },
    42870: { value: `${DEW}#1&${DEW}#5` },
    42871: { value: `${DEW}#1&${DEW}#3&${DEW}#6` },
  },
  tipsBox: { 199: { text: '更好', buttons: '取消#确定', select: 1 } },
};

/**
 * Each test starts its own game, and the hook ends it, so the variable must be set even by a test
 * that does not use open.
 */
let game: Game;
afterEach(() => game.end());

async function open<Page>(window: number, page = 0, ...args: unknown[]): Promise<Page> {
  // Career 2 decides which part of a text is expected: 气 from 铁&气&劲, and 乙 from 甲|乙|丙.
  game = await startGame({ tables, data: { player: { career: 2, level: 50 } } });
  const opened = game.open<PopCommon>(window, { data: null, args: [page, ...args] });
  // Throws away the requests made by opening, such as those of refr, so that tests compare only
  // what their own taps send.
  game.sent();
  return opened.page as Page;
}

it('a sect skill tells its level in words where it has some, and says what it lacks', async () => {
  // No level is set, so the skill stands at 0. The words 二 are those of level 1, the next step.
  const page = await open<FigurePage>(SECT);
  const told = () => [page.txt_name.text, page.step.txt_extra.text];
  expect(told()).toEqual(['气', '二']);
  game.tap(page.step.deal.btn);
  // The bag is empty: the tap sends nothing and names the need of level 1, five of item 1.
  expect([game.sent(), game.data.notices]).toEqual([[], ['需要金币*5']]);
  fillBag({ itemId: GOLD, count: 5 });
});

it('a closed place takes no spirit', async () => {
  const page = await open<FigurePage>(INFUSION);
  game.tap(page.list!.rowOf(1)!);
  // Tapping the closed place 1 leaves 8 chosen and tells the condition.
  expect([page.chosen, game.data.notices]).toEqual([8, ['15级开放']]);
  fillBag({ itemId: DEW, count: 3 });
  game.stage.settle();
  game.tap(page.step.deal.btn);
  // The request names place 8, so the refused tap did not redirect the step.
  expect(game.sent()).toEqual([[237003, 8]]);
});

it('activates destinies and claims the title of a complete continent; then signs can be fed', async () => {
  await open(ROOTS, 1);
  expect(game.data.notices).toEqual(['激活1个大陆所有灵根天命开启']);
  const page = game.open<PopCommon>(ROOTS, { data: null, args: [0, 2] }).page as LinggenLifeUpView;
  game.sent();
  expect(page.tabs.chosen).toBe(2);
  fillBag(OTHER, { itemId: CARD, count: 2 });
  game.stage.settle();
  game.tap((page.list_item.rowOf(0) as unknown as { btn: View }).btn);
  // Only the card's id is sent. Holding it afterwards is set by the direct call below, which takes
  // the part of the server's answer.
  expect(game.sent()).toEqual([[233002, OTHER]]);
  gd.linggentianmingData.resoverlock(OTHER);
  game.stage.settle();
  game.tap(page.btn_up);
  // The request carries 2, the tab that was checked above.
  expect(game.sent()).toEqual([[233003, 2]]);
});

it('feeds a sign with the cards that are to spare or were picked, and picks anew after every answer', async () => {
  game = await startGame({ tables });
  // One card is already held before the bag is filled, so the copies in the bag are to spare.
  gd.linggentianmingData.updteAllList({ LingGenTianMingCidList: [CARD], goalsCidList: [] });
  fillBag({ itemId: CARD, count: 3 }, OTHER);
  const window = game.open<PopCommon>(ROOTS, { data: null, args: [1] });
  const { panel } = window.page as LingGenShengHuaPanel;
  game.sent();
  expect(panel.txt_sum.text).toBe('升华经验 +60');
  game.tap(panel.list.rowOf(0)!);
  game.tap(panel.list.rowOf(1)!);
  // Two taps change the picks and the sum falls from 60 to 50; the request then names a single
  // entry.
  expect(panel.txt_sum.text).toBe('升华经验 +50');
  game.tap(panel.deal.btn);
  expect(game.sent()).toEqual([[236003, [Long.fromNumber(2)], 1]]);
  gd.linggenshenghua.resolverData({ level: [], useCount: 1 });
  game.stage.settle();
  // The bag was not changed, so the sum is back at its first value: the picks made by hand did not
  // outlive the answer.
  expect(panel.txt_sum.text).toBe('升华经验 +60');
});

// Level 0 falls in the suit row of level 0, whose nextId leads to 5. Level 5 reaches the last row,
// which has no nextId and therefore reads as full.
it.each([
  [0, '当前等级：0级 下一等级：5级', '无'],
  [5, '当前等级：5级 (已满级)', '乙'],
])('arts of %i levels together: %s', async (level, expected, text) => {
  await open(BODIES, 2);
  gd.xinfa2.updateData([{ type: 1, group: 1, level }]);
  expect(tierOfArts()).toEqual({ level: expected, text });
});

it('washes with locked lines, and warns before a better result is lost', async () => {
  const page = await open<ZhunHunPanel>(SOULS, 2);
  fillBag({ itemId: DEW, count: 9 });
  const line = (cfgId: number, type = 1) => ({ type, cfgId });
  // Takes the ids of the kept and the last washed line: wash(2, 1) means 20 kept against 10
  // washed, so no warning is due.
  const wash = (kept: number, last: number) =>
    game.receive(223003, {
      index: 0,
      oldLingGenXiLianBean: [line(kept)],
      newLingGenXiLianBean: [line(last)],
    });
  wash(2, 1);
  game.tap((page.kept.rowOf(0) as unknown as { img_suo: View }).img_suo);
  game.tap(page.btn_tl.btn);
  wash(2, 1);
  game.tap(page.btn_tl.btn);
  // The lock arrives as place 1, though it was row 0 that was tapped.
  expect(game.sent()).toEqual([[223001, 0, 1, [1]]]);
  const lackWith = (count: number) => {
    fillBag({ itemId: DEW, count });
    game.stage.step(1000);
    game.tap(page.btn_tl.btn);
    // splice empties the list while returning it, so each call reports only its own notices.
    return game.data.notices.splice(0);
  };
  // The lock takes the first piece, the wash another.
  expect([lackWith(0), lackWith(1), game.sent()]).toEqual([['露不足'], ['道具不足'], []]);
  fillBag({ itemId: DEW, count: 9 });
  // Now 20 washed stands against 10 kept. With enough in the bag the tap must open the warning and
  // send nothing.
  wash(1, 2);
  game.stage.step(1000);
  game.tap(page.btn_tl.btn);
  expect([game.sent(), AlertDlgManager.Instance.open]).toEqual([[], true]);
});
