/*
 * Drives the patrol's windows with a game started anew for each test, on the small tables and the
 * made-up fighter below. `tell` plays the server: each message replaces the whole settings, so
 * whatever it leaves out is off or empty. `game.sent` hands over the requests made since it was
 * last called, which lets a test check one step at a time. Timed steps move only through
 * `clock.advance`.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { FAILS, HOLDS } from '../../../../tests/harness/gameData';
import { textsOf } from '../../../../tests/harness/texts';
import { clock } from '#platform/services/Clock';
import { Vars } from '#platform/Vars';
import { gd, install, uim } from '#registry';
import type { AutoPatrolDialog, AutoPatrolDialogRender, PatrolMapRender } from './AutoPatrolDialog';
import type { AutoPatrolPanel } from './AutoPatrolPanel';
import type { AutoPatrolPop } from './AutoPatrolPop';
import type { AutoPatrolRender } from './AutoPatrolRender';

const [WINDOW, MAP_CHOICE, NOTICE] = [695, 911, 912];
const [REVIVE, STRIKE_BACK] = [200001, 200002];
const [FIRST, SECOND] = [41, 42];
const [FIELD, CAVE, VALLEY] = [51, 52, 53];

const map = (id: number, name: string, page: number, conditions: string) => ({
  id,
  name,
  page,
  pageName: `第${page}片`,
  conditions,
  param: '',
});
/**
 * Page 2 has one map that is open and one that is closed, so a test can see the closed one left
 * out of an open page.
 */
const maps = [map(FIELD, '原野', 1, HOLDS), map(CAVE, '地宫', 2, HOLDS), map(VALLEY, '山谷', 2, FAILS)];
/**
 * Group 5 sorts the maps by page. Its page 3 holds nothing but a closed map, and the choice of
 * maps is expected not to list that page at all.
 */
const tables = {
  patrolMap: {
    100001: { param: '28' },
    300001: { param: '0#0#3#4#3' },
    ...Object.fromEntries(maps.map((row) => [row.id, row])),
  },
  patrolMaps: {
    4: {
      0: [
        { id: FIRST, name: '第一站' },
        { id: SECOND, name: '第二站' },
      ],
    },
    5: { 1: maps.slice(0, 1), 2: maps.slice(1), 3: [map(54, '海底', 3, FAILS)] },
  },
  textstyle: { 194: {}, 4007: {}, 4013: {} },
  recharge: { 28: { id: 28, rmb: 30 } },
  tipsBox: { 227: { text: '解锁要{0}元', buttons: '取消#解锁' } },
};

let game: Game;
let page: AutoPatrolPanel;
const fighter = { delayhp: 100, maxHp: 100 };
const changeAI = vi.fn();

/** The settings as the server tells them. */
const tell = (setPatrolMap: string[], setType: string[] = [], jiHuo = 1) =>
  game.receive(288004, { setType, setPatrolMap, jiHuo, randomCount: 0 });
const slot = (at: number) => page.list.rowOf(at) as AutoPatrolRender;

beforeEach(async () => {
  game = await startGame({ tables });
  fighter.delayhp = 100;
  install({ emIns: { firstPlayer: { fighterObject: fighter }, changeAI } as never });
  changeAI.mockClear();
  page = game.open<AutoPatrolPop>(WINDOW).page as AutoPatrolPanel;
  // Opening the window may send requests of its own. Taking them here leaves each test with only
  // those it causes.
  game.sent();
});
// `Vars` outlives a game, so a pay type set by one test would reach the next without this reset.
afterEach(() => {
  Vars.payType = 0;
  game.end();
});

it('is locked until it is paid for', () => {
  const buyGoods = vi.fn();
  Vars.payType = 2;
  install({ PlatformManager: { Instance: { buyGoods, dataReport() {} } } as never });
  game.tap(page.btn_xunhang);
  game.tap(slot(0).btn_add);
  expect([buyGoods.mock.calls, uim.getUI(MAP_CHOICE)]).toEqual([[[28]], null]);
  // The cover looks as if a tap would take it away.
  expect(game.question).toBe('解锁要30元');
  // The two taps so far made one purchase and left one question open, whose 30 comes from row 28
  // of `recharge`. Agreeing adds the second purchase.
  game.agree();
  expect(buyGoods.mock.calls).toEqual([[28], [28]]);
  tell([]);
  expect([page.btn_xunhang.label, page.rect_bg.visible, page.btn_autofanji.visible]).toEqual([
    '开始巡航',
    false,
    true,
  ]);
});

it('puts maps that are open into its places, and empties those whose map has closed', () => {
  // The conditions of the valley fail, so its place is drawn as not chosen and asks the server
  // once to empty it. The field is open and reads as page and name.
  tell([`${FIRST}#${VALLEY}`, `${SECOND}#${FIELD}`]);
  const shown = [slot(0), slot(1)].map(({ txt_map }) => txt_map.text);
  expect([shown, game.sent()]).toEqual([['（未选择）', '1-原野'], [[288003, FIRST]]]);
  tell([`${SECOND}#${FIELD}`]);
  game.tap(slot(0).btn_add);
  const { list } = uim.getUI(MAP_CHOICE) as AutoPatrolDialog;
  // The window closes when a map is chosen and is opened again later, so its rows are looked up at
  // each call and not kept.
  const maps = (at: number) =>
    ((uim.getUI(MAP_CHOICE) as AutoPatrolDialog).list.rowOf(at) as AutoPatrolDialogRender).list_map;
  const button = (at: number) => (maps(at).rowOf(0) as PatrolMapRender).btn_map;
  expect(textsOf(list)).toEqual(['第1片', '第2片', '地宫']);
  // Opening page 1 folds page 2. The field is marked as selected because the second place holds
  // it, yet it can still be chosen for the first.
  game.tap(list.rowOf(0)!);
  expect([textsOf(list), button(0).selected]).toEqual([['第1片', '原野', '第2片'], true]);
  game.tap(button(0));
  game.tap(slot(0).btn_add);
  game.tap((uim.getUI(MAP_CHOICE) as AutoPatrolDialog).list.rowOf(1)!);
  game.tap(button(1));
  game.tap(slot(1).btn_del);
  expect([game.sent(), uim.getUI(MAP_CHOICE)]).toEqual([
    [
      [288002, FIRST, FIELD],
      [288002, FIRST, CAVE],
      [288003, SECOND],
    ],
    null,
  ]);
});

it('starts after a countdown, for a hero who is well and has somewhere to go', () => {
  tell([]);
  game.tap(page.btn_xunhang);
  tell([`${FIRST}#${CAVE}`]);
  // 95 of 100 is still refused, while 95.1 below is enough: the health has to be above 95 percent.
  fighter.delayhp = 95;
  game.tap(page.btn_xunhang);
  expect(game.data.notices).toEqual(['请先设置巡航地图', '状态不佳，请先使用医师治疗']);

  fighter.delayhp = 95.1;
  game.tap(page.btn_xunhang);
  expect([page.txt_time.text, page.btn_xunhang.enabled]).toEqual(['巡航倒计时(3)', false]);
  // News from the server breaks off the countdown, even with the same settings. The five seconds
  // after it show that the patrol doesn't start behind the cleared text.
  tell([`${FIRST}#${CAVE}`]);
  expect([page.txt_time.text, page.btn_xunhang.enabled]).toEqual(['', true]);
  clock.advance(5000);
  expect(gd.autopatrol.guajiState).toBe(false);

  game.tap(page.btn_xunhang);
  clock.advance(3000);
  const { guajiState, isShoudong } = gd.autopatrol;
  expect([guajiState, isShoudong, changeAI.mock.calls]).toEqual([true, true, [[3]]]);
  expect([page.txt_time.text, page.btn_xunhang.label]).toEqual(['', '停止巡航']);
  game.tap(page.btn_xunhang);
  expect([gd.autopatrol.guajiState, page.btn_xunhang.label]).toEqual([false, '开始巡航']);
});

it('changes its switches when the server has', () => {
  tell([], [`${REVIVE}#1`]);
  game.tap(page.btn_autoxunhang);
  game.tap(page.btn_autofanji);
  // A switch that is on asks for its removal, one that is off asks to be set. Neither changes on
  // screen until the server tells the new settings.
  expect(game.sent()).toEqual([
    [288003, REVIVE],
    [288002, STRIKE_BACK, 0],
  ]);
  const on = () => [page.btn_autoxunhang.selected, page.btn_autofanji.selected];
  expect(on()).toEqual([true, false]);
  tell([], [`${STRIKE_BACK}#1`]);
  expect(on()).toEqual([false, true]);
});

it('tells of the return to town for as long as that is past', () => {
  gd.autopatrol.zhuchengTime = clock.now + 5000;
  expect(uim.show(NOTICE)).toBeNull();
  gd.autopatrol.rest();
  // The notice is still there 9.9 seconds after `rest` and gone at 10.1, so it lasts about ten.
  clock.advance(9900);
  expect(uim.getUI(NOTICE)).not.toBeNull();
  clock.advance(200);
  expect(uim.getUI(NOTICE)).toBeNull();
});
