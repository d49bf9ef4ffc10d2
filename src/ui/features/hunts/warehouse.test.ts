/*
 * Follows the warehouse of the hunts and its recycling and exchange windows from taps to the
 * messages sent. Before each test a game starts on small tables, and the warehouse is opened and
 * given one stone with id 1 and two swords with ids 2 and 3. The messages of that opening are
 * taken away at the end, so that a test compares only its own.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { of } from '../../../../tests/harness/opening';
import type { GridData } from '#logic/items/GridData';
import { Long } from '#platform/Long';
import { gd, uim } from '#registry';
import type { HuntExchangePop } from './HuntExchangePop';
import type { HuntRecyclePop } from './HuntRecyclePop';
import type { HuntWarehousePop } from './HuntWarehousePop';

const [WAREHOUSE, RECYCLING, EXCHANGE] = [584, 789, 594];
const [SWORD, STONE] = [11, 61];
const lid = (id: number) => Long.fromNumber(id);

/**
 * The exchange asks three stones for one sword, which is why two stones fail below and seven are
 * enough.
 */
const tables = {
  item: { [SWORD]: { 1: 2, 9: 30, 19: 'sword' }, [STONE]: { 1: 3, 9: 10, 19: 'stone' } },
  global: { 1: { value: '48#10' } },
  huishou: { [SWORD]: { 1: { type: 1, type1: 1, typename: '刀剑', TabType: 0 } } },
  treasuryBonus: { 603: { 4: { id: 4, actType: 603, costId: `${STONE}#3`, rewardId: `${SWORD}#1` } } },
};
const found = (itemId: number, id: number) => ({
  itemId,
  uniqueId: lid(id),
  count: 1,
  bestAttBean: undefined,
  jiPinBean: undefined,
});

let game: Game;
let warehouse: HuntWarehousePop;
beforeEach(async () => {
  game = await startGame({ tables });
  gd.recycling.recycleLog = { [SWORD]: { 1: true } };
  warehouse = game.open<HuntWarehousePop>(WAREHOUSE);
  const item = [found(STONE, 1), found(SWORD, 2), found(SWORD, 3)];
  game.receive(11005, { warehouseType: 1, item });
  game.sent();
});
afterEach(() => game.end());

it('the better finds lie in front; a double tap takes one, the button all', () => {
  // The stone came first but lies third, behind both swords; the three finds stand in ten cells.
  const cells = (warehouse.itemContainer.dataProvider?.source ?? []) as GridData[];
  expect([cells.length, cells[0]?.itemId, cells[2]?.itemId]).toEqual([10, SWORD, STONE]);
  const cell = warehouse.itemContainer.rowOf(2)!;
  game.tap(cell);
  // The second tap on the same cell completes the double tap, which sends the id of the stone. The
  // button sends a zero id and a 1 at the end instead.
  game.tap(cell);
  game.tap(warehouse.btn_recovery);
  expect(game.sent()).toEqual([
    [11006, 1, lid(1), 0, 0, 0],
    [11006, 1, Long.Zero, 0, 0, 1],
  ]);
});

it('what the player takes out of the recycling stays, whatever is redrawn', () => {
  game.tap(warehouse.btn_huishou);
  const recycling = uim.getUI(RECYCLING) as HuntRecyclePop;
  // Takes out the second sword, id 3, so only id 2 may be sent at the end.
  game.tap(warehouse.itemContainer.rowOf(1)!);
  // Going to the other choice and back redraws the list, which must not bring that sword back.
  recycling.onRadioSelected(1);
  recycling.onRadioSelected(0);
  // The third cell holds the stone, which has no row in `huishou` and is refused.
  game.tap(warehouse.itemContainer.rowOf(2)!);
  expect(game.data.notices).toEqual(['该物品不能被回收']);
  game.tap(recycling.btn_oneKey);
  expect(game.sent()).toEqual([[11029, 1, [lid(2)]]]);
});

it('finds are exchanged once for each answer, and not without their price', () => {
  fillBag({ itemId: STONE, count: 2 });
  const window = game.open<HuntExchangePop>(EXCHANGE, of(603));
  const press = () =>
    game.tap((window.list_duihuan.rowOf(0) as unknown as { btn_exchange: never }).btn_exchange);
  press();
  expect([game.data.notices, game.sent()]).toEqual([['材料不足'], []]);
  fillBag({ itemId: STONE, count: 7 });
  game.stage.step(20);
  press();
  // No answer has come since the last press, so this one must send nothing.
  press();
  expect(game.sent()).toEqual([[4136, 4, 603]]);
});
