import { beforeEach, expect, test, vi } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { Scroller } from '#platform/controls/Scroller';
import { Rect } from '#platform/ui/Rect';
import { mum } from '#registry';
import { UIBase } from '../UIBase';
import { ScrollerButton } from './ScrollerButton';
import { ScrollerManager } from './ScrollerManager';

let game: Game;
beforeEach(async () => {
  game = await startGame();
  return () => game.end();
});

function box(x: number, y: number, width: number, height: number): Rect {
  const rect = game.stage.add(new Rect({ fill: 0xffffff }));
  rect.setSize(width, height);
  rect.position.set(x, y);
  return rect;
}

function scrollerOf(height: number): Scroller {
  const content = new Rect();
  content.setSize(100, height);
  const scroller = game.stage.add(new Scroller(content));
  scroller.setSize(100, 200);
  return scroller;
}

test("a skin's own bar and arrows move the content, and follow it", () => {
  const scroller = scrollerOf(600);
  const [bar, up, down] = [box(200, 0, 10, 20), box(230, 0, 20, 20), box(230, 40, 20, 20)];
  ScrollerManager.ins.init(scroller, 50, 150, 30, false, bar, up, down);
  game.tap(down);
  game.stage.step(200);
  expect([scroller.scrollV, bar.y]).toEqual([30, 57.5]);
  game.stage.drag(bar, { x: 205, y: 400 }, 8);
  expect([scroller.scrollV, bar.y]).toEqual([400, 150]);
  // The content itself is left to those who drag things out of it.
  game.stage.drag({ x: 50, y: 50 }, { x: 50, y: 150 });
  expect(scroller.scrollV).toBe(400);

  const other = scrollerOf(600);
  ScrollerManager.ins.init2(other, 30);
  scroller.dispose();
  ScrollerManager.ins.dispose(30);
  bar.y = 0;
  other.scrollV = 100;
  ScrollerManager.ins.dispose(30);
  ScrollerManager.ins.dispose(30);
  expect(bar.y).toBe(0);
});

test('arrows show only while there is more on their side', () => {
  const scroller = scrollerOf(300);
  const [up, down] = [box(200, 0, 20, 20), box(200, 40, 20, 20)];
  new ScrollerButton(scroller, up, down, 80);
  game.stage.step();
  const shown = () => [up.visible, down.visible];
  expect(shown()).toEqual([false, true]);
  game.tap(down);
  game.stage.step(400);
  expect([scroller.scrollV, ...shown()]).toEqual([80, true, true]);
  game.tap(down);
  game.stage.step(400);
  expect([scroller.scrollV, ...shown()]).toEqual([100, true, false]);
});

test('a window hears of the mouse until it ends', () => {
  const outs = vi.fn();
  const rollon = vi.fn();
  const view = Object.assign(game.stage.add(new UIBase()), { uiType: 7, rollon, outs });
  view.setSize(100, 100);
  mum.resiger(view);
  for (const x of [50, 60, 300]) game.stage.move({ x, y: 50 });
  expect([rollon.mock.calls.length, outs.mock.calls.length]).toEqual([1, 1]);
  view.dispose();
  game.stage.move({ x: 50, y: 50 });
  expect(rollon).toHaveBeenCalledTimes(1);
});
