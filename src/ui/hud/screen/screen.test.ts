/*
 * Runs the main screen inside a started test game and reads back what its children and the windows
 * of the registry show. The usual path is to write shared state (`gd`, `cm`, `emIns`), send a
 * numbered notification, step the stage where something moves or counts down, and compare what is
 * visible. State has to be written before the notification that makes the screen look at it. The
 * game and the screen are built anew before each test, so ids, tables and flags changed by one
 * test are set up again for the next.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { FAILS, HOLDS } from '../../../../tests/harness/gameData';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import { allWindows } from '../../../../tests/harness/windows';
import { Capability } from '#logic/Capability';
import { Rect } from '#platform/ui/Rect';
import { cm, emIns, gd, install, ncm, uim } from '#registry';
import { MonsterObject } from '#scene/record/MonsterObject';
import { Later } from '#ui/framework/manager/Later';
import { UIManager } from '#ui/framework/UIManager';
import type { ChatMaxCtrl } from '../chat/ChatMaxCtrl';
import type { BloodMainView } from '../targets/BloodMainView';
import type { FightBadge } from './FightBadge';
import { GatherButton } from './GatherButton';
import { MainUICtrlBase } from './MainUICtrlBase';

const ATTRIBUTES = 211;
const TARGET = 199;
const WILD_BOARD = 210;
/**
 * The first value of the sent message that the flying test expects; the point to fly to follows
 * it.
 */
const FLY = 72004;
const [BOSS_BOARD, FAIRY_MAP] = [214, 204001];

let game: Game;
let screen: MainUICtrlBase;

/**
 * The class is imported as a type only, so the badge is found by a property it carries instead of
 * by `instanceof`.
 */
const badge = () => screen.children.find((child) => 'fightstate' in child) as FightBadge;

/** A chosen monster of a kind. */
function select(uid: string, type: number, monsterid = 0): void {
  // One object serves as both the scene object and the monster record. With 1 of 3 health left the
  // boss panel writes 34%, as it rounds up.
  const monster = Object.assign(new MonsterObject(), {
    uid,
    monsterid,
    truehp: 1,
    maxHp: 3,
    config: { type, name: uid, buff: '', fightRec: '' },
  });
  gd.arpgInst.sendNotif(221, { uid, gameObject: monster, monsterObject: monster });
}

// The tables hold just the rows that the tests turn on: map 2 differs by `information`, map 550 by
// `banFlyingShoes`, and both `global` conditions hold until a test changes them.
beforeEach(async () => {
  game = await startGame({
    tables: {
      map: { 1: { id: 1 }, 2: { id: 2, information: 1 }, 550: { id: 550, banFlyingShoes: 1 } },
      global: { 42976: { value: HOLDS }, 34401: { value: HOLDS } },
      monster: {},
      attribute_score: { 1: { description: '生命上限', type: 1, display2: 1 } },
    },
  });
  // Set before the screen is built, so that its first layout already finds a map with a row.
  gd.map.curMapId = 1;
  screen = game.stage.add(new MainUICtrlBase());
  screen.show();
  // Vitest runs a function returned from here after the test; the screen goes first, while the
  // game it depends on is still there.
  return () => {
    screen.dispose();
    game.end();
  };
});

test('the badge tells what the hero does by himself', () => {
  gd.player.sendNotif(208, 1);
  expect([badge().visible, badge().txt_state.text]).toEqual([true, '自动战斗中']);
  // State 1 stands for two texts and this flag decides between them, so the same notification is
  // sent again after it changes.
  gd.autopatrol.guajiState = true;
  gd.player.sendNotif(208, 1);
  expect(badge().txt_state.text).toBe('自动巡航中');
  gd.autopatrol.guajiState = false;
  gd.player.sendNotif(208, 3);
  expect(badge().visible).toBe(false);
  // With this setting on, the same state 1 that showed the badge at the start leaves it hidden,
  // together with its pickup button.
  gd.setting.settingDic[1178] = { key: 1178, state: true, state1: false, value: 0, value2: 0 };
  gd.player.sendNotif(208, 1);
  expect([badge().visible, badge().btn_pickup.visible]).toEqual([false, false]);
});

test.each([
  ['desktops', false, 1280, 720],
  ['small phones', true, 996, 560],
])(
  'on %s what was gained stands above what tells that the hero fights by himself',
  (_, isPhone, width, height) => {
    // The flag comes before the new size, so that a layout caused by the resize already sees a
    // phone.
    Capability.mobileUI = isPhone;
    game.resize(width, height);
    gd.player.sendNotif(208, 1);
    ncm.show('来福倒下了，30秒后回到你身边');
    game.stage.step(100);
    // The newest child of the layer is the one that the message has just brought.
    const [gains] = uim.layers.hudLayer.children.slice(-1);
    const { bottom, right } = gains!.getBounds();
    expect(gains!.height).toBeGreaterThan(0);
    // One pixel of overlap is allowed for rounding. Sideways the gains must end left of the
    // middle: before 610 at a width of 1280, before 468 at 996.
    expect(bottom).toBeLessThanOrEqual(badge().getBounds().y + 1);
    expect(right).toBeLessThan(width / 2 - 30);
  },
);

test('a mistake stands above the names of the hero, and a tall chat beside the badge', () => {
  const view = uim.layers.mainLayer.addChild(new Rect());
  view.position.set(640, 393);
  // The hero stands at y 393, so the message must end at 243 or higher for a reach of 150, and at
  // 208 or higher for 185.
  const ends = [150, 185].map((reach) => {
    Object.assign(emIns, { firstPlayer: { view, _entityInfo: { reach, aside: 40 } } });
    ncm.err(`背包满了${reach}`);
    game.stage.step(300);
    return Math.round(uim.layers.noticeLayer.children.at(-1)!.getBounds().bottom) <= 393 - reach;
  });
  expect(ends).toEqual([true, true]);
  // What was gained lies beside him, also at the left edge of a map.
  const isBeside = [640, 440].map((x) => {
    // A strip of 26 on either side of him must stay free: at x 640 the text ends before 614 or
    // starts after 666.
    view.x = x;
    ncm.show('获得 金币 *17');
    game.stage.step(300);
    const { left, right } = uim.layers.hudLayer.children.at(-1)!.getBounds();
    return right < x - 26 || left > x + 26;
  });
  expect(isBeside).toEqual([true, true]);
  const chat = game.open<ChatMaxCtrl>(204);
  gd.player.sendNotif(208, 1);
  // The height is changed twice and compared after each change, so both results must be free of
  // overlap.
  const overlaps = [0, 1].map(() => {
    chat.changeHeight();
    return badge().getBounds().rectangle.intersects(chat.getBounds().rectangle);
  });
  expect(overlaps).toEqual([false, false]);
});

test('who may fly is taken to the end of his way to a task', () => {
  const path = [
    [3, 4],
    [5, 6],
  ];
  Object.assign(emIns, { firstPlayer: { pathArr: path } });
  const { btn_fly } = badge();
  // State 2 is sent again on each call, because the button is judged anew after every change of
  // the flags or the map.
  const walks = () => {
    gd.player.sendNotif(208, 2);
    return btn_fly.visible;
  };
  gd.questing.isIngTaskGo = true;
  expect(walks()).toBe(false);
  gd.map.isOpenMaTaFeiYan = true;
  expect(walks()).toBe(true);
  // The result is dropped on purpose: what was sent up to here must not count in the comparison
  // after the tap.
  game.sent();
  game.tap(btn_fly);
  // The target is the last point of the path, 5 and 6, not the next one, 3 and 4.
  expect(game.sent()).toEqual([[FLY, 5, 6, 1]]);
  // Both flags are still set; the ban in the row of map 550 alone takes the button away.
  gd.map.curMapId = 550;
  expect(walks()).toBe(false);
});

test('a chosen boss has a bar; a plain monster leaves the old one, no choice closes it', () => {
  // Gives undefined both without the window and without a target, so the last check asks for the
  // window itself.
  const shown = () => (game.uim.getUI(TARGET) as BloodMainView | null)?.opd.data?.uid;
  select('boss', 4);
  expect(shown()).toBe('boss');
  select('rat', 2);
  expect(shown()).toBe('boss');
  gd.arpgInst.sendNotif(225);
  expect(game.uim.getUI(TARGET)).toBeNull();
});

test('a boss who is chosen before the features have come has his bar below his board, too', async () => {
  cm.global[43310] = { value: '1' } as never;
  // The row names monster 7 as its boss, the same id that is chosen below; that is what brings the
  // board up.
  Object.assign(cm, { honghuangconfig: { 1: { id: 1, boss: 7, awakeBoss: 8, list: 1 } } });
  // The windows are added when `start` is called, so the boss can be chosen while they are still
  // unknown. From `install` on, the test must read `uim` and not `game.uim`, which is the former
  // manager.
  const later = new Later(() => Promise.resolve(uim.add(allWindows)));
  install({ uim: new UIManager(game.uim.layers, {}, later) });
  select('boss', 4, 7);
  later.start();
  // A timer runs after the promise callbacks that are already waiting, so the windows are there
  // when the next line asks for them.
  await new Promise((done) => setTimeout(done, 0));
  const board = uim.getUI(WILD_BOARD)!;
  expect(board.height).toBeGreaterThan(0);
  expect(uim.getUI(TARGET)!.y).toBe(board.height);
});

test('what tells of a boss stays when the screen is laid out anew, and goes with his map', () => {
  // Changes the map first and then tells the screen of it; the answer is whether the board is
  // still open.
  const arriveAt = (mapId: number) => {
    gd.map.curMapId = mapId;
    gd.player.sendNotif(95);
    return !!game.uim.getUI(BOSS_BOARD);
  };
  arriveAt(FAIRY_MAP);
  gd.player.sendNotif(739, { isShow: true, bossInfo: { id: 9 } });
  // The entries are evaluated in order: first the same map is entered again, then the hero leaves
  // for map 1.
  expect([arriveAt(FAIRY_MAP), arriveAt(1)]).toEqual([true, false]);
});

test('some maps have no place for the attributes', () => {
  const isShown = () => !!game.uim.getUI(ATTRIBUTES);
  expect(isShown()).toBe(true);
  gd.map.curMapId = 2;
  gd.player.sendNotif(95);
  expect(isShown()).toBe(false);
  // Back on a map that allows the window, so that the failing condition is the one reason left to
  // hide it.
  gd.map.curMapId = 1;
  Object.assign(cm.global[42976]!, { value: FAILS });
  gd.player.sendNotif(95);
  expect(isShown()).toBe(false);
  // A level may open it.
  Object.assign(cm.global[42976]!, { value: HOLDS });
  // Another notification than the map's: the condition must be looked at again without a change of
  // map.
  gd.player.sendNotif(20);
  expect(isShown()).toBe(true);
});

test('a hero who has grown stronger sees by how much, from the first gain on', () => {
  const role = (life: number) =>
    gd.player.updateAttribute({ attributes: [{ key: 1, value: life }], power: 1, totalPower: 1 } as never);
  // The first values are just the starting point: 100 shows no gain, and the later 130 shows 130 -
  // 100 = 30.
  role(100);
  screen.refr();
  game.stage.step(200);
  const gains = () => textsOf(game.uim.layers.hudLayer).filter((text) => text.includes('+'));
  expect(gains()).toEqual([]);
  role(130);
  game.stage.step(200);
  expect(gains()).toEqual(['生命上限：+ 30']);
});

test('who has dug is free to fight again, though the ring closed before the server said so', () => {
  game.open(203);
  gd.arpgInst.sendNotif(397, { typeStr: '挖宝中', totalTime: 2, limitTime: 2 });
  expect(gd.arpgInst.diging).toBe(true);
  // The ring runs for 2 seconds, so 2100 ms carry it past its end before the server's notification
  // arrives.
  game.stage.step(2100);
  gd.arpgInst.sendNotif(398);
  expect(gd.arpgInst.diging).toBe(false);
});

test('a progress closes its ring once; a treasure needs its price', () => {
  const callback = vi.fn();
  const progress = { typeStr: '占领中', totalTime: 2, limitTime: 2, callback };
  gd.arpgInst.sendNotif(397, progress);
  // Halfway through the 2 seconds nothing may be called yet; 1100 ms later the end has passed, and
  // the callback must have run exactly once.
  game.stage.step(1000);
  expect(callback).not.toHaveBeenCalled();
  game.stage.step(1100);
  expect(callback).toHaveBeenCalledOnce();
  gd.map.curMapId = 550;
  // The price is refused here, so the same progress ends in a notice on this map.
  gd.cangbaotu.checkCost = () => false;
  gd.arpgInst.sendNotif(397, progress);
  expect(game.data.notices).toEqual(['道具不足']);
});

test('on small phones gains leave the button room that searches what was slain', () => {
  Capability.mobileUI = true;
  game.resize(996, 560);
  const gameObject = { gridX: 1, gridY: 1 };
  const corpse = { gameObject, monsterObject: { isDead: 1 } };
  // Hero and corpse share one scene object, so they stand on the same cell and the button has no
  // reason to stay away.
  Object.assign(emIns, { firstPlayer: { gameObject }, getEntity: () => corpse });
  const gain = (): void => {
    for (const item of ['金币', '元宝', '灯座']) ncm.show(`获得 ${item}`);
    game.stage.step(1500);
  };
  gain();
  const [gains] = uim.layers.hudLayer.children.slice(-1);
  const top = gains!.getBounds().y;
  gd.arpgInst.sendNotif(395, 7);
  game.stage.step(100);
  const { bottom } = screen.children.find((child) => child instanceof GatherButton)!.getBounds();
  // Before the button came, the gains reached higher than its lower edge. Without this check the
  // next one could hold although nothing had moved.
  expect(top).toBeLessThan(bottom);
  expect(gains!.getBounds().y).toBeGreaterThanOrEqual(bottom);
});

test('what was slain near by can be searched with a tap, until the hero does it or goes away', () => {
  const hero = { gridX: 1, gridY: 1 };
  const walkTo = vi.fn();
  // Three columns and four rows from the hero: near enough for the button, yet far enough that a
  // tap makes him walk.
  const gameObject = { gridX: 4, gridY: 5 };
  const corpse = { gameObject, monsterObject: { isDead: 1 }, realUid: 7 };
  const ai = { interrupt: () => {}, walkTo };
  Object.assign(emIns, { firstPlayer: { gameObject: hero, _entityAI: ai }, getEntity: () => corpse });
  gd.arpgInst.sendNotif(395, 7);
  const button = screen.children.find((child) => child instanceof GatherButton)!;
  expect([button.visible, button.label]).toEqual([true, '搜索尸体']);
  game.tap(button);
  expect(walkTo).toHaveBeenCalledWith([4, 5], expect.any(Function));
  // Now 36 columns away. No notification tells of it, so time has to pass for the button to
  // notice.
  hero.gridX = 40;
  game.stage.step(600);
  expect(button.visible).toBe(false);
  // Within reach again, so that distance is no reason to hide when the notification comes.
  hero.gridX = 1;
  game.stage.step(600);
  gd.arpgInst.sendNotif(396);
  expect(button.visible).toBe(false);
});
