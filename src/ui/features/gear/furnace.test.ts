/*
 * Plays two pages of the smelting window in a started game: one melts gear for fuel, the other
 * fuses a spirit into a slot. Bag and gear are filled before a page opens, then taps and server
 * messages drive it, and what it sent is compared. Reading `game.sent()` also empties it, so a
 * bare call drops the traffic of opening and picking.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { fillBag, items } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { Long } from '#platform/Long';
import { gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import type { CloudTraderPanel } from './CloudTraderPanel';
import type { QiLingCompound } from './fusionPages';
import { SmeltPages, type SmeltPop } from './SmeltPop';

const [WINDOW, WAYS] = [589, 808];
const [SWORD, SHIELD, SPIRIT, COAL] = [11, 12, 21, 31];
const tables = {
  item: {
    [SWORD]: { 1: 2, 2: '剑', 23: 1, 69: 1, 90: `${COAL}#3` },
    [SHIELD]: { 1: 2, 2: '盾', 23: 2, 69: 1, 90: `${COAL}#5` },
    [SPIRIT]: { 1: 3, 2: '器灵', 69: 10 },
    [COAL]: { 1: 3, 2: '炭', 15: 1 },
  },
  huishou: Object.fromEntries(
    [SWORD, SHIELD].map((id) => [id, { 2: { id, type: 2, type1: 21, typename: '兵甲', TabType: 0 } }]),
  ),
  ronglianconfig: { 1: { name: '兵甲', item: `${SWORD}|${SHIELD}` } },
  qilingstoneCfg: { [SPIRIT]: [{ cost1: `${COAL}#1`, splitCost: '' }] },
};

let game: Game;
beforeEach(async () => {
  game = await startGame({ tables });
});
afterEach(() => game.end());

const open = <P>(page: number): P => game.open<SmeltPop>(WINDOW, new UIData(null, page)).page as P;

it('melts what is picked when its fuel is held, and shows where to get it when not', () => {
  // Sword and shield together need 3 + 5 = 8 coal and 7 are held, so ticking both falls short.
  // Without the shield, 3 are enough.
  fillBag(SWORD, SHIELD, { itemId: COAL, count: 7 });
  const { panel } = open<CloudTraderPanel>(SmeltPages.FURNACE);
  const { btn } = panel.deal;
  game.tap(btn);
  game.tap(panel.btn_ticks);
  game.tap((panel.ticks.rowOf(0) as unknown as { cb_tick: Parameters<Game['tap']>[0] }).cb_tick);
  game.tap(panel.btn_ticks);
  game.sent();
  game.tap(btn);
  // The notice comes from the first tap, when nothing was picked yet; the window of ways comes
  // from the second.
  expect([game.sent(), !!uim.getUI(WAYS), game.data.notices]).toEqual([[], true, ['请先放入装备到熔炉']]);
  uim.hide(WAYS);
  game.tap(panel.list.rowOf(1)!);
  game.tap(btn);
  expect(game.sent()).toEqual([[10063, [Long.fromNumber(1)]]]);
});

it('fuses a spirit into a slot, and takes it out of there again', () => {
  gd.worn.setEquipInfo(items(SWORD).map((piece) => ({ ...piece, index: 1 })));
  fillBag(SPIRIT, { itemId: COAL, count: 7 });
  const page = open<QiLingCompound>(SmeltPages.SPIRITS);
  // The first tap chooses the worn piece, which turns the list to spirits; the second chooses the
  // spirit.
  game.tap(page.list.rowOf(0)!);
  game.tap(page.list.rowOf(0)!);
  game.sent();
  game.tap(page.deal.btn);
  game.receive(281001, [{ key: 1, value: SPIRIT }]);
  game.receive(281005, { play: 1, seccuss: 1 });
  expect(page.deal.btn.label).toBe('分 离');
  // The second half of a double tap takes nothing out again.
  game.tap(page.deal.btn);
  // Time has to pass before the button listens again, or the message that takes the spirit out
  // would be missing.
  game.stage.step(400);
  game.tap(page.deal.btn);
  expect(game.sent()).toEqual([
    [281002, 1, SPIRIT],
    [281003, 1],
  ]);
});
