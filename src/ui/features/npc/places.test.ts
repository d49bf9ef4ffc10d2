/*
 * Checks the dialogs that lead to places, events and bosses, and the window for NPCs with one
 * service: which options are offered, what a choice sends and whether the talk ends. `start`
 * begins a game on the tables below and sets the server's day, which the timed events need, so it
 * must come before any talk. Options are chosen by their exact caption, and `game.sent()` hands
 * over the messages since its last call.
 */
import { afterEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { FAILS, HOLDS } from '../../../../tests/harness/gameData';
import { captions, choose, talk } from '../../../../tests/harness/talk';
import { textsOf } from '../../../../tests/harness/texts';
import { TaskState } from '#logic/states';
import { Long } from '#platform/Long';
import { AlertDialog, emIns, gd, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import type { NpcDuplicateBossDialog } from './NpcDuplicateBossDialog';
import type { NpcDuplicateDialog1 } from './NpcDuplicateDialog1';
import type { NpcNewFunction } from './NpcNewFunction';
import type { NpcPropAccessDialog } from './NpcPropAccessDialog';

/**
 * The window that `windowKinds` opens for kind 101 in place of a dialog.
 */
const FUNCTIONS = 3301;
/**
 * Times count the minutes of a day: 0 to 1440 covers it, while 1441 lies past its end, so an event
 * with `never` isn't running whenever the tests are run.
 */
const always = { serviceTime: '1', serviceStart: 1, serviceFinish: 9, weekday: '', mergeTime: '0' };
const allDay = { ...always, startTime: 0, overTime: 1440 };
const never = { ...always, startTime: 1441, overTime: 1442 };

/**
 * Hidden and refused are kept apart: way 3 fails its `showCondition`, way 2 its `condition`. Row
 * 43055 of `global` pairs a number with a map, and 171000, where way 4 leads, belongs to 6. Events
 * 1 and 2 never run, 3 and 9 do.
 */
const tables = {
  item: { 7: { 0: 7, 1: 3, 2: '獠牙' }, 8: { 0: 8, 1: 3, 2: '木签' }, 9: { 0: 9, 1: 3, 2: '铁签' } },
  deliver: {
    1: { id: 1, showName: '落枫原', toMapId: 1002 },
    2: { id: 2, showName: '焚心谷', toMapId: 1004, condition: FAILS },
    3: { id: 3, showName: '密室', toMapId: 1004, showCondition: FAILS },
    4: { id: 4, showName: '九天', toMapId: 171000, tuijian: 1 },
    126190: { id: 126190, showName: '近处', toMapId: 1002 },
    126193: { id: 126193, showName: '远处', toMapId: 1002, showCondition: FAILS },
  },
  duplicate: {
    300: { id: 300, name: '剑冢', tips: '剑冢', depiction: '断剑还有脾气', showRewards: '50', mapId: 1002 },
    301: { id: 301, name: '禁地', tips: '禁地', condition: FAILS },
  },
  mapPlay: { 220011: { id: 220011 } },
  map: { 220011: { name: '梦境' } },
  box: { 50: { items: '7-3' } },
  monster: { 130011: { id: 130011, name: '鼠王', model: 6002, bossDrop: 50 } },
  global: { 43055: { value: '6#171000&7#171001' }, 90001: { value: '8#9' } },
  dailyActivityTime: {
    1: { id: 1, ...never },
    2: { id: 2, ...never },
    3: { id: 3, ...allDay },
    9: { id: 9, ...allDay, param: '220011' },
  },
  dailyActivityShow: { 2: { showConditions: FAILS } },
  liangongfang: { 1: { pointXp: '1#9#100|50#99#900' }, 2: { pointXp: '51#99#5' } },
  lang: { 90001: '外间{0}' },
  tipsBox: { 206: { title: '', text: '真去？', buttons: '' } },
  biaoche: { 1: { id: 1, level: 60 } },
  zstj: {
    5: [
      { itemid: 7, name: '猎户营', link: '2#1' },
      { itemid: 7, name: '背包', link: 'd#541#0#501#3' },
    ],
  },
  open_level: { 541: { 0: { openCondition: FAILS } }, 501: { 3: { openCondition: HOLDS } } },
};

let game: Game;
const start = async (data = {}) => {
  game = await startGame({ tables, data, windows: { 501: UIBase, 548: UIBase } });
  // Set after the start, as `gd` has to be there first.
  Object.assign(gd.serv, { openDay: 1, hefuDay: 0, curWeekDay: 1 });
};
afterEach(() => game.end());

it('offers the ways that are open to the player, and ends the talk when he leaves', async () => {
  await start();
  let dialog = talk(game, 18, { deliver: '1#2#3#4#99#300#301' });
  // Way 3 is hidden, 99 has no row and instance 301 fails its condition, so they are left out. Way
  // 2 fails its condition too but stays, to be refused at the tap. An id without a way, such as
  // 300, is looked up among the instances.
  expect(captions(dialog)).toEqual(['落枫原', '焚心谷', '九天', '剑冢']);
  choose(game, dialog, '焚心谷');
  choose(game, dialog, '九天');
  // Way 4 leads to map 171000, which `global` pairs with 6, so 250001 goes out with 6 in place of
  // the usual request. The talk stays open.
  expect([game.data.notices, game.sent(), dialog.disposed]).toEqual([['等级不足'], [[250001, 6]], false]);
  // There he sets about whom he meets.
  expect(gd.arpgInst.fightsOn).toBe(171000);
  choose(game, dialog, '剑冢');
  expect([game.sent(), dialog.disposed]).toEqual([[[71002, 300]], true]);

  // The texts go with the ways by place; the second way is hidden, so the first text is shown.
  dialog = talk(game, 21, { deliver: '126190#126193', depiction: '近的|远的' });
  expect(dialog.txt_text.text).toBe('近的');
  dialog = talk(game, 18, { depiction: '不说&说', button: '告辞' });
  expect(dialog.txt_text.text).toBe('说');
  choose(game, dialog, '告辞');
  expect([game.sent(), dialog.disposed]).toEqual([[], true]);
});

// The first number of `param` picks the event. For 104 the second is a row of `dailyActivityTime`:
// 3 runs, 1 doesn't. One running event in `daily` is enough. If none runs, the last one gives the
// reason: 1|2 ends with event 2, whose condition fails, while 2|1 ends with 1 and says that it
// isn't open. Instance 301 shows its barrier, yet the request still goes out.
it.each([
  { param: '101#1026', sends: [[84003, 1026]], tells: [] },
  { param: '102#6901', sends: [[220002, 6901]], tells: [] },
  { param: '103', sends: [[252001]], tells: [] },
  { param: '104#3', sends: [[255001]], tells: [] },
  { param: '104#1', sends: [], tells: ['活动未开启'] },
  { param: '103', daily: '1|3', sends: [[252001]], tells: [] },
  { param: '103', daily: '2|1', sends: [], tells: ['活动未开启'] },
  { param: '103', daily: '1|2', sends: [], tells: ['等级不足'], isTold: true },
  { param: '102#301', sends: [[220002, 301]], tells: [], isTold: true },
])(
  'lets into the event $param while one of "$daily" runs',
  async ({ sends, tells, isTold = false, ...npc }) => {
    await start();
    const dialog = talk(game, 18, { ...npc, button: '进去' });
    expect(textsOf(dialog).includes('等级不足')).toBe(isTold);
    choose(game, dialog, '进去');
    expect([game.sent(), game.data.notices]).toEqual([sends, tells]);
  },
);

it('shows the boss behind a guard, who lets into his own cave', async () => {
  await start();
  const guard = { realUid: Long.fromNumber(77), gameObject: { dupCfgId: 300 } };
  // The guard is found by his uid as a string, so the Long 77 has to match '77'.
  Object.assign(emIns, { getEntity: (uid: string) => (uid === '77' ? guard : undefined) });
  const npc = { deliver: '1', depiction: '还能进{d}次' };
  let dialog = talk<NpcDuplicateBossDialog>(game, 26, { id: 9002, ...npc }, { npcLid: guard.realUid });
  expect(textsOf(dialog)).toEqual(expect.arrayContaining(['鼠王', '还能进0次']));
  expect(dialog.boss.list_drops.list.dataProvider?.length).toBe(1);
  choose(game, dialog, '进入落枫原');
  // The cave comes from the guard's `dupCfgId`, not from way 1, which only lends its name to the
  // button. Without a guard, below, the boss is hidden, {d} stays as written and way 1 is used.
  expect([game.sent(), dialog.disposed]).toEqual([[[71081, guard.realUid, 300]], false]);

  dialog = talk<NpcDuplicateBossDialog>(game, 26, npc);
  expect([dialog.boss.visible, dialog.txt_text.text]).toEqual([false, '还能进{d}次']);
  choose(game, dialog, '进入落枫原');
  expect(game.sent()).toEqual([[72001, 1]]);
});

it('tells of places before the player enters them', async () => {
  await start();
  const dialog = talk<NpcDuplicateDialog1>(game, 1, {
    duplicateId: '300#99#301#220011',
    depiction: '听我说',
  });
  // Unlike the talk of kind 18, this one lists 禁地 although its condition fails. 99 is left out,
  // and 220011 is found in `mapPlay` with its name from `map`.
  expect(captions(dialog)).toEqual(['剑冢', '禁地', '梦境', '退出']);
  // Copied before the choice, since the list of options shrinks once a place with spoils is shown.
  const { height } = dialog.scr_option;
  choose(game, dialog, '剑冢');
  expect(dialog.scr_option.height).toBeLessThan(height);
  // A bag notice while the page is open must not throw the player back to the first one.
  gd.bag.sendNotif(5);
  game.stage.settle();
  expect([dialog.txt_text.text, dialog.spoils.visible]).toEqual(['断剑还有脾气', true]);
  choose(game, dialog, '返回');
  expect([dialog.txt_text.text, dialog.spoils.visible]).toEqual(['听我说', false]);
  choose(game, dialog, '梦境');
  choose(game, dialog, '进入梦境');
  expect([game.sent(), dialog.disposed]).toEqual([[[73003, 220011]], true]);
});

it('leads to the practice rooms, and says what they teach', async () => {
  await start();
  const guides: unknown[] = [];
  gd.task.currentMainTask = { id: 23, state: TaskState.Accepted, goalDataList: [] } as never;
  gd.task.addObserver({ update: (id: number) => void guides.push(id) });
  Object.assign(gd.bag, { getCount: (id: number) => (id === 8 ? 4 : 0) });
  const npc = { deliver: '1#2', button: '外间#免费&静室#收签', depiction: '{0} {1} {2} {3} {4}' };
  const dialog = talk(game, 19, npc);
  // 900 is what room 1 gives for levels 50 to 99. The 4 is the stock of item 8 and the last 0 that
  // of item 9, the pair named in row 90001 of `global`. Task 23 in progress also brings guide 125.
  expect([guides, dialog.txt_text.text]).toEqual([[125], '900 0 0 4 0']);
  choose(game, dialog, '查看练功房规则');
  expect(textsOf(dialog)).toEqual(expect.arrayContaining(['外间900', '返  回']));
  // This caption has two spaces inside, as 退  出 has, and differs from the 返回 of other dialogs.
  choose(game, dialog, '返  回');
  choose(game, dialog, '静室');
  choose(game, dialog, '外间');
  // The captions from `button` replace the names of the ways by place: 静室 is way 2, which is
  // refused, and 外间 is way 1.
  expect([game.data.notices, game.sent(), dialog.disposed]).toEqual([['等级不足'], [[72001, 1]], false]);
  choose(game, dialog, '退  出');
  expect(dialog.disposed).toBe(true);
});

it('calls bosses, and asks before the way to other servers', async () => {
  await start();
  const caller = talk(game, 20, { little: '叫阵', button: '大王#二王#三王', param: '101#102' });
  // Names and bosses are matched by place, so 三王, without a third number in `param`, gets no
  // option. 二王 calls 102.
  expect([captions(caller), caller.txt_name.text]).toEqual([['大王', '二王'], '叫阵']);
  choose(game, caller, '二王');
  expect([game.sent(), caller.disposed]).toEqual([[[20001, 102]], true]);

  const gate = talk(game, 23, { button: '进去&回去', deliver: '1', depiction: '冷&不说' });
  game.stage.step(400);
  choose(game, gate, '回去');
  choose(game, gate, '进去');
  // 回去 travels by way 1 at once, while 进去 has only raised a question: 216001 follows when the
  // alert is agreed to, and then the talk closes.
  expect([game.sent(), gate.txt_text.text, gate.disposed]).toEqual([[[72001, 1]], '冷', false]);
  const alerts = uim.layer(2001).children.filter((child) => child instanceof AlertDialog);
  game.stage.step(400);
  game.tap(alerts[0]!.btn_agree);
  expect([game.sent(), gate.disposed]).toEqual([[[216001]], true]);
});

it.each([
  { id: 1001, caption: '包扎', sends: [[18002, 0]] },
  { id: 1001, caption: '推拿', sends: [[18002, 1]] },
  { id: 1001, caption: '包扎', cureCd: 9, tells: ['【提示】60秒内只能治疗一次！！！'] },
  { id: 3, sends: [[73003, 418]] },
  { id: 54, daily: '9', sends: [[73003, 220011]] },
  { id: 54, sends: [] },
  { id: 54, daily: '77', tells: [] },
  { id: 29, tells: ['达到60级才能押镖，英雄还需多多历练后再来押镖'] },
  { id: 98, lv: 60, opens: 548 },
  { id: 650, sends: [[23072]] },
  { id: 3001, sends: [[8046]] },
])('NPC $id does his one thing ($caption $daily)', async (about) => {
  // A row without `tells` expects the window to close. Giving it, even as an empty list, expects
  // it to stay: NPC 54 closes with no event, but stays for event 77, which has no row. For event 9
  // he sends its `param`, 220011.
  const { caption = '包扎', sends = [], tells, cureCd = 0, lv = 50, opens = 0, ...npc } = about;
  await start({ player: { level: lv } });
  talk(game, 101, { ...npc, depiction: '不说&哪儿疼', button: '包扎|推拿' });
  const window = uim.getUI(FUNCTIONS) as NpcNewFunction;
  expect(window.txt_text.text).toBe('哪儿疼');
  game.receive(18003, { cureCd, cureCd2: 0, bagShenQiCureCd: 0 });
  // Drops what opening the window has sent, so that the next read holds the choice alone.
  game.sent();
  choose(game, window, caption);
  expect([game.sent(), game.data.notices]).toEqual([sends, tells ?? []]);
  expect([uim.getUI(FUNCTIONS) === null, !!uim.getUI(opens)]).toEqual([!tells, opens > 0]);
});

it('shows where the missing item is, by the first window that is open', async () => {
  await start();
  const dialog = talk(game, 4, { deliver: '2' });
  choose(game, dialog, '焚心谷');
  const window = uim.getUI(819) as NpcPropAccessDialog;
  expect(textsOf(window)).toEqual(expect.arrayContaining(['獠牙', '猎户营', '背包']));
  // The link d#541#0#501#3 lists windows with their pages. 541 on page 0 is shut, so 501 opens
  // with page 3, and both the access window and the talk close.
  game.tap(window.list_access.children[1]!);
  expect([uim.getUI(541), uim.getUI(501)?.opd.args, uim.getUI(819), dialog.disposed]).toEqual([
    null,
    [3],
    null,
    true,
  ]);
  // The other form of link, 2#1, travels by way 1 and opens no window.
  game.tap(game.open<NpcPropAccessDialog>(819, new UIData({ npcid: 5 })).list_access.children[0]!);
  expect(game.sent()).toEqual([[72001, 1]]);
});
