/*
 * Tests how windows open, stack, share room and close, through the window manager `uim` and a
 * simulated stage. Each test calls `start` with its own window table and, where needed, config
 * rows; small window classes stand in for real features. Taps, steps of time and notifications
 * then drive the game, and the checks read what the manager holds and where things stand. `story`
 * and `source` outlive a single test, so a test that reads the story must empty it first.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { type Game, type GameOptions, startGame } from '../../../tests/harness/game';
import { FAILS } from '../../../tests/harness/gameData';
import { Notif } from '#data/Notif';
import { Subject } from '#platform/Subject';
import { Group } from '#platform/ui/Group';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { gd, uim } from '#registry';
import { leavesFirst } from './manager/innerParts';
import { Picture } from '#platform/ui/Picture';
import { TabScroller } from './scrolling/TabScroller';
import { PopCommon } from './PopCommon';
import { PopUpBase } from './PopUpBase';
import { TabCommon } from './TabCommon';
import { UIBase } from './UIBase';
import { UIData } from './UIData';

let game: Game;
const start = async (options: GameOptions = {}): Promise<Game> => {
  game = await startGame(options);
  return game;
};
// Relies on `start` having been called in the test, since that is what sets `game`.
afterEach(() => game.end());

/** What the windows of these tests went through. */
let story: string[] = [];
const source = new Subject();

/**
 * Writes down its life: the data it was opened with, what it hears from `source`, and its end. The
 * binding is made in `refr`, so a page hears nothing before it is drawn.
 */
class Page extends UIBase<string> {
  override refr(): void {
    this.bindSubject(source);
    story.push(`page ${this.opd.data}`);
  }
  override update(id: number): void {
    story.push(`heard ${id}`);
  }
  override dispose(): void {
    super.dispose();
    story.push('page ended');
  }
}
class OtherPage extends UIBase {}

/**
 * The empty name at 2 gives no tab, yet the page keeps its number: the tabs are 0, 1 and 3.
 */
class Tabbed extends PopCommon {
  override radioName = ['升级', '进阶', '', '图鉴'];
  override pages = [Page, OtherPage, OtherPage, OtherPage];
  lit: number | undefined;
  /**
   * Without `lit` no dot is set, so tests that leave it alone open by the other rules.
   */
  override updaRedHint(): void {
    if (this.lit !== undefined) this.hintTab(this.lit, true);
  }
}
class Plain extends skinned(PopUpBase, 'SmallFrame') {}

const TABBED = 9000;
const PLAIN = 9001;
const HUD = 9002;
const CHAT = 9003;
const ON_TOP = 9004;
/**
 * The two entries in `hudLayer` are kept when closed and ignore the escape key; the other three
 * use the defaults.
 */
const windows = {
  [TABBED]: Tabbed,
  [PLAIN]: Plain,
  [ON_TOP]: Plain,
  [HUD]: { create: Plain, layer: 'hudLayer', keep: true, esc: false },
  [CHAT]: { create: Plain, layer: 'hudLayer', keep: true, esc: false },
} as const;

test('a tabbed window turns to the tab that is tapped, and ends its pages', async () => {
  story = [];
  await start({ windows });
  const window = game.open<Tabbed>(TABBED, new UIData('sword'));
  source.sendNotif(5);
  expect(window.radioList?.children.map(({ radio }) => radio.value)).toEqual([0, 1, 3]);
  const tab = window.radioList?.tabOf(1);
  if (tab) game.tap(tab);
  expect(window.page).toBeInstanceOf(OtherPage);
  expect(window.txt_title.text).toBe('进阶');
  // The first page has ended by now, so its binding must be gone: no "heard 6" may turn up in the
  // story.
  source.sendNotif(6);
  expect(story).toEqual(['page sword', 'heard 5', 'page ended']);
});

test('a tabbed window opens on the page that is asked for, else on one with a red dot, else on the first that shows', async () => {
  // The rows go by window id, then by tab. A failing `conceal` takes tab 0 away, while a failing
  // `openCondition` leaves tab 1 in the strip.
  const open_level = { [TABBED]: { 0: { conceal: FAILS }, 1: { openCondition: FAILS } } };
  await start({ windows, tables: { open_level } });
  const window = game.open<Tabbed>(TABBED, new UIData());
  // The first page goes by its number, not by its place in the strip: 1 is chosen though the strip
  // reads 3, 1.
  expect(window.currSelectRadioIndex).toBe(1);
  // What is not open yet stands last, and can be looked at.
  expect(window.radioList?.children.map(({ radio }) => radio.value)).toEqual([3, 1]);
  window.lit = 3;
  uim.show(TABBED, new UIData());
  expect(window.currSelectRadioIndex).toBe(3);
  // The first argument names the page and the whole list reaches it as `args`, here 1 and 4.
  // Tapping another tab afterwards must drop them.
  uim.show(TABBED, new UIData(null, 1, 4), false);
  expect([window.currSelectRadioIndex, window.page?.opd.args]).toEqual([1, [1, 4]]);
  // Where in it the opener leads is no place on the others.
  game.tap(window.radioList!.tabOf(3)!);
  expect(window.page?.opd.args).toEqual([]);
  // There is no tab 7; the window must still show some page instead of standing empty.
  uim.show(TABBED, new UIData(null, 7), false);
  expect([window.page !== null, game.data.notices]).toEqual([true, ['该功能尚未开放']]);
});

test('a page that is not open yet has no red dot, and says when it opens to who looks at it', async () => {
  class Dotted extends PopCommon {
    override radioName = ['升级', '进阶'];
    override pages = [OtherPage, OtherPage];
    /**
     * The dot of page 1 is on at all times, so only the failing condition can keep the window from
     * opening there.
     */
    override tabDots = { 1: () => true };
  }
  const open_level = { [TABBED]: { 1: { openCondition: FAILS, tips: '进阶15级开放' } } };
  await start({ windows: { [TABBED]: Dotted }, tables: { open_level } });
  const window = game.open<Dotted>(TABBED, new UIData());
  expect(window.currSelectRadioIndex).toBe(0);
  game.tap(window.radioList!.tabOf(1)!);
  expect([window.currSelectRadioIndex, game.data.notices]).toEqual([1, ['进阶15级开放']]);
  // At this level the same condition holds: the dot counts again and page 1 is chosen without
  // being asked for.
  gd.player.level = 1000;
  expect(game.open<Dotted>(TABBED, new UIData()).currSelectRadioIndex).toBe(1);
});

test('tabs come and open while the window stands and the hero rises', async () => {
  const open_level = { [TABBED]: { 1: { openCondition: FAILS }, 0: { conceal: FAILS } } };
  await start({ windows: { [TABBED]: Tabbed }, tables: { open_level } });
  const window = game.open<Tabbed>(TABBED, new UIData(null, 3));
  const { page } = window;
  const tabs = () => window.radioList?.children.map(({ radio }) => [radio.value, radio.selected]);
  expect(tabs()).toEqual([
    [3, true],
    [1, false],
  ]);
  // Setting the level alone tells nobody; the notification does, and the step gives the strip time
  // to follow. The tabs then stand by number again, and the page on show must be the same object,
  // not a new one.
  gd.player.level = 1000;
  gd.player.sendNotif(Notif.LEVEL);
  game.stage.step();
  expect([tabs(), window.page === page]).toEqual([
    [
      [0, false],
      [1, false],
      [3, true],
    ],
    true,
  ]);
});

test('tabs beyond the room of the window scroll: an arrow says that there are more, and leads to a red dot', async () => {
  class Crowded extends PopCommon {
    override tabDots = { 3: () => true };
    override radioName = Array.from({ length: 14 }, (_, i) => `第${i}页礼包`);
    override pages = Array.from({ length: 14 }, () => OtherPage);
  }
  await start({ windows: { [TABBED]: Crowded } });
  // Opening on the last of 14 tabs scrolls the strip to its end, which pushes tab 0 above the
  // window and leaves nothing for the next arrow to lead to.
  const window = game.open<Crowded>(TABBED, new UIData(null, 13));
  const places = [0, 13].map((page) => window.radioList?.tabOf(page)?.getBounds());
  expect(places[0]?.bottom).toBeLessThan(window.y);
  expect(places[1]?.bottom).toBeLessThanOrEqual(window.y + window.height);
  const strip = window.children.find((child) => child instanceof TabScroller)!;
  const { btn_prev, btn_next, scroller } = strip;
  const place = scroller.scrollV;
  // Laying the strip out again must not move it from where it was scrolled.
  strip.invalidate();
  game.stage.settle();
  expect([place > 0, scroller.scrollV]).toEqual([true, place]);
  expect([btn_prev.visible, btn_next.visible]).toEqual([true, false]);
  expect(btn_prev.children.some((child) => child instanceof Picture && child.source === 'h_hint')).toBe(true);
  // Tab 3 has the dot and lies out of view above, so the arrow carries the hint and a tap brings
  // that tab into the window. The step lets the scrolling run.
  game.tap(btn_prev);
  game.stage.step(400);
  const lit = window.radioList!.tabOf(3)!.getBounds();
  expect([lit.top > window.y, lit.bottom < window.y + window.height]).toEqual([true, true]);
});

test('the tabs of a window never stick out beside those of one right upon it', async () => {
  class Other extends Tabbed {}
  await start({ windows: { [TABBED]: Tabbed, [PLAIN]: Other } });
  const below = game.open<Tabbed>(TABBED);
  const above = game.open<Other>(PLAIN);
  // Asking the covered window to show its tabs must not bring them out while another lies on it.
  below.showRadio();
  expect([below, above].map(({ radioList }) => radioList?.renderable)).toEqual([false, true]);
  game.uim.hide(PLAIN);
  expect(below.radioList?.renderable).toBe(true);
});

test('a page can have tabs of its own, which open by the second argument', async () => {
  class Inner extends TabCommon {
    override radioName = ['武器', '衣服'];
    override pages = [OtherPage, Page];
  }
  class Outer extends PopCommon {
    override radioName = ['外观'];
    override pages = [Inner];
  }
  await start({ windows: { [TABBED]: Outer } });
  // Argument 0 picks the outer page and 1 the inner one, so `Page` must stand inside the group of
  // `Inner`, not in the window.
  const { page } = game.open<Outer>(TABBED, new UIData(null, 0, 1));
  const inner = (page as Inner).page;
  expect(inner).toBeInstanceOf(Page);
  expect(inner?.parent).toBe((page as Inner).group_page);
});

test('windows open only where and when they may', async () => {
  const open_level = { [PLAIN]: { 0: { openCondition: FAILS, tips: '50级开启' } } };
  await start({ windows: { ...windows, 296: Plain }, tables: { open_level } });
  gd.honourbattle = { isWzzbMap: true } as never;
  // Three refusals with a notice each: a failing condition with its own text, a window barred on
  // this map, and an id that no table lists.
  for (const id of [PLAIN, 296, 8999]) expect(uim.show(id)).toBeNull();
  expect(game.data.notices).toEqual(['50级开启', '该场景无法打开此界面', '该功能尚未开放']);
  // Nobody misses what would have opened by itself.
  vi.stubGlobal('navigator', { userActivation: { isActive: false } });
  uim.show(8999);
  vi.unstubAllGlobals();
  expect(game.data.notices).toHaveLength(3);
  // With false as the third argument the window opens although its condition still fails.
  expect(uim.show(PLAIN, null, false)).toBe(uim.getUI(PLAIN));
});

test('what was brought for a camp is handed in before more is fetched', async () => {
  const zhenyingbanzhuan = { 2: [{ taskType: 1000 }, { taskType: 1000 }] };
  await start({
    windows: { 801: Plain, 871: Plain },
    tables: { zhenyingbanzhuan, task: { 9: { tnpc: 435 } } },
  });
  // Without a task in hand 801 opens as asked. Once task 9 is held under type 1000, argument 1
  // leads to 871 instead, while 2 still gives 801.
  expect(uim.show(801)?.uiType).toBe(801);
  gd.task.dailyTaskDic = { 1000: { id: 9 } as never };
  expect(uim.show(801, new UIData(null, 1))?.uiType).toBe(871);
  expect(uim.show(801, new UIData(null, 2))?.uiType).toBe(801);
});

test('a second tap on the button that has closed a window touches nothing of the main screen', async () => {
  await start({ windows });
  game.open(HUD);
  const { closeBtn } = game.open<Plain>(PLAIN);
  // Taken before the tap, while the button is there. The window below is of the same class, so its
  // own close button lies at this place.
  const place = closeBtn.toGlobal({ x: closeBtn.width / 2, y: closeBtn.height / 2 });
  const open = (): boolean[] => [PLAIN, HUD].map((id) => uim.getUI(id) !== null);
  game.stage.tap(place);
  // This second tap comes at once and must be swallowed; the one after 500 ms closes the window
  // below.
  game.stage.tap(place);
  expect(open()).toEqual([false, true]);
  game.stage.step(500);
  game.stage.tap(place);
  expect(open()).toEqual([false, false]);
});

test('what was opened in a window and lies on it goes with it; what came by itself stays', async () => {
  await start({ windows });
  const window = game.open<Tabbed>(TABBED);
  // Opened from within a tap on the window, `PLAIN` belongs to it and closes with it. `ON_TOP` is
  // shown two seconds later without a tap, so it stays.
  onTap(window.txt_title, () => uim.show(PLAIN));
  game.tap(window.txt_title);
  game.stage.step(2000);
  uim.show(ON_TOP);
  game.tap(window.closeBtn!);
  expect([TABBED, PLAIN, ON_TOP].map((id) => uim.getUI(id) !== null)).toEqual([false, false, true]);
});

test('the second half of a double tap on what has closed a window touches no other window', async () => {
  await start({ windows });
  const behind = game.open<Plain>(PLAIN);
  const top = game.open<Plain>(ON_TOP);
  let taps = 0;
  onTap(behind.img_frame, () => taps++);
  onTap(top.img_frame, () => top.closeUI());
  const place = top.toGlobal({ x: 100, y: 100 });
  // The taps fall at 0, 200 and 500 ms: the first closes the top window, the second is swallowed,
  // and the third reaches the one behind, which makes one tap.
  for (const wait of [0, 200, 300]) {
    game.stage.step(wait);
    game.stage.tap(place);
  }
  expect([uim.getUI(ON_TOP), taps]).toEqual([null, 1]);
});

test('a closed window ends once, before its like opens again; one that is kept comes back as and where it was', async () => {
  await start({ windows });
  const first = game.open<Plain>(PLAIN);
  let ends = 0;
  first.own(() => ends++);
  game.tap(first.closeBtn);
  expect(uim.getUI(PLAIN)).toBeNull();
  const second = game.open<Plain>(PLAIN);
  game.stage.step();
  expect([second === first, ends, first.disposed, second.disposed]).toEqual([false, 1, true, false]);

  const kept = game.open(HUD);
  const over = game.open(CHAT);
  uim.hide(HUD);
  // Lets pending promise callbacks run, so that the kept window has had time to leave its layer
  // before it is shown again.
  await Promise.resolve();
  expect([uim.getUI(HUD), kept.parent, uim.show(HUD) === kept]).toEqual([null, null, true]);
  const { children } = uim.layer(HUD);
  // It returns below `CHAT`, which was opened after it, and not on top.
  expect(children.indexOf(kept)).toBeLessThan(children.indexOf(over));
});

test('the escape key closes the topmost window, but not the main screen', async () => {
  await start({ windows });
  for (const id of [PLAIN, TABBED, HUD]) game.open(id);
  expect([uim.closeTopmost(), uim.getUI(TABBED)]).toEqual([true, null]);
  // `PLAIN` is the last that may go; after it nothing closes and the answer is false, because
  // `HUD` has `esc: false`.
  expect([uim.closeTopmost(), uim.closeTopmost(), uim.getUI(HUD) !== null]).toEqual([true, false, true]);
});

test('the key of a window that lies hidden behind another brings it to the front, the next press closes it', async () => {
  await start({ windows });
  game.open(PLAIN);
  game.open(TABBED);
  uim.showOrHide(PLAIN);
  expect([uim.getUI(PLAIN) !== null, uim.layer(PLAIN).children.at(-1)]).toEqual([true, uim.getUI(PLAIN)]);
  uim.showOrHide(PLAIN);
  expect([uim.getUI(PLAIN), uim.getUI(TABBED) !== null]).toEqual([null, true]);
});

test('the escape key closes what is open in a window before the window', async () => {
  await start({ windows });
  const window = game.open(PLAIN);
  const part = window.addChild(new Group());
  // The first call hides this part and leaves the window open; the second finds it hidden and
  // closes the window.
  leavesFirst(part);
  expect([uim.closeTopmost(), part.visible, uim.getUI(PLAIN)]).toEqual([true, false, window]);
  expect([uim.closeTopmost(), uim.getUI(PLAIN)]).toEqual([true, null]);
});

test('taps on a window never reach the world behind it', async () => {
  await start({ windows });
  const taps = vi.fn();
  const { mainLayer } = game.uim.layers;
  // The layer must take taps itself, or the tap beside the window would not be counted either and
  // the test would prove nothing.
  mainLayer.touchThrough = false;
  onTap(mainLayer, taps);
  const window = game.open(PLAIN);
  game.tap(window);
  expect(taps).not.toHaveBeenCalled();
  game.tap({ x: 5, y: 5 });
  expect(taps).toHaveBeenCalledOnce();
});

test('windows stand in the middle, clear of notches, and shrink on a small stage', async () => {
  await start({ windows, width: 1560 });
  const window = game.open(PLAIN);
  expect(window.x).toBe((1560 - window.width) / 2);
  game.stage.root.setSafeArea({ left: 80, top: 0, right: 0, bottom: 0 });
  game.resize(450, 720);
  expect(window.x).toBe(80);
  // Of 450 the notch takes 80, so 370 remain. `width` is unscaled and has to be multiplied by the
  // scale.
  expect(window.width * window.scale.x).toBeCloseTo(450 - 80);
});

test('on phones a tabbed window hides what lies behind it until it is closed by a tap outside', async () => {
  await start({ windows, mobile: true });
  const hud = game.open(HUD);
  const other = game.open(PLAIN);
  game.open(TABBED);
  game.stage.step(500);
  const shown = (): boolean[] => [hud.parent?.renderable, other.renderable].map(Boolean);
  // A tap within the window closes nothing, so what lies behind stays hidden.
  game.tap({ x: 640, y: 360 });
  expect(shown()).toEqual([false, false]);
  game.open(ON_TOP);
  game.tap({ x: 20, y: 360 });
  expect([uim.getUI(ON_TOP), !!uim.getUI(TABBED)], 'what stands on it goes first').toEqual([null, true]);
  game.tap({ x: 20, y: 360 });
  expect([uim.getUI(TABBED), ...shown()]).toEqual([null, true, true]);
});

test('bag and character stand side by side, and alone in the middle', async () => {
  await start({ windows: { 541: Plain, 501: Plain, 670: Plain, 805: Plain } });
  const places = () => [501, 541].map((id) => uim.getUI(id)?.x);
  // Opened alone, 541 gives the middle that the later places are measured against.
  game.open(541);
  const [, middle] = places();
  game.open(501);
  const [own, bag] = places();
  expect([own! < middle!, bag! > middle!]).toEqual([true, true]);
  game.open(805);
  expect(uim.getUI(501), 'artefacts take its place').toBeNull();
  // 501 drives out 805 in turn, and the pair must stand exactly where it stood before.
  game.open(501);
  expect([uim.getUI(805), ...places()]).toEqual([null, own, bag]);
  uim.hide(541);
  expect(places()).toEqual([middle, undefined]);
  game.open(670);
  expect(uim.getUI(501), 'recycling and bag take all the room').toBeNull();
});

test('the warehouse brings the bag beside it, and the own character takes the place of another', async () => {
  await start({ windows: { 541: Plain, 542: Plain, 501: Plain, 609: Plain } });
  game.open(542);
  expect([uim.uiPoint[542], uim.uiPoint[541]]).toEqual([
    { x: 62, y: 128 },
    { x: 640, y: 128 },
  ]);
  game.resize(1000, 560);
  const [bag, store] = [541, 542].map((id) => uim.getUI(id)!);
  // At full size the places 62 and 640 lie 578 apart, just enough for this width. On the narrower
  // stage the scale has to make up for the lost room.
  const room = 577;
  expect(store!.x + room * store!.scale.x, 'on a narrow stage').toBeLessThanOrEqual(bag!.x);
  game.open(609);
  uim.getUI(609)!.x = 300;
  // Gives 609 a place of its own, so that the check can tell whether 501 takes over that point or
  // uses its usual one.
  uim.uiPoint[609] = { x: 300, y: 100 };
  game.open(501);
  expect([uim.getUI(609), uim.uiPoint[501]]).toEqual([null, { x: 300, y: 100 }]);
});
