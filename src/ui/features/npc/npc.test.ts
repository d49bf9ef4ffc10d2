/*
 * Starts a game on a few rows of config, opens NPC dialogs by their kind, taps options by caption,
 * and checks what went to the server, which notices came up and whether the talk still stands.
 * Tests share the variable `game`, which a test must fill with `startGame` before it talks or
 * taps, and which is ended after each of them. Reading `game.sent()` also empties it, so a second
 * read shows just what was sent since; `game.data.notices` keeps growing unless a test cuts it
 * with `splice(0)`. Server answers are played in with `game.receive`.
 */
import { Long } from '#platform/Long';
import { afterEach, expect, it, vi } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { FAILS, HOLDS } from '../../../../tests/harness/gameData';
import { choose as chooseIn, talk as talkTo } from '../../../../tests/harness/talk';
import { textsOf } from '../../../../tests/harness/texts';
import { Notif } from '#data/Notif';
import { Html } from '#logic/Html';
import { serverNow } from '#logic/time/server';
import { clock } from '#platform/services/Clock';
import { Rect } from '#platform/ui/Rect';
import { onTap } from '#platform/ui/touch';
import { gd, install, uim } from '#registry';
import { escape } from '#ui/framework/manager/escapeKey';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import type { Component } from '#platform/ui/Component';
import type { NpcDeliver } from './NpcDeliver';
import { NpcDialogManager } from './NpcDialogManager';
import type { NpcStoreDialog } from './NpcStoreDialog';
import type { NpcTaskDialog } from './NpcTaskDialog';
import type { NpcTextDialog } from './NpcTextDialog';
import type { GoodsRow, OptionRow } from './OptionRow';

const SHOES = 240;
const TUSK = 9002;
const COIN = 1;
/**
 * The map that ways 3 and 4 lead to. The test of the flying shoes puts the hero on it, so that way
 * 3 would take him where he already is.
 */
const HERE = 1001;

/**
 * The rows differ in just what the tests tell apart. Way 1 is open, way 2 is shown but fails its
 * condition, way 4 lacks a `showCondition`, and way 86 costs 500 coins. Id 85 is both a way and an
 * instance. Store row 202 and task 2 fail their conditions. In `mapnpc`, 11 stands for NPC 5 and
 * 12 for NPC 6, so task 1 goes from 5 to 6 and task 2 starts at 6.
 */
const tables = {
  item: {
    [SHOES]: { 0: SHOES, 1: 3, 2: '小飞鞋' },
    [TUSK]: { 0: TUSK, 1: 3, 2: '獠牙' },
    [COIN]: { 0: COIN, 1: 1, 2: '金币' },
    103: { 0: 103, 1: 3, 2: '回春丹' },
  },
  deliver: {
    1: { id: 1, showName: '落枫原', toMapId: 1002, showCondition: HOLDS, showText: '风景好' },
    2: { id: 2, showName: '焚心谷', toMapId: 1004, condition: FAILS, showCondition: HOLDS, showText: '20级' },
    3: { id: 3, showName: '广场', toMapId: HERE, showCondition: HOLDS },
    4: { id: 4, showName: '密室', toMapId: HERE },
    85: { id: 85, showName: '练功房', toMapId: 1003 },
    86: { id: 86, showName: '雪岭', toMapId: 1005, cost: `${COIN}#500`, showText: '500金币' },
  },
  duplicate: { 85: { duplicateType: 85 } },
  wayGeter: { 7: { id: 7, name: '药铺' } },
  zstj: { 5: [{ itemid: TUSK, name: '猎户营', link: '' }] },
  compound: { 1: { 1: [{ id: 31, itemid1: `${TUSK}#5`, product: '103#1', probability: 5000 }] } },
  map: { [HERE]: { id: HERE } },
  mapnpc: { 11: { npcId: 5 }, 12: { npcId: 6 } },
  store: {
    201: { id: 201, itemId: '103#1', moneyType: COIN, price: '45', count: 5 },
    202: { id: 202, itemId: '103#9', moneyType: COIN, price: '400', showCondition: FAILS },
  },
  task: {
    1: {
      id: 1,
      type: 1,
      name: '灯灭了',
      fnpc: 11,
      tnpc: 12,
      giveText: '去问问',
      endText: '问到了',
      rewards: '103#2',
    },
    2: { id: 2, type: 1, name: '追', fnpc: 12, tnpc: 11, giveText: '快追', condition: FAILS },
  },
};

let game: Game;
afterEach(() => game.end());

/**
 * The second argument holds columns of the NPC's row. Where a test gives no id the NPC is number
 * 5, which is why his row in `zstj` and the notice about id5 turn up below.
 */
const talk = <D extends NpcTextDialog>(kind: number, npc: object) => talkTo<D>(game, kind, npc);
const choose = (dialog: NpcTextDialog, caption: string) => chooseIn(game, dialog, caption);

it('has one talk at a time, without the right-side column', async () => {
  game = await startGame({ tables, windows: { 216: UIBase } });
  const column = game.open(216);
  const first = talk(24, { deliver: '1' });
  const second = talk(24, { deliver: '1' });
  expect([first.disposed, second.parent !== null, column.visible]).toEqual([true, true, false]);
  game.tap(second.btn_close!);
  expect([second.disposed, column.visible]).toEqual([true, true]);
  // Kind 8 stands in neither table of dialogs. Asking for it while this talk is open must leave no
  // talk at all and bring the column back, as a tap on the close button does.
  talk(24, {});
  expect(talk(8, {})).toBe(null);
  expect(column.visible).toBe(true);
});

it('teleports, tells why not, shows the way to items and has more to read', async () => {
  game = await startGame({ tables });
  // Way 99 has no row and must do no harm. `button` and `depiction` are split at & and matched by
  // place: the first text is the opening page, and 火灵, second in both, leads to 怕水.
  const npc = {
    deliver: '1#2#99',
    wayGet: '7#103&7#0',
    button: '前哨&火灵&烬王',
    depiction: '别往前走&怕水&在睡觉',
  };
  let dialog = talk(4, npc);
  expect(dialog.txt_text.text).toBe('别往前走');
  choose(dialog, '火灵');
  expect(textsOf(dialog)).toEqual(expect.arrayContaining(['怕水', '返回']));
  choose(dialog, '返回');
  expect(dialog.txt_text.text).toBe('别往前走');
  choose(dialog, '焚心谷');
  // The refusal leaves the talk open. Window 819 comes up as well because NPC 5 has a row in
  // `zstj` and the failed condition is of a kind that an item can help to meet.
  expect([game.data.notices.splice(0), !!uim.getUI(819), dialog.disposed]).toEqual([
    ['等级不足'],
    true,
    false,
  ]);
  choose(dialog, '落枫原');
  expect([game.sent(), dialog.disposed]).toEqual([[[72001, 1]], true]);

  // Way 85 also has a row in `duplicate`, so {0} is filled with the entries left and 次 is put
  // behind the number.
  dialog = talk(4, { deliver: '85', depiction: '还能进{0}' });
  expect(dialog.txt_text.text).toBe(`还能进${gd.countData.getLianGongFangLeftCount()}次`);
});

it('keeps the palace shut while the flag stands', async () => {
  game = await startGame({ tables });
  const dialog = talk(4, { id: 77006, deliver: '1' });
  // The refused choice sends nothing and doesn't block the next one. Once the palace is open, this
  // NPC's way goes out as 146008 with the player's uid, not as the usual 72001.
  choose(dialog, '落枫原');
  expect([game.data.notices, game.sent()]).toEqual([['旗帜未摧毁'], []]);
  gd.kuafusbk.updateDefenceSiegeInfo({ openPalace: 1 } as never);
  game.stage.settle();
  choose(dialog, '落枫原');
  expect(game.sent()).toEqual([[146008, gd.player.uid, 1]]);
});

it("keeps the members' services in their places", async () => {
  game = await startGame({ tables, windows: { 546: UIBase } });
  // The place in the list decides the service. The empty first entry has to be kept: way 7 in
  // second place opens window 546 and sends nothing, so dropping blanks would turn it into another
  // service.
  choose(talk(16, { wayGet: '&7' }), '药铺');
  expect([!!uim.getUI(546), game.sent()]).toEqual([true, []]);
});

it('shows in red what the player can not pay for a way', async () => {
  game = await startGame({ tables });
  // Opens a new talk at each call, so the colour is worked out anew from what the bag holds then.
  // Way 86 takes 500 coins: an empty bag gives one colour, exactly 500 the other.
  const look = () => (talk(24, { deliver: '86' }).list_option.children as OptionRow[])[0]!.txt_hint.textColor;
  fillBag();
  const poor = look();
  fillBag({ itemId: COIN, count: 500 });
  expect([poor, look()]).toEqual([Html.New106, Html.New101]);
});

it('asks for a way once, however often it is tapped', async () => {
  game = await startGame({ tables });
  const dialog = talk(24, { deliver: '1#2' });
  choose(dialog, '落枫原');
  choose(dialog, '落枫原');
  choose(dialog, '焚心谷');
  expect(game.sent()).toEqual([[72001, 1]]);
  // The hold on repeated taps is over by now, 2100 ms on, and the same dialog may ask again. The
  // earlier `sent()` has emptied the list, so one message here means one new request.
  clock.advance(2100);
  choose(dialog, '落枫原');
  expect(game.sent()).toEqual([[72001, 1]]);
});

it.each([
  { id: 97, sends: [149010] },
  { id: 55, sends: [40014, 1] },
  { id: 15200, sends: [71002, 300] },
  { id: 5, sends: [72001, 1] },
])('NPC $id has a way of his own', async ({ id, sends }) => {
  game = await startGame({ tables });
  // Entries are split at |, and each reads kind&caption#arguments. Kind 9 is unknown and gets no
  // row, hence the single option. NPC 5 sends the plain 72001 with way 1, while 15200 takes the
  // 300 of his `duplicateId`.
  const dialog = talk(2, { id, duplicateId: '300', deliver: '2&出发#1|9&什么#1' });
  expect(dialog.list_option.children.length).toBe(1);
  choose(dialog, '出发');
  expect([game.sent(), dialog.disposed]).toEqual([[sends], true]);
});

it('tells beforehand what an option takes', async () => {
  const open_level = { 546: { 1: { openCondition: FAILS, tips: '15级开放' } } };
  game = await startGame({ tables: { ...tables, open_level }, windows: { 546: UIBase } });
  // Kind 1 opens a window and kind 2 goes a way. Window 546 has a failing row for page 1 alone, so
  // 看看 on page 0 has no hint and 换换 shows the tip of page 1. Way 2 fails its condition and shows
  // its own `showText`, 20级.
  const deliver = '1&看看#546|1&换换#546#1|2&出发#1|2&远行#2';
  const hints = (id: number) =>
    (talk(2, { id, deliver }).list_option.children as OptionRow[]).map(({ txt_hint }) => txt_hint.text);
  expect(hints(5)).toEqual(['', '15级开放', '', '20级']);
  // The keeper of a way of his own asks for nothing.
  expect(hints(97)).toEqual(['', '15级开放', '', '']);

  // A window also hears on what it shall open.
  choose(talk(2, { deliver: '1&里面有谁#546#0#2' }), '里面有谁');
  // Of 546#0#2 the first number picks the window, and the rest reach it as its arguments.
  expect(uim.getUI(546)?.opd.args).toEqual([0, 2]);
});

it('goes on talking with who lacks what an entry takes', async () => {
  // The spread is shallow: this `duplicate` replaces the whole table, so row 85 is gone and way 1
  // is now also an instance that takes one tusk.
  game = await startGame({ tables: { ...tables, duplicate: { 1: { needitems: `${TUSK}#1` } } } });
  const dialog = talk(2, { id: 5, deliver: '2&出发#1' });
  const set = (count: number) => {
    fillBag({ itemId: TUSK, count });
    choose(dialog, '出发');
    return [game.sent().length, dialog.disposed];
  };
  // The entries run in order, without the tusk first. The request goes out both times; what the
  // bag holds decides only whether the talk closes.
  expect([set(0), set(1)]).toEqual([
    [1, false],
    [1, true],
  ]);
});

it('explains what a jeweller makes without making it', async () => {
  game = await startGame({ tables });
  const dialog = talk(9, { param: '1' });
  const [row] = dialog.list_option.children as GoodsRow[];
  // The item and the hint of a row are two targets: the first explains, the second sends the order
  // for recipe 31.
  game.tap(row!.item);
  expect(game.sent()).toEqual([]);
  game.tap(row!.txt_hint);
  expect(game.sent()).toEqual([[31003, 31, 1, 0]]);
});

it('makes things out of materials', async () => {
  game = await startGame({ tables });
  // After the caption come the recipe, the words for going back and the words for making. Recipe
  // 32 isn't in `compound`, so 炼丹 gives a notice naming the NPC and the recipe, and the first page
  // stays for 打磨.
  const dialog = talk(2, { deliver: '3&打磨#31#算了#开工|3&炼丹#32#算了#开工' });
  choose(dialog, '炼丹');
  choose(dialog, '打磨');
  // From `describe`: five tusks make one 回春丹, and a probability of 5000 divided by 100 reads 50%.
  expect(dialog.txt_text.text).toBe('合成回春丹需要的材料如下\n獠牙*5 = 回春丹*1\n成功概率：50%');
  choose(dialog, '开工');
  expect(game.data.notices).toEqual(['npc表里id5配的合成id32在compound表里没有', '獠牙不足']);
  game.data.held[TUSK] = 5;
  Object.assign(gd.bag, { getCount: () => 5 });
  choose(dialog, '开工');
  // One message after two tries shows that the first, made without tusks, sent nothing.
  expect(game.sent()).toEqual([[31003, 31, 1, 0]]);
});

it('sells what his shop has for the player', async () => {
  game = await startGame({ tables });
  const dialog = talk(7, { param: '2' });
  expect(game.sent()).toEqual([[16002, 2]]);
  const storeInfo = [201, 202].map((storeId) => ({ storeId }));
  game.receive(16003, { state: 0, nextFreshTime: 0, storeClassId: 2, storeInfo });
  // The server names 201 and 202, but 202 fails its `showCondition` and gets no row.
  expect(dialog.list_option.children.length).toBe(1);
  expect(textsOf(dialog.list_option)).toEqual(expect.arrayContaining(['回春丹', '45金币']));
  choose(dialog, '回春丹');
  expect(uim.getUI(711)?.opd.data).toEqual({ storeId: 201, initNum: 5 });
  escape();
  // Escape takes the topmost window first: the purchase closes and the shop stays. Closing the
  // talk, below, takes an open purchase with it.
  expect([uim.getUI(711), !!NpcDialogManager.Instance._curTip]).toEqual([null, true]);
  uim.show(711, new UIData({ storeId: 201, initNum: 5 }));
  NpcDialogManager.Instance.closeTip();
  expect(uim.getUI(711)).toBeNull();
});

it('leads who has bought what the story wanted on to whom it waits for', async () => {
  game = await startGame({ tables: { ...tables, npc: { 6: { name: '霍将军' } } } });
  // Replaces the walk itself, so the test sees just that it was asked for and with which task.
  const go = vi.spyOn(gd.questing, 'gotask').mockReturnValue();
  const bean = { taskId: 1, state: 2, goalDataList: [], subTaskInfo: undefined };
  game.receive(102001, bean);
  const dialog = talk<NpcStoreDialog>(7, { param: '2' });
  expect(textsOf(dialog)).not.toContain('回复 霍将军');
  // The same dialog must notice the change from state 2 to 3 while open. The name is found from
  // the task's `tnpc` 12 through `mapnpc` to NPC 6.
  game.receive(102001, { ...bean, state: 3 });
  expect(textsOf(dialog)).toContain('回复 霍将军');
  game.tap(dialog.onward.btn_go);
  expect(NpcDialogManager.Instance._curTip).toBeNull();
  expect(go).toHaveBeenCalledWith(gd.task.currentMainTask);
});

it('gives a task, and takes it back with the next one at hand', async () => {
  game = await startGame({ tables });
  const bean = (taskId: number, state: number) => ({
    taskId,
    state,
    goalDataList: [],
    subTaskInfo: undefined,
  });
  // Meets the NPC as the game does, with no kind of dialog given, so the tasks he has decide what
  // opens. It returns whichever talk is then current.
  const meet = (id: number, config = { id, name: '', title: '', depiction: '', deliver: '' }) => {
    gd.arpgInst.openNPCDialog({ npcObject: { config } } as never);
    return NpcDialogManager.Instance._curTip as NpcTaskDialog;
  };
  game.receive(102001, bean(1, 1));
  const giver = meet(5);
  expect(textsOf(giver)).toEqual(expect.arrayContaining(['去问问', '灯灭了', '接受任务']));
  game.tap(giver.work.btn_task);
  expect(game.sent()).toContainEqual([102008, 1]);
  // Read while the button still exists: the server's answer closes the dialog, and the second tap
  // has to land where the button was.
  const { x, y } = giver.work.btn_task.getBounds();
  const behind = uim.layers.hudLayer.addChild(new Rect());
  behind.setSize(1280, 720);
  const touched = vi.fn();
  onTap(behind, touched);
  game.receive(102001, bean(1, 2));
  expect(giver.disposed).toBe(true);
  game.tap({ x: x + 5, y: y + 5 });
  expect(touched, 'by an impatient second tap').not.toHaveBeenCalled();
  behind.dispose();

  game.receive(102001, bean(1, 3));
  const taker = meet(6);
  game.stage.step(400);
  game.tap(taker.work.btn_task);
  expect(game.sent()).toContainEqual([102002, 1, 1]);
  // NPC 6 takes task 1 and gives task 2, so his open dialog goes on to the next offer without a
  // new meeting. Task 2 fails its condition: the reason shows beforehand, and a tap brings a
  // notice but no 102008.
  game.receive(102001, bean(2, 1));
  expect(textsOf(taker)).toEqual(expect.arrayContaining(['快追', '等级不足']));
  game.stage.step(400);
  game.tap(taker.work.btn_task);
  expect(game.data.notices).toEqual(['等级不足']);
  expect(game.sent()).not.toContainEqual([102008, 2]);
  choose(taker, '我有别的事');
  // Other business is a separate dialog that replaces this one, and 返回任务 builds a new task dialog,
  // so `taker` can't be used any more.
  expect(NpcDialogManager.Instance._curTip).not.toBe(taker);
  choose(NpcDialogManager.Instance._curTip as NpcTextDialog, '返回任务');
  const again = NpcDialogManager.Instance._curTip as NpcTaskDialog;
  expect(textsOf(again)).toContain('快追');
  choose(again, '我有别的事');
  // Meanwhile a task has come to wait for him: he speaks of that.
  game.receive(102001, bean(1, 3));
  expect(textsOf(NpcDialogManager.Instance._curTip!)).toContain('完成任务');
});

it('travels in flying shoes', async () => {
  game = await startGame({ tables, data: { map: { curMapId: HERE } } });
  let shoes = 0;
  // The function reads `shoes` when called, so a later assignment counts without another
  // replacement. The window learns of it through the BAG notice.
  Object.assign(gd.bag, { getCount: () => shoes });
  const window = game.open<NpcDeliver>(3104, new UIData({ title: '驿站', deliver: '近处#3#4&远处#1#2' }));
  const tap = (row: number): void => game.tap(window.list1.children[row]!);
  // Tabs are split at &, a name followed by its ways. Way 4 has no `showCondition` and isn't
  // listed here, which leaves way 3 alone under 近处.
  expect(window.list1.children.length).toBe(1);
  tap(0);
  shoes = 1;
  gd.bag.sendNotif(Notif.BAG, true);
  expect(window.txt_shoes.text).toBe('当前小飞鞋：1');
  tap(0);
  // Shoes are checked before the place: with none the tap gives the notice, and with one the same
  // tap finds that the hero is already there and says so in a line that later hides itself.
  expect([game.data.notices.splice(0), window.txt_line.text]).toEqual([
    ['道具不足'],
    '您当前正处于广场，无需传送',
  ]);
  clock.advance(1600);
  expect(window.txt_line.visible).toBe(false);
  game.tap(window.list0.children[1]!);
  const looks = window.list1.children.map((row) => (row as Component).currentState);
  expect(looks).toEqual(['unlock', 'lock']);
  tap(1);
  expect(game.data.notices).toEqual(['等级不足', '20级']);
  tap(0);
  expect([game.sent(), uim.getUI(3104)]).toEqual([[[72001, 1]], null]);
});

it('closes the page of a tomb when its boss is back', async () => {
  game = await startGame({ tables: { ...tables, monster: { 8: { name: '尸帅' } } } });
  // The return is kept in seconds of server time, by map and then by monster. Two seconds on, 5 -
  // 2 = 3 are left to show; after another four the moment has passed and the page closes.
  const back = serverNow() / 1000 + 5;
  gd.xuanShang.mapReturns = { [gd.map.curMapId]: { 8: back } };
  const tomb = talk(102, { depiction: '去去就回。' });
  game.stage.step(2000);
  expect(tomb.txt_text.text).toContain('尸帅：00:00:03后回来');
  game.stage.step(4000);
  expect(tomb.disposed).toBe(true);
});

it('ends the talk when the hero walks away', async () => {
  game = await startGame({ tables });
  const walk = (gridX: number) => {
    install({ emIns: { firstPlayer: { gameObject: { gridX, gridY: 5 } } } as never });
    gd.player.sendNotif(Notif.HERO_CELL);
  };
  // This talk has no NPC standing anywhere, so the hero's cell at its start is what counts: from
  // 10, a step to 12 keeps it and 17 ends it.
  walk(10);
  talkTo(game, 11, { depiction: '留步。' });
  walk(12);
  expect(NpcDialogManager.Instance._curTip).not.toBeNull();
  walk(17);
  expect(NpcDialogManager.Instance._curTip).toBeNull();
  // To the other side of whom he talks to isn't away.
  const realUid = Long.fromNumber(7);
  const npc = { realUid, gameObject: { gridX: 15, gridY: 5 }, npcObject: { config: { id: 11 } } };
  const stands = { getAllNpc: () => ({ 7: npc }) };
  gd.arpgInst.openNPCDialog(npc as never);
  // The hero starts at 17 and the NPC stands at 15. Cell 13 is four from the start but two from
  // the NPC, so the talk goes on; 10 is five from him and ends it.
  for (const [gridX, isOpen] of [
    [13, true],
    [10, false],
  ] as const) {
    install({ emIns: { ...stands, firstPlayer: { gameObject: { gridX, gridY: 5 } } } as never });
    gd.player.sendNotif(Notif.HERO_CELL);
    expect(!!NpcDialogManager.Instance._curTip).toBe(isOpen);
  }
  talkTo(game, 11, { depiction: '留步。' });
  escape();
  expect(NpcDialogManager.Instance._curTip).toBeNull();
});
