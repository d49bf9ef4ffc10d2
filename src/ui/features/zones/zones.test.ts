/*
 * Plays the zone windows in a test game with small made-up tables, and checks what the player
 * sees, what is sent and which notices appear. Each test opens the hub window through `open`,
 * feeds it server messages or state, and taps controls. The running game sits in one shared
 * variable, which `open` fills and the hook after each test ends.
 */
import { afterEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { FAILS } from '../../../../tests/harness/gameData';
import { type Game, startGame } from '../../../../tests/harness/game';
import type { GridData } from '#logic/items/GridData';
import type { List } from '#platform/controls/List';
import { cm, gd } from '#registry';
import type { UIBase } from '#ui/framework/UIBase';
import type { BossPage } from '#ui/units/bosses/BossPage';
import type { HongHuangShenYuView } from './HongHuangShenYuView';
import type { WanShouMiJingView } from './WanShouMiJingView';
import type { XianLingMiJingPanel } from './XianLingMiJingPanel';

const HUB = 402;
const [FIELDS, BEASTS] = [2, 3];
const [SWEEP, GIFTS, REALMS] = [275023, 275011, 275018];
const boss = (type: number, sub: number, list = 1) => {
  // The id spells out its parts: type 2, sub 2, list 2 give 222. The same number serves as the
  // monster id, so names can be looked up by it.
  const id = type * 100 + sub * 10 + list;
  return { id, type, sub, list, map: sub, mapCfgId: sub, boss: id, gift: '61#1', cost: '801#1' };
};
const bosses = [boss(2, 1), boss(2, 2), boss(2, 2, 2), boss(2, 3), boss(4, 1), boss(4, 2)];
const sweep = (id: number, sub: number) => ({ id, type: 2, sub, cost: '801#1', awakeCost: '61#1' });
const tables = {
  item: { 61: { 0: 61, 1: 3, 2: '令牌', 19: 'stone' }, 801: { 0: 801, 1: 3, 19: 'stone' } },
  monster: Object.fromEntries(bosses.map(({ id }) => [id, { name: `首领${id}` }])),
  honghuangconfig: Object.fromEntries(bosses.map((row) => [row.id, row])),
  honghuangsaodang: { 1: sweep(1, 1), 2: sweep(2, 2), 4: sweep(4, 4) },
  honghuangtehui: { 1: { id: 1, time: 1, cost: '61#5' } },
  deliver: Object.fromEntries([1, 2, 3].map((id) => [id, { toMapId: id, transferType: 1 }])),
  map: { 1: { name: '一' }, 2: { name: '二' }, 3: { name: '三', condition: FAILS } },
  global: { 46250: { value: '3' }, 43305: { value: '801#0#10' }, 43307: { value: '801#6' } },
  xianlingmijing: { 7: { id: 7, times: 1, times2: '5#0#1', boss: '仙', deliver: 1 } },
};

let game: Game;
afterEach(() => game.end());

async function open<P extends UIBase>(...args: number[]): Promise<P> {
  game = await startGame({ tables });
  fillBag({ itemId: 801, count: 4 });
  const { page } = game.open<UIBase & { page: UIBase & { page?: UIBase } }>(HUB, { data: null, args });
  // The result is dropped: it takes away what opening the window sent, so a test compares only the
  // messages that it causes itself.
  game.sent();
  // The hub's page may hold a page of its own; the inner one is what the tests want.
  return (page.page ?? page) as P;
}

it('opens on the last map that the hero may enter, and says why another stays closed', async () => {
  const page = await open<BossPage>(0, FIELDS);
  // Maps 1 to 3 have tabs and 3 is closed, so 2 is chosen, with its first boss, 221. Tapping the
  // third tab, index 2, changes nothing but adds the notice.
  expect([page.tabs.chosen, page.boss?.key]).toEqual([2, 221]);
  game.tap(page.tabs.rowOf(2)!);
  expect([page.tabs.chosen, game.data.notices]).toEqual([2, ['等级不足']]);
});

it('sweeps the last map without a gap before it, and adds up what that brings', async () => {
  const page = await open<HongHuangShenYuView>(0, FIELDS);
  game.tap(page.btn_sweep);
  // Rows exist for 1, 2 and 4; the run without a gap ends at 2.
  expect(game.sent()).toEqual([[SWEEP, 2, false]]);
  game.receive(275024, [
    { key: 61, value: 1 },
    { key: 801, value: 2 },
    { key: 61, value: 2 },
  ]);
  const won = (page.won.list as List<GridData>).dataProvider?.source ?? [];
  // Item 61 comes twice, 1 and 2, and is shown once with 3.
  expect(won.map(({ itemId, count }) => [itemId, count])).toEqual([
    [61, 3],
    [801, 2],
  ]);
});

it('keeps who has no visit left out of the realm of beasts, and sells him one as long as there are some', async () => {
  const page = await open<WanShouMiJingView>(0, BEASTS);
  game.receive(GIFTS, { beanList: [], zuoQiCount: 0 });
  game.tap(page.btn_go);
  // The offer in the tables has `time: 1`, so one purchase under key 1 uses it up. Neither tap may
  // send anything.
  game.receive(GIFTS, { beanList: [{ key: 1, value: 1 }], zuoQiCount: 0 });
  game.tap(page.allowance.btn_buy);
  expect([game.sent(), game.data.notices]).toEqual([
    [],
    ['挑战次数已用完，无法继续挑战', '当日已无购买次数'],
  ]);
});

it('says before a visit to the beasts is paid for that they have nothing left today', async () => {
  const page = await open<WanShouMiJingView>(0, BEASTS);
  const row = { id: 2, maps: '1#2', freeCount: 3 };
  Object.assign(cm, { droplimit: { 2: row } });
  // Nine of item 61 cover the price of 5, so the purchase gets as far as the question.
  fillBag({ itemId: 61, count: 9 });
  game.receive(GIFTS, { beanList: [], zuoQiCount: 2 });
  // With a `freeCount` of 3, 0 drops leave something to win and 3 leave nothing; only the second
  // question may carry the warning. It is read before `agree` answers it.
  const questions = [0, 3].map((dropNum) => {
    gd.bossChallengeData.dropdatas[2] = { dropNum, buyNum: 0, config: row as never };
    game.tap(page.allowance.btn_buy);
    const { question } = game;
    game.agree();
    return question?.includes('不会给你留东西');
  });
  expect(questions).toEqual([false, true]);
});

it('counts the further tries of a spirit realm the same everywhere', async () => {
  const page = await open<XianLingMiJingPanel>(2);
  gd.fairyRealms.updateXianLingMiJingData([{ key: 7, value: 1 }]);
  game.receive(REALMS, [{ configId: 7, progress: 100, call: true }]);
  // A function, so that the row is looked up again after the redraw.
  const card = () => page.realms.rowOf(0) as unknown as { btn_go: UIBase; txt_left: { text: string } };
  // One try is allowed and one is used: none of 1 left.
  expect([card().txt_left.text, gd.fairyRealms.checkXianLingMiJingCanTiaoZhan(7)]).toEqual(['0 / 1', false]);
  // This count raises the total from 1 to 2, so with one used the card reads 1 of 2. The card's
  // text and the data object's own check must change together.
  gd.countData.countMap[70] = { countNum: 5 } as never;
  gd.fairyRealms.sendNotif(793);
  // Runs a frame, since views may put off drawing until then.
  game.stage.step();
  expect([card().txt_left.text, gd.fairyRealms.checkXianLingMiJingCanTiaoZhan(7)]).toEqual(['1 / 2', true]);
});
