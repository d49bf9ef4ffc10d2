/*
 * Drives the shared window parts through a game that the harness starts before each test, with two
 * items in its table and four windows registered. A test opens a window or puts a part on the
 * stage, feeds it through `hold`, a notice or a new `show`, taps it, then compares what it shows
 * with what it has called. Draws are awaited with `settle`, and double taps, scrolling and repeats
 * with `step`, so moving one of these calls changes what a test proves.
 */
import type { Container } from 'pixi.js';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { fillBag } from '../../../../tests/harness/bag';
import { type Game, startGame } from '../../../../tests/harness/game';
import { textsOf } from '../../../../tests/harness/texts';
import { follow } from '#logic/links';
import { serverNow } from '#logic/time/server';
import { Group } from '#platform/ui/Group';
import { RowLayout } from '#platform/ui/layout/LinearLayout';
import { Picture } from '#platform/ui/Picture';
import { Rect } from '#platform/ui/Rect';
import { gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { UIBase } from '#ui/framework/UIBase';
import { CardStrip } from './CardStrip';
import { ChoiceTabs } from './ChoiceTabs';
import { CostButton } from './CostButton';
import { HeldItems } from './HeldItems';
import { escape } from '#ui/framework/manager/escapeKey';
import { openMenu } from './openMenu';
import { TimeLeft } from './TimeLeft';

const [STONE, SAND] = [61, 62];
/**
 * 808 is not free to choose: the tests open the other three themselves, but this one is opened by
 * the code under test when a price can't be paid.
 */
const [NEWS, TABS, PLAIN, SOURCES] = [9001, 9002, 9003, 808];

/**
 * Keeps apart the two ways in which news arrives: `heard` grows with every notice, `drawn` only
 * when the view is really drawn.
 */
class NewsPop extends PopUpBase {
  drawn = 0;
  heard: number[] = [];
  protected override subjects = () => [gd.bag, gd.player];
  protected override draw(): void {
    this.drawn++;
  }
  override update(id: number): void {
    this.heard.push(id);
  }
}
/**
 * Three names and three dots' worth of tabs, but only two pages: the third name must not become a
 * tab, and the dot for place 2 has nowhere to show.
 */
class TabsPop extends PopCommon {
  lit = false;
  override radioName = ['一', '二', '三'];
  override pages = [UIBase, UIBase];
  override tabDots = { 1: () => this.lit, 2: () => true };
  protected override subjects = () => [gd.bag];
}

let game: Game;
beforeEach(async () => {
  const item = { [STONE]: { 0: STONE, 1: 3, 15: 1, 19: 'stone' }, [SAND]: { 0: SAND, 1: 3, 19: 'sand' } };
  const plain = class extends PopUpBase {};
  const windows = { [NEWS]: NewsPop, [TABS]: TabsPop, [PLAIN]: plain, [SOURCES]: plain };
  game = await startGame({ tables: { item }, windows });
});
afterEach(() => game.end());

/** Without the names of icons that nobody has drawn. */
const countsIn = (view: Container): string[] => textsOf(view).filter((text) => /^\d/.test(text));
/**
 * Sets the count, tells the views that follow the bag, and lets them draw, so that an expectation
 * may come right after it.
 */
const hold = (count: number): void => {
  fillBag({ itemId: STONE, count });
  gd.bag.sendNotif(5);
  game.stage.settle();
};

it('draws a view once a frame, however much news came, and no more when it is closed', () => {
  const window = game.open<NewsPop>(NEWS);
  for (const id of [1, 2, 3]) gd.bag.sendNotif(id);
  gd.player.sendNotif(4);
  // The one draw is that of opening. All four notices have reached `update` already, while the
  // draw they ask for still waits for the frame.
  expect([window.drawn, window.heard]).toEqual([1, [1, 2, 3, 4]]);
  game.stage.settle();
  expect(window.drawn).toBe(2);
  // This notice asks for a third draw, and closing before the frame has to cancel it: the count
  // stays at 2.
  gd.bag.sendNotif(5);
  window.closeUI();
  game.stage.settle();
  expect(window.drawn).toBe(2);
});

it('has tabs for the pages that stand, and their dots follow the data', () => {
  const window = game.open<TabsPop>(TABS);
  const tabs = window.radioList!.children;
  // Two entries, not three, also prove that the name without a page was left out.
  expect(tabs.map((tab) => window.isLit(tab))).toEqual([false, false]);
  window.lit = true;
  gd.bag.sendNotif(5);
  game.stage.settle();
  expect(tabs.map((tab) => window.isLit(tab))).toEqual([false, true]);
});

it('follows links of both forms, and turns an open window instead of closing it', () => {
  const window = game.open<TabsPop>(TABS);
  // The short form is window#page, here 9002#1; the long one below has a number before the window,
  // 1#9002#0. Both must end on the page named last.
  follow(`${TABS}#1`);
  expect([window.inView, window.currSelectRadioIndex]).toEqual([true, 1]);
  follow(`1#${TABS}#0`);
  expect([window.inView, window.currSelectRadioIndex]).toEqual([true, 0]);
  game.uim.leave();
  expect(game.uim.getUI(TABS)).toBeNull();
});

it('tells what is missing for a deal and where it is got; what is dear or made is asked for once a double tap', () => {
  const button = game.stage.add(new CostButton());
  let asked = 0;
  const deal = { caption: '升级', price: `${STONE}#2`, lack: '材料不足', run: () => asked++ };
  // One stone against a price of two: nothing is asked for, the button shows 1/2, and the window
  // of sources opens for the stone.
  hold(1);
  button.show(deal);
  game.tap(button.btn);
  expect([asked, game.data.notices, countsIn(button.price)]).toEqual([0, ['材料不足'], ['1/2']]);
  expect(game.uim.getUI(SOURCES)?.opd.args).toEqual([STONE]);
  game.uim.hide(SOURCES);
  hold(5);
  for (const [price, isSingle] of [
    [`${STONE}#2`, false],
    ['20#0', false],
    [`${STONE}#2`, true],
  ] as const) {
    button.isSingle = isSingle;
    button.show({ ...deal, price });
    game.tap(button.btn);
    game.tap(button.btn);
    // Longer than a double tap, so that the first tap of the next round isn't taken for the second
    // of this one.
    game.stage.step(500);
  }
  // Six taps, four requests: both taps count for the plain price in stones, and one of two in each
  // of the other rounds, 2 + 1 + 1.
  expect(asked).toBe(4);
});

it('an impatient tap on what was just done does not undo it, when the button has come to offer that', () => {
  const button = game.stage.add(new CostButton());
  const done: string[] = [];
  const offer = (caption: string) => button.show({ caption, run: () => done.push(caption) });
  offer('融合');
  game.tap(button.btn);
  // A slow answer.
  game.stage.step(1000);
  // The pause runs from the change of the offer, not from the last tap: that was 1000 ms ago, and
  // still the next tap does nothing. 500 ms later it counts.
  offer('分离');
  game.tap(button.btn);
  expect(done).toEqual(['融合']);
  game.stage.step(500);
  game.tap(button.btn);
  expect(done).toEqual(['融合', '分离']);
});

it('repeats a deal as fast as the server answers, until it is stopped or can no longer be paid', () => {
  const button = game.stage.add(Object.assign(new CostButton(), { auto: '自动升星' }));
  let asked = 0;
  // `run` only counts and spends nothing, so five stones stay enough for a price of two however
  // often it repeats.
  const deal = { caption: '升星', price: `${STONE}#2`, lack: '材料不足', run: () => asked++ };
  hold(5);
  button.show(deal);
  game.tap(button.btn_auto);
  game.stage.step(650);
  // The answer is still on its way after 650 ms, and the repeat must not ask again before it has
  // come.
  expect(asked).toBe(1);
  game.delay = 0;
  // Lets the repeat settle into its new pace before the count starts from 0.
  game.stage.step(3000);
  asked = 0;
  game.stage.step(600);
  // Without delay three requests fit into 600 ms, one in 200 ms. Meanwhile the button offers to
  // stop.
  expect([asked, button.btn_auto.label]).toEqual([3, '停止升星']);
  hold(1);
  button.show(deal);
  game.stage.step(200);
  // One stone is too few for two: the next turn asks for nothing, tells what is missing and gives
  // the button its first caption back.
  expect([asked, button.btn_auto.label, game.data.notices]).toEqual([3, '自动升星', ['材料不足']]);
});

it('keeps a choice by its key, and leaves what is closed unchosen', () => {
  const tabs = game.stage.add(new ChoiceTabs());
  const chosen: number[] = [];
  tabs.onChoose((key) => chosen.push(key));
  const [a, b, c] = [
    { key: 7, name: '甲', closed: '50级开启' },
    { key: 8, name: '乙' },
    { key: 9, name: '丙', dot: true },
  ] as const;
  tabs.show([a, b, c]);
  // The first entry is closed, so the choice falls on the next, key 8.
  expect(tabs.chosen).toBe(8);
  game.tap(tabs.rowOf(2)!);
  game.tap(tabs.rowOf(0)!);
  // The tap on the closed entry only gives its reason as a notice; the choice stays at 9 and the
  // listener hears nothing of it.
  expect([tabs.chosen, chosen, game.data.notices]).toEqual([9, [9], ['50级开启']]);
  tabs.show([c, b]);
  // Key 9 has moved from place 2 to place 0, and the choice has gone with it.
  expect([tabs.chosen, tabs.selectedIndex]).toEqual([9, 0]);
  tabs.show([a, b]);
  // Key 9 is gone, so the first open entry is chosen, 8 at place 1. The listener isn't told: it
  // hears of taps, not of this.
  expect([tabs.chosen, tabs.selectedIndex, chosen]).toEqual([8, 1, [9]]);
});

it('has arrows beside cards while there are more on their side', () => {
  const strip = game.stage.add(new CardStrip());
  strip.setSize(356, 100);
  const cards = new Group(new RowLayout({ gap: 0 }));
  strip.viewport = cards;
  const add = (count: number): void => {
    for (let i = 0; i < count; i++) cards.addChild(new Rect()).setSize(100, 100);
    game.stage.settle();
  };
  const arrows = () => [strip.btn_prev.visible, strip.btn_next.visible];
  add(3);
  // Three cards take 300 of the 356 and need no arrows; five take 500 and do.
  expect(arrows()).toEqual([false, false]);
  add(2);
  expect(arrows()).toEqual([false, true]);
  game.tap(strip.btn_next);
  game.stage.step(400);
  // One tap is enough to reach the end here, once the 400 ms of scrolling are over.
  expect(arrows()).toEqual([true, false]);
});

it('shows on its arrows that red dots wait further on', () => {
  const strip = game.stage.add(new CardStrip());
  strip.setSize(356, 100);
  const tabs = new ChoiceTabs();
  strip.viewport = tabs;
  // Knows a dot by the name of its picture, so this must change together with that name.
  const isLit = (arrow: Container) =>
    arrow.children.some((child) => child instanceof Picture && child.source === 'h_hint');
  const dots = () => [strip.btn_prev, strip.btn_next].map(isLit);
  // Only the last of nine has a dot, out of sight until the strip is scrolled to its end. There
  // the dot itself is seen, and no arrow has to tell of it.
  const choices = Array.from({ length: 9 }, (_, key) => ({ key, name: '甲', dot: key === 8 }));
  tabs.show(choices);
  game.stage.settle();
  expect(dots()).toEqual([false, true]);
  strip.scroller.scrollTo({ h: strip.scroller.maxScrollH });
  game.stage.settle();
  expect(dots()).toEqual([false, false]);
});

it('shows what is held, and follows the bag', () => {
  const purse = game.stage.add(new HeldItems());
  hold(4);
  purse.show(STONE, SAND);
  game.stage.settle();
  expect(countsIn(purse)).toEqual(['4', '0']);
  hold(12);
  // `show` isn't called again: the new count comes by the notice in `hold` alone. Sand, of which
  // none is held, stays as 0.
  expect(countsIn(purse)).toEqual(['12', '0']);
});

it('counts on while it is drawn anew, and tells once that time is over', () => {
  const label = game.stage.add(Object.assign(new TimeLeft(), { before: '剩余：' }));
  let over = 0;
  label.over = () => {
    over++;
  };
  // A moment already past, so the label is over at once. The second `until` has the same end and
  // must not call `over` again.
  const end = Math.floor(serverNow() / 1000) - 1;
  label.until(end);
  label.until(end);
  expect([label.text, over]).toEqual(['已结束', 1]);
  label.until(end + 3601);
  // The end is now 3600 seconds after the full second read above. Whether an hour or 59 minutes
  // are shown depends on how much of a second has gone by.
  expect(label.text).toMatch(/^剩余：(1时|59分)/);
});

it('opens a menu beside a view, which goes with an act, a tap elsewhere or the view', () => {
  const view = game.stage.add(new CostButton());
  const done: string[] = [];
  // The menu is added after the ground that catches taps, so it is the last child of the layer.
  const menu = () => game.uim.layer(803).children.at(-1)!;
  const open = (): void =>
    openMenu(
      [
        { caption: '私聊', run: () => void done.push('私聊') },
        { caption: '拜师', hint: '等级不足' },
      ],
      view,
    );
  open();
  game.stage.settle();
  const buttons = () => textsOf(menu());
  expect(buttons()).toEqual(['私聊', '拜师']);
  // The class of the menu isn't exported, hence the cast to reach its buttons.
  const at = (place: number) => (menu() as unknown as { acts: { children: never[] } }).acts.children[place]!;
  game.tap(at(1));
  // An act with only a hint tells it and closes the menu as well. The empty layer shows that the
  // ground went, too.
  expect([game.data.notices, game.uim.layer(803).children]).toEqual([['等级不足'], []]);
  open();
  game.tap(at(0));
  expect(done).toEqual(['私聊']);
  open();
  // A point away from the menu, so the tap lands on the ground.
  game.tap({ x: 900, y: 600 });
  expect(game.uim.layer(803).children).toEqual([]);
  open();
  escape();
  expect(game.uim.layer(803).children).toEqual([]);
  open();
  view.dispose();
  expect(game.uim.layer(803).children).toEqual([]);
});
