/*
 * Exercises scroll arrows and hover callbacks in a started game. The tests put plain boxes and
 * views on its stage and move or tap a simulated pointer. The arrow test steps the stage before it
 * reads any state, because a scroll takes time to finish.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { Scroller } from '#platform/controls/Scroller';
import { Rect } from '#platform/ui/Rect';
import { mum } from '#registry';
import { UIBase } from '../UIBase';
import { ScrollerButton } from './ScrollerButton';

let game: Game;
beforeEach(async () => {
  game = await startGame();
  // Vitest runs a function returned from `beforeEach` as that test's teardown, so each test gets a
  // game of its own.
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

test('arrows show only while there is more on their side', () => {
  // Content of 300 in a view of 200 leaves 100 to scroll: the first tap reaches 80, the second
  // stops at 100, not 160.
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
  // 50 and 60 lie inside the view, which is 100 wide, so the second move must not call `rollon`
  // again; 300 lies outside.
  for (const x of [50, 60, 300]) game.stage.move({ x, y: 50 });
  expect([rollon.mock.calls.length, outs.mock.calls.length]).toEqual([1, 1]);
  view.dispose();
  game.stage.move({ x: 50, y: 50 });
  expect(rollon).toHaveBeenCalledTimes(1);
});
