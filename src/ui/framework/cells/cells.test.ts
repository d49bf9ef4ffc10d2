/*
 * Puts single cells and lists of cells on the stage of a started game and works them with a mouse
 * or a finger. A record goes in through `data`, and the tests read the pictures it leaves, the
 * calls that reach `TipsManager`, or the notifications the player sends when something is dropped.
 * Desktop and phone differ in how tooltips open, so each test starts the kind of game it needs.
 */
import type { PointData } from 'pixi.js';
import { afterEach, expect, test, vi } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { notifications } from '../../../../tests/harness/gameData';
import type { GridData } from '#logic/items/GridData';
import { GridFactory } from '#logic/items/GridFactory';
import { List } from '#platform/controls/List';
import { Scroller } from '#platform/controls/Scroller';
import { Long } from '#platform/Long';
import { GameEventCenter } from '#platform/services/GameEventCenter';
import { RowLayout } from '#platform/ui/layout/LinearLayout';
import { gd, TipsManager } from '#registry';
import { DragManager } from '../DragManager';
import { BagEquipRender } from './BagEquipRender';
import { EquipItemRender } from './EquipItemRender';
import { RealBagEquipRender } from './RealBagEquipRender';
import { BagEquipRender48 } from './variants';

const POTION = 101;
const SWORD = 201;
const RING = 202;
/**
 * Rows are keyed by column number. Column 19 names the picture: 'herb' ends up as herb.png in the
 * icon's path.
 */
const item = {
  [POTION]: { 1: 3, 2: '止血散', 9: 21, 19: 'herb' },
  [SWORD]: { 1: 2, 2: '剑', 9: 22, 19: 'sword', 23: 1 },
  [RING]: { 1: 2, 2: '戒指', 9: 40, 19: 'ring', 23: 2 },
};

let game: Game;
const start = async (mobile = false): Promise<void> => {
  game = await startGame({ tables: { item }, mobile });
};
afterEach(() => game.end());

/**
 * Five of the item unless `more` says otherwise. The unique id is made from the item id, so two
 * records of one item count as the same piece, and none has the id 0 that stands for no piece.
 */
const record = (itemId: number, more: Partial<GridData> = {}): GridData =>
  Object.assign(GridFactory.createItemGridVo(itemId, Long.fromNumber(itemId), 5), more);

function show<T extends BagEquipRender>(cell: T, data: GridData | null = null, x = 100): T {
  game.stage.add(cell).position.set(x, 100);
  cell.data = data;
  game.stage.settle();
  return cell;
}

test('a cell shows its item, and only better ones shine', async () => {
  await start();
  const cell = show(new BagEquipRender(), record(POTION));
  expect([cell.icon.source, cell.count.text, cell._eff_quality]).toEqual([
    'resource/assets/icon/item/herb.png',
    '5',
    null,
  ]);
  cell.data = record(SWORD, { count: 1 });
  expect([cell.count.text, cell._eff_quality === null]).toEqual(['', false]);
  // The cell still carries the light of the sword before. Drawing a record first ends the old
  // light, so null here shows that nothing is left over when cells are used again.
  cell.data = record(SWORD, { hideGridEff: true, hidebg: true });
  expect([cell.bgImg.visible, cell._eff_quality]).toEqual([false, null]);
  // A null record counts as no item, but the ground stays, as nothing in the record hides it.
  cell.data = { isNull: true } as GridData;
  expect([cell.bgImg.visible, cell.icon.source, cell.count.text]).toEqual([true, null, '']);
  expect(show(new BagEquipRender48()).width).toBe(48);
});

test('the pointer opens the tooltip on the desktop, a tap on phones unless the window wants the taps', async () => {
  await start();
  const open = vi.spyOn(TipsManager.Instance, 'showTips');
  const close = vi.spyOn(TipsManager.Instance, 'closeTip');
  // Shares its id with the ring shown below, which makes that ring count as worn: hence the mode 2
  // expected in the call. The 168 is the cell's left edge at 100, its 60 pixels and a gap of 8.
  gd.worn.equipInfo[9] = record(RING) as never;
  const cell = show(new BagEquipRender(), record(RING));
  game.stage.move(cell);
  // Beside the cell; worn as the second ring.
  expect(open).toHaveBeenLastCalledWith(
    4,
    expect.objectContaining({ itemId: RING, xx: 168, yy: 100 }),
    2,
    100,
  );
  game.stage.move({ x: 5, y: 5 });
  expect(close).toHaveBeenCalled();
  game.end();

  await start(true);
  // Forgets the calls of the desktop half, which would otherwise be counted below.
  open.mockClear();
  const tapped = vi.fn();
  // Place 1 leaves its taps to the window, and a click callback takes the tap for itself. Place 7
  // is not among the window's places for a plain cell, so that tap alone opens a tooltip: one call
  // of each kind.
  for (const more of [{ from: 1 }, { clickCallback: tapped }, { from: 7 }]) {
    game.tap(show(new BagEquipRender(), record(POTION, more), 300));
  }
  expect([open.mock.calls.length, tapped.mock.calls.length]).toEqual([1, 1]);
  const patient = show(new BagEquipRender(), record(POTION, { isLongPressShowTip: true }), 300);
  game.tap(patient);
  expect(open).toHaveBeenCalledTimes(1);
  // A tap has just opened nothing on this cell; held for 1100 ms it opens the second tooltip.
  game.stage.press(patient);
  game.stage.step(1100);
  expect(open).toHaveBeenCalledTimes(2);
});

test('an item is dragged from the bag onto an equipment slot', async () => {
  await start();
  const list = game.stage.add(new List<GridData>(new RowLayout()));
  list.itemRenderer = RealBagEquipRender;
  // Place 1 is one from which a bag cell may be dragged, place 0 is not, so the second cell must
  // stay put.
  list.dataProvider = [record(SWORD, { from: 1, gridIndex: 3 }), record(POTION, { from: 0 })];
  const slot = show(new EquipItemRender(), { index: 4, from: 7 } as GridData, 400);
  expect(slot.bgImg0.source).toBe('grid_4');
  const strong = Object.assign(GridFactory.createEquipGridVo(SWORD, Long.Zero, 1), { improveLevel: 7 });
  expect(show(new EquipItemRender(), strong, 600).count.text).toBe('+7');
  const drops: unknown[] = [];
  const taps = vi.fn();
  list.onItemTap(taps);
  const listener = { centerEventHandler: (_id: number, drop: unknown) => void drops.push(drop) };
  GameEventCenter.Instance.addListener(13, listener);

  const [cell, still] = [list.rowOf(0), list.rowOf(1)] as RealBagEquipRender[];
  const heard = notifications(gd.player, () => game.stage.drag(cell!, slot));
  // 368 is what an equipment slot sends when something is dropped on it; a bag cell would send
  // 367.
  expect(heard).toEqual([368]);
  expect(drops).toEqual([
    expect.objectContaining({ targetObj: cell, from: 1, targetData: expect.objectContaining({ id: SWORD }) }),
  ]);
  // The drag still counts as running until the current turn of the event loop is through, so
  // handlers called by the same release can tell that it ended a drag. One awaited promise later
  // it is over.
  expect(DragManager.instance._touchStatus).toBe(true);
  await Promise.resolve();
  expect(DragManager.instance._touchStatus).toBe(false);

  game.stage.drag(still!, slot);
  game.tap(cell!);
  // The cell from place 0 added no drop, and only the plain tap reached the list: neither drag was
  // taken for a tap.
  expect([drops.length, taps.mock.calls.length]).toEqual([1, 1]);
  GameEventCenter.Instance.removeListener(13, listener);
});

test('a drag belongs to its finger, and ends with it', async () => {
  await start(true);
  const cell = show(new RealBagEquipRender(), record(SWORD, { from: 1 }));
  const slot = show(new EquipItemRender(), null, 400);
  // `letGo` runs while the item hangs over the slot, before the finger's own release. What it does
  // in between decides whether that release still drops anything.
  const drop = (letGo: () => void): number[] =>
    notifications(gd.player, () => {
      game.stage.press(cell);
      game.stage.move(cell);
      game.stage.move(slot);
      letGo();
      game.stage.release(slot);
    });
  // A second finger tapping the slot neither drops the item nor ends the drag, so the release of
  // the first gives exactly one drop.
  expect(drop(() => game.stage.tap(slot, { pointerId: 2 }))).toEqual([368]);
  // Here the first finger's end reaches the window instead of the stage. The drag is over with it,
  // and the later release finds nothing to drop.
  const taken = () => dispatchEvent(new PointerEvent('pointerup', { pointerId: 1, button: 0 }));
  expect(drop(taken)).toEqual([]);
});

test('in a list that scrolls only a drag to the side takes the item out', async () => {
  await start(true);
  const list = new List<GridData>();
  list.itemRenderer = RealBagEquipRender;
  list.dataProvider = Array.from({ length: 30 }, () => record(SWORD, { from: 1 }));
  const scroller = game.stage.add(new Scroller(list));
  scroller.setSize(70, 300);
  const slot = show(new EquipItemRender(), null, 400);
  const drop = (to: PointData): number[] =>
    notifications(gd.player, () => game.stage.drag({ x: 30, y: 200 }, to, 8));
  // Straight up, the finger scrolls the list. Bag cells can be dropped on too, so an item taken
  // out would have been heard as 367 from the row where it landed.
  expect(drop({ x: 30, y: 40 })).toEqual([]);
  // From (30, 200) to (400, 100) is 370 pixels sideways and 100 up, which counts as sideways. All
  // rows are alike, so it doesn't matter how far the first drag scrolled.
  expect(drop(slot.position)).toEqual([368]);
});

test('the right button taps a bag cell with its own click type', async () => {
  await start();
  const list = game.stage.add(new List<GridData>());
  list.itemRenderer = RealBagEquipRender;
  list.dataProvider = [record(SWORD, { from: 1 })];
  const types: number[] = [];
  // The click type has to be read inside the handler: the cell sets it to 2 just for the event and
  // puts it back to 0 right after. The plain tap that follows shows the 0.
  list.onItemTap(() => types.push(gd.arpgInst.clickType));
  game.stage.tap(list.rowOf(0)!, { button: 2 });
  game.tap(list.rowOf(0)!);
  expect(types).toEqual([2, 0]);
});
