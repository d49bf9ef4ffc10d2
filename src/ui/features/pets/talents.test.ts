/*
 * Plays the talents page of the pet window in a started game with small tables, and checks the
 * notices shown and the messages sent. Before each test the bag gets three talents, the mount is
 * number 1, and BITE is worn in lattice 1. The tests then tap the real controls and compare what
 * game.sent() gives back.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { know } from '../../../../tests/harness/opening';
import { Long } from '#platform/Long';
import { UIData } from '#ui/framework/UIData';
import { type ChongWuPop, PetPages } from './ChongWuPop';
import type { ShouJuePanel } from './ShouJuePanel';

const [WINDOW, FOOD] = [296, 31];
const [BITE, SNAP, RUN] = [21, 22, 23];
/**
 * Field 23 sets the kind: BITE and SNAP share 1 and exclude each other, RUN has 2.
 */
const talent = (name: string, slot: number) => ({ 1: 7, 2: name, 3: name, 23: slot });
const tables = {
  item: {
    [BITE]: talent('扑', 1),
    [SNAP]: talent('咬', 1),
    [RUN]: talent('跑', 2),
    [FOOD]: { 1: 3, 2: '料' },
  },
  global: { 42985: { value: '1&1|2&1|3&1|4&9' }, 42987: { value: `1#${FOOD}#10|2#${FOOD}#20|3#${FOOD}#30` } },
  zuoqi: { 1: { id: 1, level: 1 }, 9: { id: 9, level: 3 } },
};

let game: Game;
let page: ShouJuePanel;
beforeEach(async () => {
  game = await startGame({ tables });
  const held = [BITE, SNAP, RUN].map((itemId, i) => ({
    itemId,
    uniqueId: Long.fromNumber(i + 1),
    level: 1,
    count: 1,
  }));
  know('bag', { shoujueList: held });
  know('zuoqi', { zuoqiInfo: { cfgId: 1, rechargeList: [] } });
  game.receive(241009, {
    equips: [{ itemId: BITE, uniqueId: Long.fromNumber(9), level: 1, count: 1, index: 1 }],
    latticeIndexMap: [{ key: 1, value: BITE }],
  });
  page = game.open<ChongWuPop>(WINDOW, new UIData(null, PetPages.TALENTS)).page as ShouJuePanel;
  // Draws off what opening the window sent, so that the tests meet their own messages alone.
  game.sent();
});
afterEach(() => game.end());

it('wears a talent in the first open lattice, one of a kind', () => {
  // This row is of the kind that BITE already fills in lattice 1, so wearing it is refused with a
  // notice.
  game.tap(page.itemContainer.rowOf(1)!);
  game.tap(page.btn_lingWu.btn);
  expect(game.data.notices).toEqual(['已存在同类型坐骑天赋，请先卸下再装备']);
  // Without a choice it is the one that can be worn.
  game.tap(page.itemContainer.rowOf(1)!);
  game.tap(page.btn_lingWu.btn);
  // Number 3 is RUN, the third one held (i + 1), and 2 is the lattice, as BITE sits in the first.
  expect(game.sent()).toEqual([[241001, Long.fromNumber(3), 2]]);
});

it('locks a lattice for the sum of the prices so far, and takes its talent off', () => {
  const ring = page.ring.children;
  game.receive(241006, { locked: [1013, 1014], totalCount: 4, unlockKongWei: [1] });
  game.tap(ring[0]!);
  const { price, btn } = page.tip.btn_lock;
  // Two are locked, so this is the third lock: 10 + 20 + 30 = 60.
  expect(price.dataProvider!.source).toMatchObject([{ itemId: FOOD, count: 60 }]);
  game.tap(btn);
  // The bag was given talents but no FOOD, so the price can't be paid and nothing goes out.
  expect(game.sent()).toEqual([]);
  // The last lock costs nothing.
  game.receive(241006, { locked: [1013, 1014, 1015], totalCount: 4, unlockKongWei: [] });
  game.tap(page.tip.btn_lock.btn);
  game.tap(ring[0]!);
  game.tap(page.tip.btn_remove);
  expect(game.sent()).toEqual([
    [241003, 1, 1012],
    [13003, 1, Long.Zero, 1],
  ]);
});
