/*
 * Plays the phone's main screen in a started game with small tables of its own. Each test opens
 * the bar through play(), then taps, drags or sends notifications as the data models would, lets
 * frames pass and checks what is shown, lit, sent or opened. Models, tables and flags such as gd,
 * cm and offered are reached through imports, so a test changes them directly and then sends the
 * notification that makes the screen look again. What moves or waits needs wait() before the
 * check.
 */
import { Container, Rectangle } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import { type GameOptions, startGame } from '../../../../tests/harness/game';
import { FAILS, HOLDS } from '../../../../tests/harness/gameData';
import { Notif } from '#data/Notif';
import { Long } from '#platform/Long';
import { Group } from '#platform/ui/Group';
import { cm, emIns, gd, install } from '#registry';
import { checkActBtnState } from '#scene/mapChange';
import { offered } from '#ui/framework/notices/offered';
import { NoticeManager } from '#ui/framework/NoticeManager';
import type { UIBase } from '#ui/framework/UIBase';
import type { IconButton } from '../units/IconButton';
import type { H5HomeUIDownCtrl } from './H5HomeUIDownCtrl';
import { systemButtons } from './systemButtons';
import type { ActiveButtonsUICtrl } from '../doors/ActiveButtonsUICtrl';

/**
 * A row of open_level goes by page number. This one has page 0 alone, and its condition fails.
 */
const closed = { 0: { openCondition: FAILS } };
/** All windows are closed but ten. */
const open_level: Record<number, object> = Object.fromEntries(
  Object.values(systemButtons)
    .slice(10)
    .map((window) => [window, closed]),
);
// Window 529 isn't among the systemButtons, so the slice above leaves it out. It belongs to
// btn_rank, which the first test expects to be hidden until this row changes.
open_level[529] = closed;
/**
 * Map 2 differs from map 1 by its tap: the test of the attack modes goes there and expects that
 * they no longer unfold.
 */
const tables = { open_level, map: { 1: { id: 1 }, 2: { id: 2, tap: 1 } } };

/**
 * The options of a test come last and replace whole entries: a test with tables of its own must
 * spread these into them, or it loses the closed windows and the maps.
 */
async function play(options: GameOptions = {}) {
  const game = await startGame({ tables, mobile: true, ...options });
  gd.map.curMapId = 1;
  const bar = game.open<H5HomeUIDownCtrl>(220);
  /** Passes time in frames. */
  const wait = (ms: number) => {
    // Rounds up to whole frames: a wait of 50 passes three frames, 60 ms. Small steps let tweens
    // and timers run in their order instead of in one leap.
    for (let passed = 0; passed < ms; passed += 20) game.stage.step(20);
  };
  return { game, bar, wait };
}

/**
 * Gives false for a hidden button, whatever its position, so one comparison covers both whether it
 * shows and where.
 */
const placeOf = ({ visible, x, y }: IconButton) => visible && [x, y];

// Ten windows are open at the start. btn_union is the sixth, place 5: column 1, row 1, thus -74
// and 74. btn_duanzao is the tenth, place 9: column 2, row 1, thus -148 and 74. btn_tulu comes
// after the ten and stays hidden.
test('system buttons come with their windows, in columns of four to the left', async () => {
  const { game, bar, wait } = await play();
  const told = vi.spyOn(NoticeManager.prototype, 'showAnnounce3');
  const { btn_skill, btn_union, btn_duanzao, btn_tulu, btn_zhenfa, btn_rank } = bar;
  expect(placeOf(btn_skill)).toBe(false);
  game.tap(bar.btn_toggle);
  wait(300);
  expect(btn_rank.visible).toBe(false);
  expect([btn_skill, btn_union, btn_duanzao, btn_tulu].map(placeOf)).toEqual([
    [0, 0],
    [-74, 74],
    [-148, 74],
    false,
  ]);
  expect([bar.grp_control.visible, bar.grp_sysBtns.visible, bar.btn_toggle.angle]).toEqual([false, true, 90]);
  // The offers read this flag: on phones, during a talk, they find no room while the system
  // buttons are out.
  expect(offered.systems).toBe(true);

  // The third page of the formations opens: its button leads there. The rankings and the rebirth open too.
  Object.assign(cm.open_level, {
    300: { 0: { openCondition: HOLDS } },
    529: { 0: { openCondition: HOLDS } },
    241: { 0: { openCondition: FAILS }, 2: { openCondition: HOLDS } },
  });
  // Changing the tables shows nothing by itself; the notification makes the bar ask again which
  // windows are open.
  gd.player.sendNotif(20);
  // The formations are now the eleventh button, place 10: column 2, row 2. Those that showed
  // before keep their places, as they come earlier in the order.
  expect(placeOf(btn_zhenfa)).toEqual([-148, 148]);
  expect(btn_rank.visible).toBe(true);
  // Whoever reads in a window is told when he has closed it.
  const window = game.uim.layers.popLayer.addChild(new Group());
  // Longer than an announcement needs once the way is free, as the second wait of the same length
  // shows. So the silence here comes from the window in popLayer.
  wait(2100);
  expect(told.mock.calls).toEqual([]);
  window.dispose();
  wait(2100);
  // The three windows that opened together are told in one line, not in three.
  expect(told.mock.calls).toEqual([['新功能开放：阵法、排行、转生']]);
  // The spy replaces the real call, so the tap opens nothing and only its arguments count. Page 0
  // fails and page 2 holds, hence args of [2].
  const opened = vi.spyOn(game.uim, 'showOrHide').mockImplementation(() => {});
  game.tap(btn_zhenfa);
  expect(opened).toHaveBeenCalledWith(241, { data: null, args: [2] });

  gd.player.sendNotif(Notif.SYSTEM_FACE, false);
  wait(300);
  expect([bar.grp_control.visible, bar.grp_sysBtns.visible]).toEqual([true, false]);
  game.end();
});

test('what stands beside the hero leaves while the system buttons are there', async () => {
  const { game, bar } = await play();
  // Window 855 has to be open before the buttons unfold, as the test checks that it is hidden and
  // shown again, not closed and opened.
  const skill = game.open<UIBase>(855);
  game.tap(bar.btn_toggle);
  expect(skill.visible).toBe(false);
  game.tap(bar.btn_toggle);
  expect(skill.visible).toBe(true);
  game.end();
});

test('the button that folds tells of red dots only while they are out of sight', async () => {
  const { game, bar } = await play();
  expect(bar.isLit(bar.btn_toggle)).toBe(false);
  // This is one of the two checks that systemHints asks for btn_skill; the notification after it
  // makes the dots refresh.
  gd.skill.checkSkillJueXinRedHint = () => true;
  gd.angler.sendNotif(93);
  // The buttons are still folded here: btn_skill is lit but out of sight, so btn_toggle has to
  // tell of it.
  expect([bar.isLit(bar.btn_skill), bar.isLit(bar.btn_toggle)]).toEqual([true, true]);
  game.tap(bar.btn_toggle);
  expect(bar.isLit(bar.btn_toggle)).toBe(false);
  game.end();
});

test('the keys stand in a fan, or on an arc that a finger turns; blocked skills have none', async () => {
  // The global value names skill 77 as blocked. The test puts that skill on key 22 and expects the
  // ring to leave this key out.
  const { game, bar, wait } = await play({ tables: { ...tables, global: { 46221: { value: '77' } } } });
  const keys = gd.shortcuts.mSkillHandDic;
  keys[22] = { index: 22, type: 1, param: 77 };
  bar.ring.refr();
  const { grp_skills } = bar.ring;
  expect(grp_skills.children).toHaveLength(8);
  // The fourth child is the fifth key, because the blocked one before it is missing.
  const fifth = grp_skills.children[3]!;
  expect([fifth.x, fifth.y]).toEqual([-30, 190]);
  // The setting turns the fan into the arc, but the keys move only with the notification that
  // follows.
  gd.setting.settingDic[1174] = { key: 1174, state: true } as never;
  gd.player.sendNotif(172);
  expect([fifth.x, fifth.y]).toEqual([278, 30]);

  const at = fifth.getBounds();
  // A point inside the key, so that the drag begins on the ring and not on the world behind it.
  const from = { x: at.x + 36, y: at.y + 36 };
  game.stage.drag(from, { x: from.x - 150, y: from.y + 60 });
  wait(200);
  expect(grp_skills.rotation).toBeLessThan(-0.4);
  // Each key turns back by as much as the ring has turned, which keeps its picture upright.
  expect(fifth.rotation).toBeCloseTo(-grp_skills.rotation);
  // Laying the keys out anew also takes back the turn that the finger gave.
  gd.player.sendNotif(172);
  expect(grp_skills.rotation).toBe(0);
  game.end();
});

test('on a phone of 844 by 390 keys are as large as a thumb', async () => {
  const { game, bar } = await play({ width: 1212, height: 560 });
  // The stage is 560 high on a screen of 390, so one unit of it shows as about 0.7 pixels. A key
  // needs some 64 units to reach 44 pixels. The scale is read from a of the world transform, or
  // from b where a is 0.
  const shown = 390 / 560;
  const { btn_auto, btn_autoPatrol, btn_bag, btn_role, btn_toggle, modes, ring } = bar;
  for (const key of [
    btn_auto,
    btn_autoPatrol,
    btn_bag,
    btn_role,
    btn_toggle,
    modes,
    ...ring.grp_skills.children,
  ])
    expect(
      key.width * Math.abs(key.worldTransform.a || key.worldTransform.b) * shown,
      key.label,
    ).toBeGreaterThanOrEqual(44);
  game.end();
});

test('a thumb that misses the keys or touches an orb does not move the hero', async () => {
  const { game, bar } = await play({ width: 1212, height: 560 });
  const walk = vi.fn();
  // Stands in for the ground that the hero walks on. It lies below all else, so it hears only the
  // presses that nothing above has kept.
  const world = new Container({ hitArea: new Rectangle(0, 0, 1212, 560), eventMode: 'static' });
  world.on('pointerdown', walk);
  game.stage.root.addChildAt(world, 0);
  const finger = { pointerType: 'touch' } as const;
  const main = bar.ring.grp_skillBtn0.getBounds();
  // Both orbs, then three places just beside the main key: left of it, above to the left, and
  // below it.
  for (const place of [
    bar.hpGro,
    bar.mpGro,
    { x: main.x - 30, y: main.y + 20 },
    { x: main.x - 60, y: main.y - 50 },
    { x: main.x + 20, y: main.bottom + 20 },
  ])
    game.stage.tap(place, finger);
  expect(walk).not.toHaveBeenCalled();
  // A tap in the middle of the stage does reach the world, which proves that the silence before
  // came from the controls.
  game.stage.tap({ x: 606, y: 280 }, finger);
  expect(walk).toHaveBeenCalledOnce();
  // In town somebody may stand there.
  gd.arpgInst.issafe = true;
  // The same place below the main key that kept the tap before now lets it through, so the count
  // rises to two.
  game.stage.tap({ x: main.x + 20, y: main.bottom + 20 }, finger);
  expect(walk).toHaveBeenCalledTimes(2);
  gd.arpgInst.issafe = false;
  game.end();
});

test('a skill that is aimed shines on its key until it is let go', async () => {
  const { game, bar } = await play({ tables: { ...tables, skill: { 5: { id: 5, icon: 'a' } } } });
  // Key 21 is the first child of the ring, which is the one taken below.
  gd.shortcuts.changeHandyKey({ index: 21, type: 1, param: 5 });
  const [key] = bar.ring.grp_skills.children;
  const parts = key!.children.length;
  // The assignment alone changes the key; no notification is sent here. The shine is one more
  // child, and 0 takes it away again.
  gd.skill.usingSkillid = 5;
  expect(key!.children).toHaveLength(parts + 1);
  gd.skill.usingSkillid = 0;
  expect(key!.children).toHaveLength(parts);
  game.end();
});

test('a swipe on the main key takes the next monster, or tells that there is none', async () => {
  const { game, bar } = await play();
  const monster = { uid: '5' };
  // Targets and used skills go into one list: a swipe that also counted as a tap on the key would
  // leave a second entry.
  const attacked: unknown[] = [];
  const ai = {
    tabSelectMonster: () => monster,
    tabSelectPlayer: () => undefined,
    attackTarget: (target: unknown) => attacked.push(target),
    WaiuseSkill: (id: unknown) => attacked.push(id),
  };
  const rings: unknown[] = [];
  const hero = { _entityAI: ai, _entityInfo: { addEclipse: (...ring: unknown[]) => rings.push(ring) } };
  install({ emIns: { firstPlayer: hero, getAllPlayer: () => ({}) } as never });
  const key = bar.ring.grp_skillBtn0;
  const { x, y } = key.toGlobal({ x: 40, y: 40 });
  // 60 pixels are well over the 24 that make a swipe. The finger ends below its start, so a
  // monster is chosen.
  game.stage.drag({ x, y }, { x, y: y + 60 });
  expect(attacked).toEqual([monster]);
  game.stage.drag({ x, y }, { x, y: y - 60 });
  // Upwards there is no player to select: nothing new is attacked, and the notice and the green
  // ring come instead.
  expect(attacked).toHaveLength(1);
  expect(game.data.notices).toEqual(['当前没有可攻击玩家！！！']);
  expect(rings).toEqual([[17.5, 0x00ff00, 0.6, true]]);
  game.end();
});

test('attack modes unfold one by one; the server decides; a new map folds them', async () => {
  const { game, bar, wait } = await play();
  const { modes } = bar;
  // Counts a mode only once it has fully appeared; one that is still fading in has an alpha below
  // 1.
  const shown = () => modes.grp_model.children.filter(({ visible, alpha }) => visible && alpha === 1).length;
  gd.arpgInst.fightModel = 9;
  gd.arpgInst.sendNotif(257);
  // The mark follows fightModel as the model holds it, before any mode has been tapped.
  const chosen = (modes.grp_model.children as IconButton[]).filter((one) => one.currentState === 'chosen');
  expect(chosen.map(({ label }) => label)).toEqual(['阵营']);
  game.tap(modes.btn_ms);
  wait(60);
  expect(shown()).toBe(1);
  wait(300);
  expect([shown(), bar.grp_company.visible]).toEqual([7, false]);
  // Empties the list of messages, so that the check after the tap sees only what the tap has sent.
  game.sent();
  game.tap(modes.grp_model.children[1]!);
  expect([game.sent(), bar.grp_company.visible]).toEqual([[[67029, 4]], true]);
  wait(400);
  game.tap(modes.btn_ms);
  // The modes are gone right after the notification, without any time passing.
  gd.player.sendNotif(95);
  expect(shown()).toBe(0);
  gd.map.curMapId = 2;
  game.tap(modes.btn_ms);
  wait(400);
  expect(shown()).toBe(0);
  game.end();
});

test('each boss that is announced has a button; that of the emperors goes with it', async () => {
  const { game, bar } = await play();
  const count = () => bar.remindGro.children.filter(({ visible }) => visible).length;
  // The strip may hold other buttons already, so the test counts from here.
  const before = count();
  for (const [id, text] of [
    [572, '甲'],
    [718, '乙'],
    [572, '丙'],
  ] as const)
    gd.activity.sendNotif(id, text);
  expect(count()).toBe(before + 3);
  // The three were added in order, so the third from the end is the first boss. Reading its text
  // takes its button away.
  game.tap(bar.remindGro.children.at(-3)!);
  expect([game.uim.getUI(428)?.opd.data, count()]).toEqual(['甲', before + 2]);
  gd.eventBosses.sendNotif(719);
  // The emperors' button, the second, is removed; that of the third boss stays.
  expect(count()).toBe(before + 1);
  game.end();
});

test('who fights by himself and finds nobody is pointed to the item that helps, also when it moves', async () => {
  const global = {
    45505: { value: HOLDS },
    45506: { value: '换个地方' },
    45507: { value: '2' },
    45508: { value: '404' },
  };
  const { game, bar } = await play({ tables: { ...tables, global, item: { 404: ['随机石'] } } });
  const bubble = () => game.uim.getUI(218);
  const hold = (slot: number) => {
    const item = { itemId: 404, lid: Long.fromNumber(7), gridIndex: slot, config: cm.item[404] };
    // The new object replaces the old one, so holding the item in another slot also empties the
    // slot before.
    gd.bag.handItems = { [slot]: item } as never;
    gd.bag.sendNotif(5, true);
  };
  const monsters: Record<string, object> = {};
  // The function returns the same object each time: a monster put into it later is found without
  // another install.
  install({ emIns: Object.assign(emIns, { getAllMonster: () => monsters }) });
  gd.map.config.random = 1;
  hold(10003);
  // Having the item is not enough: the hero isn't fighting by himself yet.
  expect(bubble()).toBeNull();
  gd.arpgInst.autoFightType = 1;
  gd.player.sendNotif(787);
  game.stage.step(50);
  const x = bubble()?.x ?? 0;
  expect(game.stage.takes(bubble()!), 'it keeps no finger from what it covers').toBe(false);
  hold(10005);
  // From slot 10003 to 10005 are two places of 64 pixels each, which makes 128.
  expect(bubble()?.x).toBeCloseTo(x + 128, 0);
  const fromItem = () => bubble()!.x - bar.grp_handItems.getGlobalPosition().x;
  const before = fromItem();
  // The bubble must move along with the item when the stage changes its size, so their distance is
  // compared and not the position.
  game.resize(1000, 720);
  expect(fromItem()).toBeCloseTo(before, 0);
  monsters[1] = {};
  gd.player.sendNotif(208, 1);
  game.stage.step(1100);
  expect(bubble()).toBeNull();
  game.end();
});

test('controls step back for the hero who stands behind them at the edge of a map', async () => {
  const { game, bar, wait } = await play();
  const view = game.stage.root.addChild(new Container());
  install({ emIns: Object.assign(emIns, { firstPlayer: { view } }) });
  const seen = (x: number, y: number): boolean[] => {
    view.position.set(x, y);
    wait(300);
    // True means fully opaque, false that the group has stepped back.
    return [bar.ring, bar.grp_right].map(({ alpha }) => alpha === 1);
  };
  // Just below the bag button the hero is behind the right group only; at 400 he is behind
  // neither.
  const bag = bar.btn_bag.getGlobalPosition();
  expect([seen(bag.x, bag.y + 40), seen(400, bag.y)]).toEqual([
    [true, false],
    [true, true],
  ]);
  game.end();
});

test('what tells of a full bag waits where an offered item and a card have left it no room', async () => {
  const { bar } = await play();
  Object.assign(gd.bag, { maxItemGridCount: 45, emptyItemGridCount: 0 });
  bar.grp_bag2.refr();
  // Goes through all four cases of the two flags: only both together leave no room.
  const seen = [[], ['item'], ['item', 'card'], ['card']].map((there) => {
    for (const one of ['item', 'card'] as const) offered[one] = there.includes(one);
    bar.onResize(1212, 560);
    return bar.grp_bag2.visible;
  });
  expect(seen).toEqual([true, true, false, true]);
  // The flags outlast the test. The last round has set card and cleared item, so only card is put
  // back.
  offered.card = false;
});

test('a skill that a battle has lent goes with its map', async () => {
  const { game } = await play();
  gd.honourbattle.sendNotif(302);
  expect(game.uim.getUI(855)).not.toBeNull();
  // The arguments are the map that is left and the one that is entered.
  checkActBtnState(1, 2);
  expect(game.uim.getUI(855)).toBeNull();
  game.end();
});

// 42 still has the first colour and 50 already the second. Longer delays are capped in the text:
// 1500 is written as 999.
test.each([
  [42, '42ms', 0xf1f1f1],
  [50, '50ms', 0xffe400],
  [1500, '999ms', 0xff0500],
])('a delay of %s ms shows as %s', async (delay, text, colour) => {
  const { game, bar } = await play();
  gd.serv.delay = delay;
  gd.serv.sendNotif(377);
  expect([bar.status.txt_ms.text, bar.status.txt_ms.textColor]).toEqual([text, colour]);
  game.end();
});

test('the activities fold for the fairies’ realm, and unfold on the way home', async () => {
  const { game } = await play();
  const column = game.open<ActiveButtonsUICtrl>(217);
  gd.player.sendNotif(740, false);
  expect(column.isShow).toBe(false);
  checkActBtnState(204001, 1001);
  expect(column.isShow).toBe(true);
  // Whoever has folded them himself finds them so.
  game.tap(column.btn_hideUp);
  // Going there and back again must not undo what the player chose with his own tap.
  checkActBtnState(1001, 204001);
  checkActBtnState(204001, 1001);
  expect(column.isShow).toBe(false);
  game.tap(column.btn_hideUp);
  // The ground of a siege says it itself.
  Object.assign(cm.map, { 121379: { minimize: 1 } });
  // No notification is sent here: minimize in the row of the map folds the column on the way in,
  // and leaving unfolds it.
  const shown = [
    [1001, 121379],
    [121379, 1001],
  ].map(([from = 0, to = 0]) => {
    checkActBtnState(from, to);
    return column.isShow;
  });
  expect(shown).toEqual([false, true]);
  game.end();
});
