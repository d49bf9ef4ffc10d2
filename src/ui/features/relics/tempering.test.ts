/*
 * Tests the tempering page, where old gear is melted into experience for a relic. temper() plays
 * the server's word on LAMP, and message 10037 tells which kinds are ticked for picking by
 * themselves. The first test mixes picks by hand with such ticks and checks what is finally
 * melted; the second checks that changed ticks are sent to the server and known locally at once.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import type { ItemGridData } from '#logic/items/GridData';
import { Long } from '#platform/Long';
import { gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import type { TickedItemsPop } from '#ui/units/picks/TickedItemsPop';
import type { RelicTemperingPage } from './RelicTemperingPage';
import { RelicPages, type ShengQiPop } from './ShengQiPop';

const [WINDOW, MATERIALS] = [245, 849];
const [LAMP, BELL] = [531, 532];
const [RING, HELM, BOOTS] = [21, 22, 23];
const MELTS = { id: 1, type: 3, type1: 31, typename: '旧装备', TabType: 0 };

/**
 * Field 101 carries the experience that a piece is worth when melted.
 */
const gear = (worth: number) => ({ 1: 2, 2: `装备${worth}`, 101: worth, 23: 1 });
const star = (group: number) => ({
  id: 1,
  type: 2,
  group,
  level: 1,
  name: `圣器${group}`,
  attribute: '1#1000',
});
const level = (id: number, more: object) => ({ id, level: id - 1, attribute: '1', ...more });
/**
 * RING and HELM have a melting row under kind 3 and BOOTS have none, which keeps them out of the
 * list.
 */
const tables = {
  item: { [RING]: gear(10), [HELM]: gear(30), [BOOTS]: gear(5) },
  attribute_score: { 1: { description: '生命', type: 1, display2: 1 } },
  shengqi: { 2: { [LAMP]: { 1: star(LAMP) }, [BELL]: { 1: star(BELL) } } },
  shengqi_cuilian: { [LAMP]: { 1: level(1, { exp: 50, next: 2 }), 2: level(2, { attributeUp: 500 }) } },
  shengqi_cuilian_suit: { 1: { totalLevel: 1, nextId: 2 }, 2: { totalLevel: 9 } },
  huishou: { [RING]: { 3: { ...MELTS, id: RING } }, [HELM]: { 3: { ...MELTS, id: HELM } } },
};

let game: Game;
beforeEach(async () => {
  game = await startGame({ tables });
  fillBag(RING, HELM, BOOTS, RING);
});
afterEach(() => game.end());

/**
 * Also activates LAMP, as it comes with its first star; before the first call no relic is active.
 */
const temper = (cuiLianId: number, cuiLianExp = 0): void =>
  game.receive(269002, [{ group: LAMP, cfgId: [{ key: 2, value: 1 }], shenZhu: [], cuiLianExp, cuiLianId }]);
const open = () =>
  game.open<ShengQiPop>(WINDOW, new UIData(null, RelicPages.TEMPERING)).page as RelicTemperingPage;

it('melts what is picked and nothing else: what was taken out by hand stays out, whatever the server tells', () => {
  const { panel, step, bar } = open();
  const cells = () => panel.list.dataProvider!.source as ItemGridData[];
  const picked = () => cells().flatMap(({ getShow }, i) => (getShow ? i : []));
  const { btn } = panel.deal;
  // Nothing is picked yet, so this tap brings the first of the three notices checked at the end.
  // The next tap on the button has a pick but no active relic, and brings the second.
  game.tap(btn);
  game.tap(panel.list.rowOf(0)!);
  game.tap(btn);
  temper(0);
  // Boots can't be melted.
  expect(cells().filter(({ itemId }) => itemId)).toHaveLength(3);

  game.receive(10037, { recycleInfo: [{ id: RING, type: 31, state: true }], autoRecycle: false });
  // The tick for RING picks both rings, in cells 0 and 2, for 10 experience each.
  expect([picked(), panel.txt_sum.text]).toEqual([[0, 2], '淬炼经验 +20']);
  // Takes the first ring out by hand and adds the helm, which no tick had picked.
  game.tap(panel.list.rowOf(0)!);
  game.tap(panel.list.rowOf(1)!);
  game.sent();
  game.tap(btn);
  // The ids follow the order in which the bag was filled: 2 is HELM, 4 the second RING.
  expect(game.sent()).toEqual([[269007, LAMP, [Long.fromNumber(2), Long.fromNumber(4)]]]);

  fillBag(RING);
  temper(1, 40);
  // The ring is not picked again although its kind is still ticked. The bar shows 40 of the 50
  // that the first level needs.
  expect([picked(), bar.value, step.txt_now.text]).toEqual([[], 40, '暂无属性']);
  // Row 2 has no next row, so the relic is at its highest level: the tap below sends nothing and
  // brings the third notice.
  temper(2);
  game.tap(panel.list.rowOf(0)!);
  game.tap(btn);
  expect([game.sent(), step.txt_next.text]).toEqual([[], '已满级']);
  expect(game.data.notices).toEqual(['未选择淬炼材料！', '圣器未激活', '已淬炼至最大等级']);
});

it('keeps with the server which kinds are picked by themselves', () => {
  const { panel } = open();
  game.tap(panel.btn_ticks);
  const kind = panel.ticks.rowOf(0) as unknown as Record<'cb_tick' | 'btn_items', Parameters<Game['tap']>[0]>;
  game.sent();
  game.tap(kind.cb_tick);
  game.tap(kind.btn_items);
  const { list } = uim.getUI(MATERIALS) as TickedItemsPop;
  game.tap((list.rowOf(1) as unknown as typeof kind).cb_tick);
  // Id 0 stands for the whole kind 31; the second request makes an exception of HELM within it.
  expect(game.sent()).toEqual([
    [10036, 0, 31, true],
    [10036, HELM, 31, false],
  ]);
  // No answer has come from the server, yet the local data already reflects both changes.
  expect([RING, HELM].map((itemId) => gd.recycling.isTicked(itemId, 3))).toEqual([true, false]);
});
