/*
 * Plays the rebirth windows in a started game and checks what a tap sends or tells the player.
 * Each test starts a game with the small tables below, puts the hero into a state by receiving
 * messages or filling the bag, and then taps. The helper press joins sent messages and notices
 * into one list, so an expectation can name either. In a sent message the first number is its code
 * and the rest are its values.
 */
import { afterEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { FAILS } from '../../../../tests/harness/gameData';
import { gd } from '#registry';
import type { GrowthPage } from '#ui/units/growth/GrowthPage';
import type { ZhuanShengNewPop } from './ZhuanShengNewPop';
import type { ZhuanShengPop } from './ZhuanShengPop';
import type { ZhuanShengShiLian } from './ZhuanShengShiLian';
import type { LianTiGodwarPop } from './LianTiGodwarPop';

const [WINDOW, SHORT_WAY, ALTAR] = [300, 3570, 503];
const SCALE = 61;
/**
 * Rows spread this first and may then replace a field, as the second rebirth does with its
 * conditions.
 */
const type = { conditions: '', showattr: '1#5', costitem: `${SCALE}#1` };
const soul = { type: 1, rank: 1, attr: '1#1', model: '', effect1: 0 };
/**
 * Just enough rows to reach each branch. FAILS stands where a condition must not hold, and a row
 * without a price or a next id is the end of its line. In zhuanshengnew serial 10 follows straight
 * on 1, so three rows lead from no node to all. In zhuansheng the rows have two prices, one and
 * none.
 */
const tables = {
  item: { [SCALE]: { 1: 3, 19: 'scales' } },
  attribute_score: { 1: { description: '生命', type: 1, display2: 1 } },
  zhuanshengtype: {
    0: { id: 0, level: 0, nextId: 1, ...type },
    1: { id: 1, level: 1, nextId: 2, ...type, conditions: FAILS },
    2: { id: 2, level: 2, showattr: '1#9' },
  },
  zhuanshengnew: {
    0: {
      1: { id: 1, serial: 0, successrate: 100, costitem: `${SCALE}#1` },
      2: { id: 2, serial: 1, successrate: 90, costitem: `${SCALE}#1`, conditions: FAILS },
      3: { id: 3, serial: 10, reward: `${SCALE}#5` },
    },
  },
  zhuansheng: {
    0: { id: 0, nextId: 1, landid: 1, costitem: `${SCALE}#2|${SCALE}#1` },
    1: { id: 1, nextId: 2, landid: 1, costitem: `${SCALE}#1` },
    2: { id: 2, landid: 1 },
  },
  longhun: {
    1: {
      1: { id: 1, level: 0, next: 2, ...soul },
      2: { id: 2, level: 1, next: 3, needItem: `${SCALE}#1`, ...soul },
      3: { id: 3, level: 2, condition: FAILS, needItem: `${SCALE}#1`, ...soul },
    },
  },
  lianti: {
    1: { id: 1, type: 1, type2: 1, level: 0, nextId: 2, item: `${SCALE}#1`, attribute: '1#1' },
    2: {
      id: 2,
      type: 1,
      type2: 1,
      level: 10,
      link: 7,
      duplicate: 8,
      showCost: `${SCALE}#1`,
      attribute: '1#2',
    },
  },
};

let game: Game;
afterEach(() => game.end());

/**
 * The point's key is the rebirth level and its value the id of a tempering row, not a count of
 * nodes: live(0, 3) holds row 3, whose serial is 10.
 */
const live = (zhuanSheng: number, node = 1) =>
  game.receive(273002, {
    zhuanSheng,
    canZhuanSheng: 0,
    zhuanShengPoint: [{ key: zhuanSheng, value: node }],
    mapId: [],
  });

/** What a tap on the page's button leads to. */
function press(page: GrowthPage): unknown[] {
  game.stage.step(400);
  // Messages and notices from before are dropped here, so the answer holds what this tap caused.
  game.sent();
  game.data.notices.length = 0;
  game.tap(page.step.deal.btn);
  return [...game.sent(), ...game.data.notices];
}

async function open(page: number): Promise<ZhuanShengNewPop> {
  // The game must run before the bag and the hero's state are filled, and both are in place before
  // the window opens. One scale is enough for a price of one but not of two.
  game = await startGame({ tables });
  fillBag({ itemId: SCALE, count: 1 });
  live(0);
  return game.open<ZhuanShengNewPop>(WINDOW, { data: null, args: [page] });
}

it('leads to the trials, where nodes are tempered until the next life begins', async () => {
  const window = await open(0);
  // The condition of life 1 fails, so the button stays on the page with a hint; back at life 0 the
  // same button leads on.
  live(1);
  expect(press(window.page as GrowthPage)).toEqual(['尚不满足转生条件']);
  live(0);
  press(window.page as GrowthPage);
  // The tap before has turned the page, so window.page is now the trials and must be read again.
  const trials = window.page as ZhuanShengShiLian;
  const tempering = trials.group_page.children[0] as GrowthPage;
  expect(press(tempering)).toEqual([[273003]]);
  // Row 2, counted from 0, is the gifts. No activity has been received, so a tap tells why they
  // are closed and the choice stays at 1, the tempering.
  game.tap(trials.list.rowOf(2)!);
  expect([game.data.notices, trials.list.chosen]).toEqual([['豪礼尚未开启'], 1]);
  // Row 2 of the nodes has a failing condition. Row 3 has all ten lit, and the same button then
  // begins the rebirth.
  live(0, 2);
  expect(press(tempering)).toEqual(['尚不满足条件']);
  live(0, 3);
  // Beginning the rebirth also turns the page, so the list needs only to contain the request; the
  // tab is then back at 0.
  expect(press(tempering)).toContainEqual([273004]);
  expect(window.currSelectRadioIndex).toBe(0);
});

it('tells why a dragon soul cannot rise', async () => {
  const window = await open(3);
  const hold = (value: number) => game.receive(286001, [{ key: 1, value }]);
  // Row 1 leads to row 2, which has no condition and costs the one scale held.
  hold(1);
  expect(press(window.page as GrowthPage)).toEqual([[286002, 1]]);
  // The next row is now row 3, whose condition fails, so the hint comes although the price could
  // be paid.
  hold(2);
  expect(press(window.page as GrowthPage)).toEqual(['转生等级不足！']);
  // Back at a free step, an empty bag leaves the price as the one thing lacking.
  hold(1);
  fillBag();
  expect(press(window.page as GrowthPage)).toEqual(['道具不足！']);
});

it('refines for a price, and breaks through on the altar', async () => {
  const window = await open(2);
  const hold = (value: number) =>
    game.receive(268002, { lianTiInfo: [{ key: 1, value }], bossKillCount: 0, pack: [] });
  expect(press(window.page as GrowthPage)).toEqual([[268003, 1]]);
  const altar = game.open<LianTiGodwarPop>(ALTAR);
  // press looks for step.deal.btn, and the altar has its own deal, so it is passed in as the step.
  const enter = (): unknown[] => press({ step: altar } as unknown as GrowthPage);
  // No refining has been received yet, so the level is too low. Row 2 brings level 10, after which
  // the empty bag is the next thing to stop the hero.
  expect(enter()).toEqual(['您的炼体等级不足，请先提升当前境界']);
  hold(2);
  fillBag();
  expect(enter()).toEqual(['材料不足，无法进入']);
  fillBag({ itemId: SCALE, count: 1 });
  // The 8 is the duplicate of refining row 2. Entering also closes the altar.
  expect(enter()).toEqual([[71002, 8]]);
  expect(game.uim.getUI(ALTAR)).toBeFalsy();
});

it('is reborn by the short way for either price, as long as there is one', async () => {
  game = await startGame({ tables });
  gd.map.curMapId = 1;
  // The map is given the same land as the rows, or the page would offer the way there and no
  // prices.
  Object.defineProperty(gd.map, 'config', { value: { landid: 1 }, configurable: true });
  fillBag({ itemId: SCALE, count: 1 });
  live(0);
  const { page } = game.open<ZhuanShengPop>(SHORT_WAY);
  const { btn_up, btn_up1 } = page as unknown as Record<'btn_up' | 'btn_up1', GrowthPage['step']['deal']>;
  const pay = (deal: GrowthPage['step']['deal']) => press({ step: { deal } } as GrowthPage);
  // The first price asks for two scales and one is held, so it is refused; the second asks for one
  // and goes out as way 2.
  expect([pay(btn_up), pay(btn_up1)]).toEqual([['不足'], [[8009, 2]]]);
  // Life 1 has a single price, which leaves the second button hidden. Life 2 has no next, so both
  // go.
  live(1);
  // The page must be redrawn before its buttons show the new state.
  game.stage.settle();
  expect([btn_up.visible, btn_up1.visible]).toEqual([true, false]);
  live(2);
  game.stage.settle();
  expect([btn_up.visible, btn_up1.visible]).toEqual([false, false]);
});
