/*
 * Plays the bag and its neighbouring windows in a started game and checks the messages sent, the
 * notices and what the cells show. Before each test four stacks are put in cells 0 to 3 with lids
 * 1 to 4, so a lid is its cell index plus one. game.sent() hands over what went out since the last
 * call; where its result is unused, it clears the list for the next check. Server answers are
 * played in with game.receive.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { fillBag, items } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { GoalAim, TaskState } from '#logic/states';
import { Long } from '#platform/Long';
import type { Picture } from '#platform/ui/Picture';
import { Rect } from '#platform/ui/Rect';
import { Touch } from '#platform/ui/touch';
import { cm, gd, TipsManager, uim } from '#registry';
import type { AlertDialog } from '#ui/framework/alerts/AlertDialog';
import type { BagEquipRender } from '#ui/framework/cells/BagEquipRender';
import { PopUpBase } from '#ui/framework/PopUpBase';
import type { SelectCountPop } from '#ui/framework/windows/SelectCountPop';
import type { HomeUIRightCtrl } from '#ui/hud/desktop/HomeUIRightCtrl';
import type { HomeUiDownCtrl } from '#ui/hud/desktop/HomeUiDownCtrl';
import type { BagPop } from './BagPop';
import type { RecyclePop } from './RecyclePop';
import type { RecycleSettingDialog } from './RecycleSettingDialog';
import type { TickedItemRow } from '#ui/units/picks/TickedItemRow';
import type { TickedItemsPop } from '#ui/units/picks/TickedItemsPop';
import type { TickRow } from '#ui/units/picks/TickRow';
import type { StoragePop } from './StoragePop';

const [BAG, STORAGE, TRADE, RECYCLE, ITEMS, SETTINGS] = [541, 542, 543, 670, 791, 792];
const [SWORD, BETTER, STAFF, PILL, KEY] = [11, 12, 13, 14, 20009067];

/**
 * Rows are keyed by column number: the name goes to 2, the power to 39 and the career to 54.
 */
const gear = (name: string, career: number, power: number) => ({
  1: 2,
  2: name,
  12: '1#5',
  23: 1,
  39: power,
  54: career,
});
/**
 * The gear shares category 1, so one category box covers all three pieces.
 */
const recycled = (type1: number) => ({ 1: { type: 1, type1, typename: `类${type1}`, TabType: 0 } });
/**
 * The staff is of career 2, the swords of career 1. Pill and key have no row in huishou, which is
 * why recycling refuses the pill later on.
 */
const tables = {
  item: {
    [SWORD]: gear('木剑', 1, 5),
    [BETTER]: gear('铁剑', 1, 90),
    [STAFF]: gear('木杖', 2, 5),
    [PILL]: { 1: 3, 2: '药', 32: 1 },
    [KEY]: { 1: 3, 2: '钥匙' },
  },
  huishou: { [SWORD]: recycled(1), [BETTER]: recycled(1), [STAFF]: recycled(1) },
  tipsBox: { 81: { text: '去找保管员？', buttons: '去#买' } },
  mengzhuling: { 2: { name: '侠客特权' } },
  lang: { 2591: '每格{0}把', 2592: '{0}格{1}把' },
};

let game: Game;
let bag: BagPop;
let heroes = 0;
beforeEach(async () => {
  game = await startGame({ tables, windows: { [TRADE]: PopUpBase } });
  // What one hero keeps is no matter of the next.
  gd.player.uid = Long.fromNumber(++heroes);
  // The worn sword has power 5, so the iron sword with 90 is better and the wooden one in the bag
  // is not.
  gd.worn.equipInfo = { 1: { itemId: SWORD } } as never;
  fillBag(SWORD, BETTER, STAFF, { itemId: PILL, count: 7 });
  gd.bag.emptyItemGridCount = 9;
  bag = game.open<BagPop>(BAG);
  // Drops what opening the bag has sent, so that tests see their own messages alone.
  game.sent();
});
afterEach(() => game.end());

type Window = BagPop | StoragePop;
const cell = (at: number, window: Window = bag) => window.itemContainer.rowOf(at)!;
/**
 * Looks for a mark that is visible as well as present.
 */
const hasMark = (at: number, mark: string): boolean =>
  ((cell(at) as BagEquipRender).marks.children as Picture[]).some(
    ({ visible, source }) => visible && source === mark,
  );
/**
 * Taps the given cells in a row, then lets 400 pass, so that taps of separate calls lie apart in
 * time and a double tap needs both in one call.
 */
const tap = (...cells: [at: number, window?: Window][]): unknown[][] => {
  for (const one of cells) game.tap(cell(...one));
  game.stage.step(400);
  return game.sent();
};
/**
 * The last child of the layer is the alert on top; undefined means that none is open.
 */
const alert = (): AlertDialog | undefined => uim.layer(2001).children.at(-1) as AlertDialog | undefined;
const lid = (n: number): Long => Long.fromNumber(n);

it('wears, uses, offers or stores by a double tap, as the window beside it wants', () => {
  // One tap sends nothing, nor do taps on two different cells; two on the same cell put on the
  // piece with lid 2.
  expect([tap([1]), tap([0], [1]), tap([1], [1])]).toEqual([[], [], [[13017, 1, gd.player.uid, 1, lid(2)]]]);
  expect(tap([3], [3])).toEqual([[10004, 1, PILL, lid(4), 0, 0]]);
  game.open(STORAGE);
  game.sent();
  // The same double tap now stores the whole stack of 7 on page 1 instead of using one pill.
  expect(tap([3], [3])).toEqual([[10024, PILL, lid(4), -1, 7, 1]]);
  game.open(TRADE);
  // Offering asks for a number first, so nothing goes out before the button is tapped.
  expect(tap([3], [3])).toEqual([]);
  const count = uim.getUI(683) as SelectCountPop;
  count.picker.input.text = 3;
  game.tap(count.btn_ok);
  expect(game.sent()).toEqual([[10029, lid(4), PILL, 3]]);
});

it('tells of an item again after a single press, as long as the pointer rests on it', () => {
  const told = vi.spyOn(TipsManager.Instance, 'showTips');
  const pill = cell(3) as BagEquipRender;
  // Returns how many tooltips one run of taps has caused; the spy is cleared first so that earlier
  // runs do not count.
  const press = (times: number): number => {
    told.mockClear();
    for (let i = 0; i < times; i++) game.tap(pill);
    game.stage.step(500);
    return told.mock.calls.length;
  };
  pill.touchGroup.emit(Touch.Over, {} as never);
  // A single press brings the tooltip once, while a double press is an action and brings none.
  expect([press(1), press(2)]).toEqual([1, 0]);
  pill.touchGroup.emit(Touch.Out, {} as never);
  expect(press(1)).toBe(0);
});

it('marks what is better than the worn piece, also when that has changed', () => {
  const isBetter = () => (cell(1) as BagEquipRender).powerChange?.visible;
  expect(isBetter()).toBe(true);
  // The server says that the iron sword is now worn in slot 1. The cell then compares 90 with 90,
  // which is no gain, and the mark goes.
  const changeEquip = { ...items(BETTER)[0]!, index: 1 };
  game.receive(13005, { equipChange: [{ equipIndex: 1, changeEquip }], fightPower: 1 });
  expect(isBetter()).toBe(false);
});

it('keeps its other pages and the warehouse for the privileged', () => {
  const tab = (value: number) => game.tap(bag.radioList!.tabOf(value)!);
  tab(2);
  // The refused page leaves a notice, and the selection falls back to page 0.
  expect([game.data.notices, bag.occupation.selectedValue]).toEqual([
    ['特权未开启：在会员页激活侠客特权，四页全开'],
    0,
  ]);
  tab(4);
  expect([bag.occupation.selectedValue, uim.getUI(STORAGE)]).toEqual([0, null]);
  alert()?.hide();
  // With this privilege the same tab opens the warehouse instead of being refused.
  gd.privilege.cangku = true;
  tab(4);
  expect([bag.occupation.selectedValue, uim.getUI(STORAGE)]).toEqual([4, expect.anything()]);
  // Taken while both windows are open: once the warehouse closes, the bag must lie further left
  // and be back on page 0.
  const beside = bag.x;
  uim.hide(STORAGE);
  expect([bag.occupation.selectedValue, bag.x < beside]).toEqual([0, true]);
});

it('takes out of the warehouse at once while quick storing is on, and opens as many cells as are locked', () => {
  const storage = game.open<StoragePop>(STORAGE);
  const grids = { emptyGridCount: 10, maxGridCount: 46 };
  game.receive(10022, [{ page: 2, ...grids, itemList: items(SWORD) }]);
  // Tab index 1 is page 2, hence the 2 at the end of the messages below.
  storage.onRadioSelected(1);
  game.sent();
  game.tap(storage.btn_btn_fast);
  // A single tap is enough here, as quick mode is on.
  expect(tap([0, storage])).toEqual([[10025, SWORD, lid(1), -1, 1, 2]]);
  game.tap(cell(47, storage));
  // Without keys the alert names just the price of one cell, which is 1 on the second page.
  expect(alert()?.txt_text.text).toBe('每格1把');
  alert()?.hide();
  fillBag({ itemId: KEY, count: 9 });
  game.tap(cell(47, storage));
  // With 46 cells open, 46 and 47 are the locked ones: 2 cells at 1 key each.
  expect(alert()?.txt_text.text).toBe('2格2把');
  game.tap(alert()!.btn_agree);
  expect(game.sent()).toEqual([[10004, 2, KEY, lid(1), 1, 2]]);
  uim.hide(STORAGE);
  expect(gd.storage.storageFast).toBe(false);
  // Five of the bag's cells lie beside the main screen's bars.
  gd.bag.maxItemGridCount = 46;
  gd.bag.sendNotif(7);
  tap([40]);
  // Of 46 cells 5 lie elsewhere, so 41 are in the window and index 40 is the last open one.
  expect(alert()).toBeUndefined();
  tap([41]);
  // Cells 41 to 47 are locked, which makes 7 cells and 7 keys; the 9 in the bag are enough.
  expect(alert()?.txt_text.text).toBe('7格7把');
});

it('shows a red dot on what the player can use now', () => {
  cm.global[9701] = { value: `${PILL}` } as never;
  gd.bag.sendNotif(5, true);
  // The pill is named in the global row set above; the staff is for another career and gets no
  // dot.
  expect([2, 3].map((at) => hasMark(at, 'h_hint'))).toEqual([false, true]);
  // A key, once room gets scarce and as long as there is something to unlock.
  const isKeyMarked = (emptyItemGridCount: number, maxItemGridCount: number): boolean => {
    fillBag(KEY);
    Object.assign(gd.bag, { emptyItemGridCount, maxItemGridCount });
    gd.bag.sendNotif(5, true);
    return hasMark(0, 'h_hint');
  };
  // With 20 cells free there is no hurry, with 5 free and 45 open the key is marked, and at 61
  // nothing is left to unlock.
  expect([isKeyMarked(20, 45), isKeyMarked(5, 45), isKeyMarked(5, 61)]).toEqual([false, true, false]);
});

it('recycles what is ticked and not needed; what the player takes out stays, whatever is redrawn', () => {
  const recycle = game.open<RecyclePop>(RECYCLE);
  const cells = bag.itemContainer.children as BagEquipRender[];
  // Gives the indexes of the picked cells, read from their data.
  const picked = () => cells.flatMap(({ data }, i) => (data?.selected ? i : []));
  const category = () => recycle.list.rowOf(0) as unknown as { cb_tick: Parameters<Game['tap']>[0] };
  game.tap(category().cb_tick);
  // The iron sword belongs to the ticked category too, but it beats the worn piece and is left
  // out.
  expect([game.sent(), picked()]).toEqual([[[10036, 0, 1, true]], [0, 2]]);

  // Three taps, three outcomes: the staff is taken out, the iron sword is put in by hand, and the
  // pill is refused with a notice.
  game.tap(cell(2));
  game.tap(cell(1));
  game.tap(cell(3));
  expect([picked(), game.data.notices]).toEqual([[0, 1], ['该物品不能被回收']]);
  game.tap(recycle.btn_setting);
  game.tap((uim.getUI(SETTINGS) as RecycleSettingDialog).btn_benzhiye);
  expect(game.sent()).toEqual([[8023, 1242, false, null, -1, -1]]);
  game.receive(8024, { key: 1242, state: false, state1: false, value: -1, value2: -1 });
  // The setting takes effect with the server's answer: the wooden sword drops out, while the iron
  // one, put in by hand, stays.
  expect(picked()).toEqual([1]);

  game.tap(recycle.btn_oneKey);
  // He put in himself what is better than his own.
  expect(game.sent()).toEqual([]);
  game.agree();
  // Agreeing sends lid 2, empties the picks and closes the settings window along with them.
  expect([game.sent(), picked(), uim.getUI(SETTINGS) === null]).toEqual([[[10007, [lid(2)]]], [], true]);
  gd.bag.sendNotif(5, true);
  // A redraw must not pick the remaining ticked pieces again.
  expect(picked()).toEqual([]);

  // With the automatic switch on, and little room, ticked things go when the player is done.
  gd.bag.emptyItemGridCount = 5;
  game.tap(recycle.cb_auto);
  expect(game.sent()).toEqual([[10036, -1, 0, true]]);
  game.receive(8024, { key: 1242, state: true, state1: false, value: -1, value2: -1 });
  // The wooden sword may go again, yet nothing is sent while the windows are open.
  expect(game.sent()).toEqual([]);
  uim.hide(BAG);
  // Closing the bag is what sets it off. Only lid 1 goes, since the staff was taken out by hand.
  expect(game.sent()).toEqual([[10007, [lid(1)]]]);
  expect([gd.recycling.recycleLids, uim.getUI(RECYCLE)]).toEqual([{}, null]);
});

it('sells nothing by itself while the player still ticks', () => {
  Object.assign(gd.recycling, { autoRecycleBoo: true });
  // One free cell makes room scarce, so the automatic recycling has every reason to start.
  Object.assign(gd.bag, { emptyItemGridCount: 1 });
  const recycle = game.open<RecyclePop>(RECYCLE);
  game.tap((recycle.list.rowOf(0) as TickRow).cb_tick);
  // The server tells back what is ticked.
  game.receive(10037, {
    recycleInfo: [SWORD, STAFF].map((id) => ({ id, type: 1, state: true })),
    autoRecycle: true,
  });
  // The tick itself is the one message; the server's echo must not start the recycling.
  expect(game.sent()).toEqual([[10036, 0, 1, true]]);
  // What a recipe wants stays.
  Object.assign(cm, { compound_id: { 1: { type4: 1, itemid1: `${STAFF}#2` } } });
  uim.hide(RECYCLE);
  // The recipe wants two staffs, so the staff is held back and the wooden sword goes alone.
  expect(game.sent()).toEqual([[10007, [lid(1)]]]);
});

it('picks what the hero has outgrown when hardly any room is left or the story wants it, but not what he takes out', () => {
  // Closes and reopens the window, then lists the lids it has picked on its own.
  const opened = () => {
    uim.hide(RECYCLE);
    game.open<RecyclePop>(RECYCLE);
    return Object.keys(gd.recycling.recycleLids);
  };
  // Nine cells are free and no task asks for it, so nothing is suggested.
  expect(opened()).toEqual([]);
  Object.assign(cm, { task: { 5: { goals: '51' } }, goals: { 51: { aim: GoalAim.RECYCLE, count: 3 } } });
  gd.task.currentMainTask = { id: 5, type: 1, state: TaskState.Accepted, goalDataList: [] };
  // The task wants three pieces, but lid 2 is better than the worn sword and is left out.
  expect(opened()).toEqual(['1', '3']);
  gd.task.currentMainTask = undefined;
  gd.bag.emptyItemGridCount = 5;
  // The staff is taken out while the window is open, and reopening must respect that even with 5
  // cells left.
  game.tap(cell(2));
  expect(opened()).toEqual(['1']);
  expect((uim.getUI(RECYCLE) as RecyclePop).txt_note.text).toBe('替你挑出1件不比身上强的，点一下可以留下');
});

it('shows in the list of a category what is ticked, also from outside', () => {
  const recycle = game.open<RecyclePop>(RECYCLE);
  const category = recycle.list.rowOf(0) as TickRow;
  game.tap(category.btn_items);
  const { list } = uim.getUI(ITEMS) as TickedItemsPop;
  const ticks = () => (list.children as TickedItemRow[]).map(({ cb_tick }) => cb_tick.selected);
  // The tick comes from the shared data and not from a tap in the list, and the rows follow after
  // a step.
  gd.recycling.tickCategory(1, true);
  game.stage.step();
  expect(ticks()).toEqual([true, true, true]);
  game.tap((list.rowOf(1) as TickedItemRow).cb_tick);
  // A tick for a single item names its id, where one for the whole category has 0 in that place.
  // at(-1) skips the category's message, sent before.
  expect([ticks(), game.sent().at(-1)]).toEqual([
    [true, false, true],
    [10036, BETTER, 1, false],
  ]);
});

it('moves what is dragged from cell to cell, and from window to window', () => {
  game.stage.drag(cell(0), cell(9));
  // Within the bag the message names the target cell, here 9.
  expect(game.sent()).toEqual([[10033, lid(1), 9]]);
  const storage = game.open<StoragePop>(STORAGE);
  game.receive(10022, [{ page: 1, emptyGridCount: 47, maxGridCount: 48, itemList: items(SWORD) }]);
  game.sent();
  game.stage.drag(cell(3), cell(5, storage));
  game.stage.drag(cell(0, storage), cell(9));
  // Between windows it names the page and not the cell: the drops on cells 5 and 9 leave no trace
  // in it.
  expect(game.sent()).toEqual([
    [10024, PILL, lid(4), -1, 7, 1],
    [10025, SWORD, lid(1), -1, 1, 1],
  ]);
});

it('takes what is dropped to the slots and keys that show, not to those under a window', () => {
  gd.shortcuts.handyKeys[1] = { index: 1, type: 0, param: 0 };
  const slot = game.open<HomeUiDownCtrl>(203).handItems.list_handItems.rowOf(1)!;
  const key = game.open<HomeUIRightCtrl>(206).KeyArr[1]!;
  // Drags the pill to the slot and then to the key, and returns just the messages of these two
  // drags.
  const drop = (): unknown[][] => {
    game.sent();
    game.stage.drag(cell(3), slot);
    game.stage.drag(cell(3), key);
    return game.sent();
  };
  // The slot takes the stack itself by its lid, while the key notes the item id.
  expect(drop()).toEqual([
    [10033, lid(4), gd.bag.handItemGridStartIndex + 1],
    [8031, 1, 2, PILL],
  ]);
  // Put in at index 0, the rectangle lies beneath what the layer already holds but still covers
  // the slot and the key. Being static, it catches the pointer, and both drops come to nothing.
  const window = uim.layers.popLayer.addChildAt(new Rect(), 0);
  window.setSize(1280, 720);
  window.eventMode = 'static';
  game.stage.step();
  expect(drop()).toEqual([]);
});
