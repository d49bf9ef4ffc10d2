/*
 * Drives real Scroller objects on a 400 by 400 TestStage with simulated fingers, wheel and taps,
 * and checks where the content stands afterwards. The stage is new for each test, while the clock
 * is one shared object that has to be cleared in between. Movement depends on that clock: a throw
 * takes its speed from the times between moves, and glides advance only as the stage steps.
 * Expected places are exact for slow drags and only bounded while a tween is under way.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { clock } from '#platform/services/Clock';
import { Group } from '#platform/ui/Group';
import { ColumnLayout } from '#platform/ui/layout/LinearLayout';
import { Rect } from '#platform/ui/Rect';
import { onTap } from '#platform/ui/touch';
import { TestStage } from '../../../tests/harness/stage';
import { ArrayCollection } from './ArrayCollection';
import { ItemRenderer } from './ItemRenderer';
import { List } from './List';
import { Scroller } from './Scroller';

let stage: TestStage;
beforeEach(async () => {
  stage = await TestStage.create(400, 400);
});
afterEach(() => {
  stage.destroy();
  clock.clear();
});

/** A page of coloured squares, larger than what shows of it. */
function page(width: number, height: number): Group {
  // With a fixed size the range is known: 1000 high in a view of 200 gives a maxScrollV of 800.
  const group = new Group();
  group.setSize(width, height);
  return group;
}

function scroller(content: Group, width = 200, height = 200): Scroller {
  const made = new Scroller(content);
  made.setSize(width, height);
  return made;
}

/** A slow drag, without a throw at its end. */
function drag(fromX: number, fromY: number, toX: number, toY: number, hold = 200): void {
  // The first move only lets ScrollDrag take the finger and set its grip, so the content lags by
  // one tenth of the way: 100 pixels scroll 90, and 80 scroll 72.
  stage.press({ x: fromX, y: fromY });
  for (let i = 1; i <= 10; i++) {
    stage.move({ x: fromX + ((toX - fromX) * i) / 10, y: fromY + ((toY - fromY) * i) / 10 });
    stage.step(16);
  }
  // After 200 milliseconds the trail holds nothing younger than 100, so the release compares with
  // the last place, finds speed 0 and throws nothing. With a hold of 0 the content flies on.
  stage.step(hold);
  stage.release({ x: toX, y: toY });
}

it('follows a drag, which swallows the tap, and lets a tap through', () => {
  const content = page(200, 1000);
  const button = content.addChild(new Rect({ fill: 0xff0000 }));
  button.setSize(200, 1000);
  const tapped = vi.fn();
  onTap(button, tapped);
  const view = stage.add(scroller(content));
  drag(100, 150, 100, 50);
  expect([view.scrollV, tapped.mock.calls.length]).toEqual([90, 0]);
  stage.tap({ x: 100, y: 50 });
  expect(tapped).toHaveBeenCalledOnce();
});

it('chooses no row of a list that ends where the swipe does', () => {
  const list = new List<number>(new ColumnLayout({}));
  list.itemRenderer = class extends ItemRenderer<number> {
    protected override dataChanged(): void {
      this.setSize(200, 50);
    }
  };
  list.dataProvider = new ArrayCollection([0, 1, 2]);
  stage.add(scroller(list));
  // The rows need less than 200 pixels, so maxScrollV is 0 and ScrollDrag neither takes the finger
  // nor swallows the tap. The press lies on the last row, the release on the first.
  drag(100, 125, 100, 25);
  expect(list.selectedIndex).toBe(-1);
  stage.tap({ x: 100, y: 75 });
  expect(list.selectedIndex).toBe(1);
});

it('carries on after a throw, and comes back from beyond its end', () => {
  const view = stage.add(scroller(page(200, 1000)));
  const ended = vi.fn();
  view.onScrollEnd(ended);
  // Some 50 pixels in the last 96 milliseconds make about 0.52 per millisecond, which carries the
  // content about 169 further within 975 milliseconds.
  drag(100, 180, 100, 80, 0);
  const released = view.scrollV;
  stage.step(2000);
  expect(view.scrollV).toBeGreaterThan(released + 100);
  expect(ended).toHaveBeenCalledOnce();
  view.scrollTo({ v: 5000 });
  expect(view.scrollV).toBe(800);
  stage.press({ x: 100, y: 180 });
  // The move to 160 takes the finger at 800. At 60 the content is asked for 900, and the 100
  // beyond the end count half: 850.
  for (const y of [160, 140, 60]) stage.move({ x: 100, y });
  expect(view.scrollV).toBe(850);
  stage.release({ x: 100, y: 60 });
  stage.step(500);
  expect(view.scrollV).toBe(800);
  view.bounces = false;
  drag(100, 180, 100, 20, 0);
  expect(view.scrollV).toBe(800);
});

it('gives a drag to the innermost scroller that can move that way', () => {
  const inner = scroller(page(1000, 100), 200, 100);
  inner.direction = 'horizontal';
  const list = scroller(page(200, 300), 200, 100);
  list.y = 100;
  const content = page(200, 1000);
  content.addChild(inner, list);
  const outer = stage.add(scroller(content));
  const places = (): number[] => [inner.scrollH, list.scrollV, outer.scrollV];
  drag(150, 50, 50, 50);
  expect(places()).toEqual([90, 0, 0]);
  drag(100, 190, 100, 110);
  expect(places()).toEqual([90, 72, 0]);
  // At its end the inner list can't move further up, so the same drag now falls to the outer
  // scroller.
  list.scrollTo({ v: 200 });
  drag(100, 190, 100, 110);
  expect(places()).toEqual([90, 200, 72]);
});

it('moves by wheel, by its bar, by code over time, and not by finger when told so', () => {
  const view = stage.add(scroller(page(200, 1000)));
  view.touch = false;
  view.bars = 'always';
  drag(100, 150, 100, 50);
  expect(view.scrollV).toBe(0);
  stage.wheel({ x: 100, y: 100 }, 100);
  stage.step(40);
  // The first turn's glide is still running after 40 milliseconds. The second adds to its target
  // of 100, not to the place reached, hence 200.
  stage.wheel({ x: 100, y: 100 }, 100);
  stage.step(200);
  expect(view.scrollV).toBe(200);
  view.scrollTo({ v: 400 }, 300);
  stage.step(150);
  expect(view.scrollV).toBeGreaterThan(200);
  expect(view.scrollV).toBeLessThan(400);
  stage.step(200);
  // Since `touch` is off, ScrollDrag refuses the press, and only the bar at the right edge can
  // bring the content back to 0.
  drag(196, 110, 196, 30);
  expect(view.scrollV).toBe(0);
});
