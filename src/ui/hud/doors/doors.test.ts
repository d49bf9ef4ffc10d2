/*
 * Plays the column of activity buttons, its overflow panel and the cards of bosses and events in a
 * started game with small made-up tables. `play` gives each row a window whose id is 9000 plus the
 * row's, so a press shows in whether that window is up, and `shown` reads the visible names in
 * order. The tests change tables or server state in place, tell the column by a notice or an
 * update, and step the stage's clock before they look. Each test ends its own game.
 */
import type { Container } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import { FAILS, HOLDS } from '../../../../tests/harness/gameData';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import { Notif } from '#data/Notif';
import { AutoFight } from '#data/world/ArpgInstanceData';
import { ActivityRemindManager } from '#logic/activities/ActivityRemindManager';
import { DAY_MS, serverNow } from '#logic/time/server';
import { pictures } from '#platform/ui/Picture';
import { Rect } from '#platform/ui/Rect';
import { cm, emIns, gd, install, uim } from '#registry';
import { MonsterObject } from '#scene/record/MonsterObject';
import { UIBase } from '#ui/framework/UIBase';
import { targetBar } from '../screen/TargetBar';
import type { ActiveButton } from './ActiveButton';
import type { ActiveButtonsUICtrl } from './ActiveButtonsUICtrl';
import { BossReviveRemindCtrl, tellOfRevivedBosses } from './BossReviveRemindCtrl';
import { endOf } from './buttonEnds';

const COLUMN = 217;
const TARGET = 199;
const NARROW = { width: 840, height: 560, mobile: true };

/**
 * The given columns are spread last and so override the defaults. By default the index equals the
 * id, so buttons stand in the order of their ids, and data such as '9002' names the window of row
 * 2.
 */
const row = (id: number, columns: object = {}) => ({
  id,
  name: `b${id}`,
  data: String(9000 + id),
  index: id,
  minimize: 1,
  group: 0,
  icon: 17,
  ...columns,
});
const table = (...rows: { id: number }[]) => Object.fromEntries(rows.map((one) => [one.id, one]));

/**
 * Buttons are told from the other children by their `row`. Those that take no touch are left out.
 */
const buttonsOf = (column: ActiveButtonsUICtrl) =>
  column.grp_buttons.children.filter(
    (child): child is ActiveButton => 'row' in child && child.eventMode !== 'none',
  );
/** The names of the buttons from the map on, row by row. */
const shown = (column: ActiveButtonsUICtrl): string[] =>
  buttonsOf(column)
    .filter(({ visible }) => visible)
    .sort((a, b) => a.y - b.y || b.x - a.x)
    .map(({ txt_name }) => txt_name.text);

/**
 * The options are spread last: `tables` given there replaces the whole object built here, so such
 * callers must list their button rows again. The windows still come from `rows`.
 */
async function play(rows: { id: number }[], options: object = {}): Promise<[Game, ActiveButtonsUICtrl]> {
  const windows = Object.fromEntries(rows.map(({ id }) => [9000 + id, UIBase]));
  const game = await startGame({ tables: { activebuttons: table(...rows), map: {} }, windows, ...options });
  const column = game.open<ActiveButtonsUICtrl>(COLUMN);
  game.stage.step(300);
  return [game, column];
}

test('buttons stand in their order, and what has no room opens behind the last one', async () => {
  // The rows come out of order on purpose: the column has to sort them by their index.
  const rows = [7, 3, 5, 1, 4, 2, 6, 8].map((id) => row(id));
  // Row 9 fails its condition and row 10 belongs to group 3. Neither may turn up in the column or
  // in the panel.
  const [game, column] = await play(
    [...rows, row(9, { showCondition: FAILS }), row(10, { group: 3 })],
    NARROW,
  );
  // Three columns: five buttons and the one that leads to the rest.
  expect(shown(column)).toEqual(['b1', 'b2', 'b3', 'b4', 'b5']);
  game.tap(buttonsOf(column).find(({ id }) => id === 2)!);
  expect(uim.getUI(9002)).not.toBeNull();
  game.tap(column.btn_more);
  // The panel was added last, so it is the last child of its layer.
  const panel = uim.layer(803).children.at(-1)!;
  expect(textsOf(panel).filter((text) => text.startsWith('b'))).toEqual(['b6', 'b7', 'b8']);
  // A point at the edge of the stage lies beside the panel, on the shade, where a tap closes it.
  game.stage.tap({ x: 2, y: 500 });
  expect(panel.destroyed || !panel.parent).toBe(true);
  game.tap(column.btn_more);
  const doorsIn = (view: Container): Container[] =>
    'row' in view ? [view] : view.children.flatMap((child) => doorsIn(child as Container));
  // What has ended goes from the open panel, too.
  cm.activebuttons[5]!.showCondition = FAILS;
  // Without b5 the column takes b6 in, so of the seven buttons left five stand there and b7 and b8
  // remain in the panel.
  column.update(4);
  game.stage.step(300);
  expect(doorsIn(uim.layer(803))).toHaveLength(2);
  // The press was meant for the one that has just moved on.
  game.tap(doorsIn(uim.layer(803))[0]!);
  // Refilling an open panel makes it ignore presses for a moment. The first door is b7 now, where
  // b6 stood before.
  expect(uim.getUI(9007)).toBeNull();
  game.stage.step(300);
  game.tap(doorsIn(uim.layer(803))[0]!);
  expect(uim.getUI(9007)).not.toBeNull();
  game.end();
});

test.each([
  ['wide', { width: 1456, height: 819 }],
  ['usual', { width: 1280, height: 720 }],
  ['narrow', NARROW],
])('on a %s stage an event that begins moves no other button', async (_, size) => {
  // The number of rows exceeds what fits, so the button for the rest is needed. How many fit
  // depends on the stage, which is why the test compares with what was shown before instead of
  // naming them.
  const rows = Array.from({ length: 17 }, (_, i) => row(i + 1));
  const event = row(18, { group: 1, showCondition: FAILS });
  const [game, column] = await play([...rows, event], size);
  const before = shown(column);
  const { x } = column.btn_more;
  cm.activebuttons[18]!.showCondition = HOLDS;
  column.update(4);
  game.stage.step(600);
  // The event is added at the end, past the others, and the list before it stays the same.
  expect(shown(column)).toEqual([...before, 'b18']);
  expect(column.btn_more.x).toBe(x);
  game.end();
});

test('a press that was meant for the button of a place opens nothing when another has just come there', async () => {
  const [game, column] = await play([row(1), row(2, { showCondition: FAILS }), row(3)]);
  // The point is taken while button 3 still stands there; once button 2 appears, 3 moves on and
  // the same point lies on 2.
  const place = buttonsOf(column)
    .find(({ id }) => id === 3)!
    .toGlobal({ x: 30, y: 30 });
  cm.activebuttons[2]!.showCondition = HOLDS;
  column.update(4);
  game.stage.step(300);
  const opened = () => [2, 3].filter((id) => uim.getUI(9000 + id));
  game.stage.tap(place);
  // Neither window may open: 3 has left the place, and 2 came too recently to have been meant.
  expect(opened()).toEqual([]);
  game.stage.step(400);
  game.stage.tap(place);
  expect(opened()).toEqual([2]);
  game.end();
});

test('folded, the column keeps the pictures of its buttons', async () => {
  const tables = { activebuttons: table(row(1)), map: {} };
  // The game is started by hand, not through `play`, because the spy must be in place before the
  // column opens and asks for its pictures.
  const game = await startGame({ tables, windows: { 9001: UIBase }, ...NARROW });
  let users = 0;
  // The original is bound to its object, as the spy calls it on its own for the names that aren't
  // counted.
  const use = pictures.source.use.bind(pictures.source);
  vi.spyOn(pictures.source, 'use').mockImplementation((name, changed) => {
    if (!name.startsWith('actbtn_up_')) return use(name, changed);
    users++;
    // The returned function gives the picture back, so `users` is the number of button pictures
    // held at the moment.
    return () => {
      users--;
    };
  });
  const column = game.open<ActiveButtonsUICtrl>(COLUMN);
  column.changeShowOrHide(false);
  game.stage.step(1000);
  // No button is visible, yet one picture is still held after a second, so unfolding needn't fetch
  // it anew.
  expect([shown(column), users]).toEqual([[], 1]);
  game.end();
});

test('whatever goes at the same moment, the others close up, also when the column folds and unfolds at once', async () => {
  // Three rows share index 5, so their order can't come from the index alone. Rows 3 and 4 have
  // `minimize` 0, and row 4 also has a condition that hides it when the column folds.
  const [game, column] = await play([
    row(1, { index: 5 }),
    row(2, { index: 5 }),
    row(3, { index: 5, minimize: 0 }),
    row(4, { index: 6, minimize: 0, hideCondition: HOLDS }),
    row(5, { group: 1 }),
  ]);
  column.removeButton(1);
  expect(shown(column)).toEqual(['b2', 'b3', 'b4', 'b5']);
  // Button 1 is already on its way out by `removeButton` when its condition fails together with
  // that of button 2.
  for (const id of [1, 2]) cm.activebuttons[id]!.showCondition = FAILS;
  gd.player.sendNotif(4);
  game.stage.step(200);
  game.stage.step(300);
  const [first, second] = buttonsOf(column).sort((a, b) => b.x - a.x);
  // Places are 76 wide and counted leftwards from the right edge, so the first two stand at -76
  // and -152 with no gap where 1 and 2 were.
  expect([first?.id, first?.x, second?.x]).toEqual([3, -76, -152]);
  game.tap(column.btn_hideUp);
  // Folding takes b4 away by its `hideCondition`, while b3 and the event b5 stay.
  expect([shown(column), gd.boss.actBtnState]).toEqual([['b3', 'b5'], false]);
  // The second tap follows with no step between, while the folding is still under way.
  game.tap(column.btn_hideUp);
  game.stage.step(300);
  expect([shown(column), gd.boss.actBtnState]).toEqual([['b3', 'b4', 'b5'], true]);
  game.end();
});

test('the column makes way for the bar of a target, and comes back when no other follows', async () => {
  const [game, column] = await play([row(1)]);
  // A real `MonsterObject` is filled with just the fields that the bar needs here.
  const monster = Object.assign(new MonsterObject(), {
    uid: '1',
    truehp: 1,
    maxHp: 3,
    config: { type: 4, buff: '' },
  });
  targetBar.show({ uid: '1', gameObject: monster, monsterObject: monster } as never);
  // The column gives way at once, without a step of the clock.
  expect([shown(column), uim.getUI(TARGET)?.children[0]?.visible]).toEqual([[], true]);
  targetBar.show();
  // One second isn't enough for the column to return, and the next target must call the pending
  // return off. Otherwise it would come back during the 4000 ms that follow.
  game.stage.step(1000);
  targetBar.show({ uid: '1', gameObject: monster, monsterObject: monster } as never);
  game.stage.step(4000);
  expect(shown(column)).toEqual([]);
  targetBar.show();
  game.stage.step(4000);
  // With no target for 4000 ms it is back.
  expect(shown(column)).toEqual(['b1']);
  // Who unfolds it in the middle of a fight keeps it for the targets that follow.
  const next = () => targetBar.show({ uid: '1', gameObject: monster, monsterObject: monster } as never);
  // The target folds the column, the tap unfolds it, and the second target must leave it so.
  next();
  game.tap(column.btn_hideUp);
  next();
  game.stage.step(1000);
  expect(shown(column)).toEqual(['b1']);
  // Where he travels to a boss meanwhile, it is another fight.
  gd.map.sendNotif(Notif.MAP);
  next();
  expect(shown(column)).toEqual([]);
  // The player unfolds it again, but then the target is gone for 4000 ms. That ends the fight and
  // his choice with it, so the next target folds the column.
  game.tap(column.btn_hideUp);
  targetBar.show();
  game.stage.step(4000);
  next();
  expect(shown(column)).toEqual([]);
  // Who hunts by himself finds the next one after a while.
  gd.arpgInst.setAutoFight(AutoFight.FIGHT);
  targetBar.show();
  // Twice the time that is enough by hand doesn't bring the column back while the hero fights by
  // himself.
  game.stage.step(8000);
  expect(shown(column)).toEqual([]);
  gd.arpgInst.setAutoFight(AutoFight.MANUAL);
  game.stage.step(4000);
  expect(shown(column)).toEqual(['b1']);
  // A tap that was meant for one of its buttons doesn't reach the ground.
  const place = { x: column.btn_hideUp.x - 40, y: 30 };
  // The rectangle lies beneath the layers and so receives whatever falls through them.
  const ground = uim.layers.hudLayer.parent!.addChildAt(new Rect(), 0);
  ground.setSize(1280, 720);
  ground.eventMode = 'static';
  next();
  game.stage.settle();
  // Just after the target has come, the place still holds the tap back; a second later it lets it
  // through.
  expect(game.stage.takes(ground, place)).toBe(false);
  game.stage.step(1000);
  expect(game.stage.takes(ground, place)).toBe(true);
  ground.dispose();
  // In the wilds the player's hand alone unfolds it, but there, too, it would lie below the bar.
  cm.global[43310] = { value: '7' } as never;
  gd.map.curMapId = 7;
  targetBar.show({ uid: '1', gameObject: monster, monsterObject: monster } as never);
  game.stage.step(300);
  expect(shown(column)).toEqual([]);
  game.end();
});

test('the column leaves the corner to the menu of a host of mini-games', async () => {
  // The variables must be there before the game starts. They reserve 240 at the right, and the
  // button has to end where that strip begins.
  vi.stubGlobal('js_gameVars', { isWX: 1, adaptationMenuBtn: 240 });
  const [game, { btn_hideUp }] = await play([row(1)]);
  expect(btn_hideUp.getBounds().right).toBe(game.stage.root.width - 240);
  // Left in place, the stub would shift the column in the tests that follow.
  vi.unstubAllGlobals();
  game.end();
});

test('a countdown that has ended keeps its last text while its offer stands', async () => {
  const offer = { id: 7, showType: 41, group: 8 };
  // The table in the options is the one that counts, so the button's data is '9001#7' and its
  // activity is 7.
  const [game, column] = await play([row(100014, { data: '536#7', timer: 1 })], {
    tables: {
      activebuttons: table(row(100014, { data: '9001#7', timer: 1 })),
      activitys: { 7: offer },
      purchase: { 7: { 1: { id: 1, time: 2 } } },
      map: {},
    },
  });
  // Activity 7 matches itself in `showType` 41 and `group` 8, and its purchase is still to be had,
  // so `endOf` finds this end, three seconds ahead.
  gd.openings.conditionActivityExt = {
    7: { activityId: 7, beginTime: 0, endTime: serverNow() / 1000 + 3 },
  };
  gd.activity.sendNotif(164);
  game.stage.step(200);
  const button = buttonsOf(column)[0]!;
  expect(endOf(button.row)).toBeGreaterThan(0);
  // Four steps of a second go past the end at three. The text stops at 00:00:01 instead of showing
  // zero or going blank.
  for (let second = 0; second < 4; second++) game.stage.step(1000);
  expect(button.labelDisplay?.text).toBe('00:00:01');
  // With no activity left `endOf` falls to 0, and only then is the text cleared.
  gd.openings.conditionActivityExt = {};
  gd.activity.sendNotif(164);
  game.stage.step(200);
  expect(button.labelDisplay?.text).toBe('');
  game.end();
});

test('gifts whose time ran out while nobody counted are asked for again, so that their button goes', async () => {
  // `endOf` adds `overtime` to the time of the offer, so a gift offered now with 60 ends a minute
  // from now.
  const button = row(100034, { timer: 1, minimize: 1 });
  const [game, column] = await play([button], {
    tables: {
      activebuttons: table(button),
      timeGifg: { 1: { id: 1, group: 1, number: 1, overtime: 60 } },
      map: {},
    },
  });
  const offer = (time: number) => game.receive(276001, [{ configId: 1, count: 0, time }]);
  offer(serverNow() / 1000);
  game.stage.step(300);
  // Drops what was sent so far, so that the check below sees just the requests that follow.
  game.sent();
  // The server's clock jumps a day without a step of the stage, so no countdown has seen the end
  // pass.
  gd.serv.servertime += DAY_MS;
  gd.activity.sendNotif(164);
  game.stage.step(300);
  expect(game.sent()).toContainEqual([276002]);

  offer(serverNow() / 1000);
  game.stage.step(300);
  // The second case: the time runs out while the column is folded, and unfolding alone must bring
  // the request, without waiting for a step.
  game.tap(column.btn_hideUp);
  game.stage.step(1000);
  gd.serv.servertime += DAY_MS;
  game.sent();
  game.tap(column.btn_hideUp);
  expect(game.sent()).toContainEqual([276002]);
  game.end();
});

test('a welfare boss that lives again is told once for each revival, while the hero may own one', async () => {
  // The way to boss 32 leads through `deliver` 6, whose condition fails, so only boss 31 may be
  // told.
  const game = await startGame({
    tables: {
      fuliboss: table({ id: 31, times: 2, deliver: 5 } as never, { id: 32, times: 2, deliver: 6 } as never),
      deliver: { 5: { toMapId: 1 }, 6: { toMapId: 1, condition: FAILS } },
      monster: { 31: { name: '石头精', head: '' } },
      map: {},
    },
  });
  const cards = () => uim.layer(302).children.filter((view) => view instanceof BossReviveRemindCtrl);
  // With 0 both bosses live; with a time they are dead until then. Each call reports the state
  // anew, as a message from the server would.
  const boss = (reliveTime: number) => {
    gd.xuanShang.mapMonster1Num = { 1: reliveTime ? {} : { 31: 1, 32: 1 } };
    gd.xuanShang.mapMonster1Time = { 31: { reliveTime }, 32: { reliveTime } } as never;
    tellOfRevivedBosses();
  };
  gd.hostGifts.fulixiezhuInfo = { tips: [31, 32], fuLiGuiShuCount: 0 } as never;
  // Twice alive in a row is one revival, so there is one card.
  boss(0);
  boss(0);
  expect(cards().map(textsOf)).toEqual([expect.arrayContaining(['石头精'])]);
  // The death takes the card away and makes the next revival count as a new one.
  boss(99);
  expect(cards()).toHaveLength(0);
  boss(0);
  expect(cards()).toHaveLength(1);
  // Two owned bosses reach the `times` of 2 in the table, so the next revival is told no more.
  gd.hostGifts.fulixiezhuInfo = { tips: [31], fuLiGuiShuCount: 2 } as never;
  boss(99);
  boss(0);
  expect(cards()).toHaveLength(0);
  expect(cm.fuliboss[31]?.times).toBe(2);
  game.end();
});

test('an announced event is over with its time, though it comes again tomorrow; then the next one is told', async () => {
  // Minutes count from the start of the server's day, and the event runs on opening days 1 to 99
  // unless the caller narrows that.
  const minute = (from: number, to: number) => ({
    startTime: from,
    overTime: to,
    serviceStart: 1,
    serviceFinish: 99,
    serviceTime: '1#2#3',
  });
  const events = {
    1: { id: 1, ...minute(5, 7) },
    2: { id: 2, ...minute(6, 9), serviceFinish: 1 },
    3: { id: 3, ...minute(30, 90), serviceFinish: 1 },
    4: { id: 4, ...minute(45, 50), serviceFinish: 1 },
    5: { id: 5, ...minute(600, 610), serviceStart: 2 },
  };
  const named = {
    1: { descShow: '灯会：亮。' },
    2: { descShow: '夜宴：吃。' },
    3: { descShow: '攻城：打。' },
    4: { descShow: '火潮：扑。' },
    5: { descShow: '城门下的早市：买。' },
  };
  install({ ActivityRemindManager });
  const [game, column] = await play([row(1002)], {
    tables: { activebuttons: table(row(1002)), dailyActivityTime: events, dailyActivityShow: named, map: {} },
  });
  gd.serv.openDay = 1;
  // The day starts now, so the minutes stepped below are the minutes of the day.
  gd.serv.curZeroTime = serverNow();
  ActivityRemindManager.instance.settime();
  const after = (minutes: number) => {
    // The extra second carries each look just past a full minute, so that an event ending then is
    // over.
    game.stage.step(minutes * 60_000 + 1000);
    return shown(column);
  };
  // The looks fall on minutes 1, 6, 8 and 10. At 6 event 2 begins, but event 1 keeps the button
  // until 7; event 2 then has it until 9.
  expect([after(1), after(5), after(2), after(2)]).toEqual([['灯会'], ['灯会'], ['夜宴'], []]);
  // A short event within a long one has the button until it is over.
  expect([after(15), after(10), after(10), after(10), after(35)]).toEqual([
    ['攻城'],
    ['火潮'],
    ['火潮'],
    ['攻城'],
    [],
  ]);
  for (const day of [2, 3]) {
    gd.serv.openDay = day;
    // From minute 90 of day 1, 1350 minutes lead to the start of day 2, and after the 10 that
    // follow 1430 lead to day 3. Event 1 returns each time and is over at minute 10.
    gd.serv.curZeroTime += DAY_MS;
    expect([after(day === 2 ? 1350 : 1430), after(10)], `day ${day}`).toEqual([['灯会'], []]);
  }
  gd.serv.openDay = 2;
  // Puts the clock at minute 605, in the middle of event 5, which runs from 600 to 610 and starts
  // with day 2. `settime` must then plan afresh.
  gd.serv.curZeroTime = serverNow() - 605 * 60_000;
  ActivityRemindManager.instance.settime();
  expect([after(0), !!uim.getUI(221)]).toEqual([['城门下的早市'], true]);
  // Its long name ends before that of the next button begins.
  const button = column['buttons'].get(1002)!;
  expect(button.txt_name.getBounds().right).toBeLessThan(button.getGlobalPosition().x + 76);
  // The phone sleeps until the next morning.
  gd.serv.openDay = 3;
  gd.serv.curZeroTime += DAY_MS;
  // Minute 605 less 120 is minute 485 of the next day. Event 5 is 115 minutes ahead again, too far
  // to be announced, so button and card must go.
  gd.serv.servertime += DAY_MS - 120 * 60_000;
  expect([after(0), !!uim.getUI(221)]).toEqual([[], false]);
  game.end();
});

test('the card of an event goes where the hero fights already, on the second ground of the city, too', async () => {
  // The event leads to map 121379 alone; 121389 must be treated as the same destination though no
  // link names it.
  const map = { 1: { id: 1 }, 121379: { id: 121379, mapquit: 1 }, 121389: { id: 121389, mapquit: 1 } };
  const game = await startGame({
    tables: { dailyActivityShow: { 9: { links: '2#5' } }, deliver: { 5: { toMapId: 121379 } }, map },
  });
  gd.serv.curZeroTime = serverNow();
  const event = { id: 9, startTime: 0, overTime: 60 };
  const stays = [1, 121379, 121389].map((mapId) => {
    gd.map.enter(mapId);
    uim.show(221, { data: event, args: [1] });
    return !!uim.getUI(221);
  });
  // On map 1 the card stays. On both grounds of the city a notice takes its place.
  expect([stays, game.data.notices]).toEqual([
    [true, false, false],
    ['你已经到了', '你已经到了'],
  ]);
  game.end();
});

test('a tap on the button of an event whose card stands there already moves the card', async () => {
  const game = await startGame({ tables: { dailyActivityShow: { 9: {} } } });
  gd.serv.curZeroTime = serverNow();
  const ask = () => uim.show(221, { data: { id: 9, startTime: 0, overTime: 60 }, args: [1] });
  const place = () => uim.getUI(221)?.x;
  ask();
  game.stage.step(1000);
  const stood = place();
  ask();
  // After 50 ms the card must be off its place, and after a second back where it stood.
  game.stage.step(50);
  const moving = place();
  game.stage.step(1000);
  expect([moving === stood, place()]).toEqual([false, stood]);
  game.end();
});

test('the card of an event leaves the hero and his names free, also where the camera stops at the edge of a map', async () => {
  const game = await startGame({ tables: { dailyActivityShow: { 9: {} } } });
  gd.serv.curZeroTime = serverNow();
  const view = uim.layers.mainLayer.addChild(new Rect());
  const names = { reach: 170, aside: 48 };
  Object.assign(emIns, { firstPlayer: { view, _entityInfo: names } });
  // A tap that hit the card would hide it, so the spy has to stay without calls.
  const go = vi.spyOn(uim, 'hide');
  uim.show(221, { data: { id: 9, startTime: 0, overTime: 60 }, args: [] });
  const card = uim.getUI(221)!;
  // The hero is set at six places in turn. At 640 the card must end by 592 or begin at 688, as his
  // names take 48 to either side.
  const free = [640, 430, 780, 860, 450, 640].map((x) => {
    view.position.set(x, 390);
    const before = card.x;
    game.stage.step(300);
    // Whoever walks on presses the ground where the card has just come to.
    if (card.x !== before) game.stage.tap({ x: card.x + 120, y: card.y + 70 });
    return card.x + card.width <= x - names.aside || card.x >= x + names.aside;
  });
  expect([free, go.mock.calls]).toEqual([Array(6).fill(true), []]);
  game.end();
});

test('only who has never recharged is told of the gifts for that', async () => {
  const [game, column] = await play([row(17), row(3, { showCondition: FAILS })]);
  const tells = (hasRecharged: boolean): boolean => {
    gd.recharge.firstChargeBol = hasRecharged;
    column.update(59);
    return textsOf(column).includes('首充豪礼');
  };
  // The state with a recharge is tried first, so the bubble found below comes from the second
  // call.
  expect([tells(true), tells(false)]).toEqual([false, true]);
  const bubble = column.grp_buttons.children.find((view) => textsOf(view).includes('首充豪礼'))!;
  const { x } = bubble;
  // Another button comes and takes its place.
  cm.activebuttons[3]!.showCondition = '';
  column.update(4);
  game.stage.step(1000);
  // Button 3 sorts before 17 and pushes it one place of 76 to the left. The bubble goes along and
  // remains the last child, drawn over the buttons.
  expect([bubble.x - x, column.grp_buttons.children.at(-1) === bubble]).toEqual([-76, true]);
  game.end();
});
