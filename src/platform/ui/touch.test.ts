/*
 * Plays presses, moves and releases on a simulated stage and checks which handlers hear them, how
 * often and in what order. The tests share one stage and the global clock, both renewed before
 * each test. A test places boxes, attaches handlers that count or record calls, then acts as the
 * player and compares the record. Where a rule depends on time, the test moves the clock on
 * itself, through the stage or directly, so no real waiting is involved.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { TestStage } from '../../../tests/harness/stage';
import { clock } from '#platform/services/Clock';
import { ItemRenderer } from '../controls/ItemRenderer';
import { List } from '../controls/List';
import { DoubleTap } from './DoubleTap';
import { Group } from './Group';
import { Rect } from './Rect';
import {
  comesUnasked,
  comesUp,
  goesAway,
  onDrag,
  onLongPress,
  onStep,
  onTap,
  onTouch,
  swallowTap,
  Touch,
  unfolds,
} from './touch';

let stage: TestStage;
// The clock is one object for the whole module, so it is emptied before a new stage is made.
// Vitest runs the returned function as cleanup after each test.
beforeEach(async () => {
  clock.clear();
  stage = await TestStage.create(300, 200);
  return () => stage.destroy();
});

/**
 * Covers 50 pixels from `x` at the top edge: box(100) reaches from 100 to 150. Of two boxes at the
 * same `x`, the later one lies on top, which the tests on windows rely on.
 */
const box = (x: number): Rect => {
  const rect = stage.add(new Rect({ fill: 0xffffff }));
  rect.setSize(50, 50);
  rect.x = x;
  return rect;
};

it('folds a menu at a press beside it, which still does what it does there', () => {
  const [opener, menu, other] = [box(0), box(60), box(120)];
  menu.visible = false;
  unfolds(opener, menu);
  const pressed = vi.fn();
  onTap(other, pressed);
  stage.tap(opener);
  // A tap on the menu itself must not fold it; only the one on `other` does, and that still counts
  // as a press there.
  stage.tap(menu);
  expect(menu.visible).toBe(true);
  stage.tap(other);
  expect([menu.visible, pressed.mock.calls.length]).toEqual([false, 1]);
  stage.tap(opener);
  stage.tap(opener);
  expect(menu.visible).toBe(false);
});

it('follows one finger anywhere while another one taps', () => {
  const stick = box(0);
  const skill = box(100);
  const moves: number[] = [];
  const cast = vi.fn();
  const ended = vi.fn();
  onDrag(stick, { move: ({ global }, start) => void moves.push(global.x - start.x), end: ended });
  onTap(skill, cast);
  const left = { pointerId: 1, pointerType: 'touch' } as const;
  const right = { pointerId: 2, pointerType: 'touch' } as const;
  stage.press({ x: 10, y: 10 }, left);
  stage.press(skill, right);
  // The drag began at x 10, so this reports 250 - 10 = 240. The other finger's release on the
  // skill must not end it.
  stage.move({ x: 250, y: 10 }, left);
  stage.release(skill, right);
  expect([moves, cast.mock.calls.length, ended.mock.calls.length]).toEqual([[240], 1, 0]);
  // Far below the 50 pixel stick, yet the drag ends here; the move after it adds nothing.
  stage.release({ x: 250, y: 190 }, left);
  stage.move({ x: 20, y: 10 }, left);
  expect([moves, ended.mock.calls.length]).toEqual([[240], 1]);
});

it('follows the next finger after one that was lifted while the view was away', () => {
  const stick = box(0);
  const { parent } = stick;
  const started = vi.fn();
  onDrag(stick, { start: started });
  const finger = (pointerId: number) => ({ pointerId, pointerType: 'touch' }) as const;
  stage.press(stick, finger(1));
  stick.removeFromParent();
  // The stick is off the stage and can't hear this release. Finger 2 must still start a drag
  // afterwards, while finger 3 comes when 2 is already down: three presses, two starts.
  stage.release({ x: 250, y: 190 }, finger(1));
  parent!.addChild(stick);
  for (const id of [2, 3]) stage.press(stick, finger(id));
  expect(started).toHaveBeenCalledTimes(2);
});

it('gives a finger what it has just missed, but a mouse only what it hits', () => {
  const ground = vi.fn();
  const near = vi.fn();
  const other = vi.fn();
  const world = stage.add(new Rect({ fill: 0x000000 }));
  world.setSize(300, 200);
  onTap(world, ground);
  onTap(box(100), near);
  onTap(box(160), other);
  const taps = (): number[] => [ground, near, other].map(({ mock }) => mock.calls.length);
  const finger = { pointerType: 'touch' } as const;
  // The boxes span 100 to 150 and 160 to 210. At 90 the finger is 10 short of `near`; at 152 it is
  // 2 past `near` but 8 before `other`, so the closer one gets it; 161 is a plain hit.
  stage.tap({ x: 90, y: 20 }, finger);
  stage.tap({ x: 152, y: 20 }, finger);
  stage.tap({ x: 161, y: 20 }, finger);
  expect(taps()).toEqual([0, 2, 1]);
  // Three taps for the ground: a mouse 10 pixels off, a finger 40 pixels off, and a finger
  // diagonally off a corner.
  stage.tap({ x: 90, y: 20 });
  stage.tap({ x: 60, y: 20 }, finger);
  // Most buttons are round: their corners are out of reach.
  stage.tap({ x: 90, y: 50 }, finger);
  expect(taps()).toEqual([3, 2, 1]);
});

it('gives a finger the button of a row that it has just missed, unless the row itself can be chosen', () => {
  const pressed = vi.fn();
  class Row extends ItemRenderer {
    constructor() {
      super();
      this.setSize(200, 50);
      const button = this.addChild(new Rect({ fill: 0xffffff }));
      button.setSize(40, 20);
      onTap(button, pressed);
    }
  }
  const list = stage.add(new List());
  list.itemRenderer = Row;
  list.show([1]);
  stage.settle();
  const miss = (): number => {
    // The button is 20 high, so this lands 8 pixels below it but still inside the row. The count
    // adds up over both calls: [1, 1] means the second miss pressed nothing.
    stage.tap({ x: 20, y: 28 }, { pointerType: 'touch' });
    return pressed.mock.calls.length;
  };
  const shown = miss();
  list.onItemTap(() => {});
  expect([shown, miss()]).toEqual([1, 1]);
});

it('makes no tap of a drag that took the touch, nor of the right button', () => {
  const cell = box(0);
  const tapped = vi.fn();
  const rightTapped = vi.fn();
  onTap(cell, tapped);
  onTouch(cell, Touch.RightTap, rightTapped);
  const stop = onDrag(cell, { move: swallowTap });
  // Starts and ends inside the cell, so it would count as a tap if the drag didn't swallow it. The
  // same drag after `stop()` shows that.
  stage.drag({ x: 10, y: 10 }, { x: 30, y: 10 });
  stage.tap(cell, { button: 2 });
  expect([tapped.mock.calls.length, rightTapped.mock.calls.length]).toEqual([0, 1]);
  stop();
  stage.drag({ x: 10, y: 10 }, { x: 30, y: 10 });
  expect(tapped).toHaveBeenCalledOnce();
});

it('lets touches through a group where nothing is drawn', () => {
  const below = vi.fn();
  const above = vi.fn();
  onTap(box(0), below);
  const group = stage.add(new Group());
  group.setSize(300, 200);
  onTap(group, above);
  stage.tap({ x: 10, y: 10 });
  // Clipping is switched on as well, to show that a clipped area without drawings still lets
  // touches through.
  group.touchThrough = group.clip = true;
  stage.settle();
  stage.tap({ x: 10, y: 10 });
  group.addChild(new Rect({ fill: 0 })).setSize(20, 20);
  stage.tap({ x: 10, y: 10 });
  expect([below.mock.calls.length, above.mock.calls.length]).toEqual([1, 2]);
});

it('lets touches through what merely shows something', () => {
  const window = stage.add(new Group());
  window.setSize(300, 200);
  const button = window.addChild(new Rect({ fill: 0xffffff }));
  button.setSize(50, 50);
  const [onWindow, onButton] = [vi.fn(), vi.fn()];
  onTap(window, onWindow);
  onTap(button, onButton);
  // This one has no handler and covers the button's corner. The tap at 10, 10 reaches the button
  // beneath and also the window around it, hence two for the window.
  window.addChild(new Rect({ fill: 0xff0000 })).setSize(20, 20);
  stage.tap({ x: 10, y: 10 });
  stage.tap({ x: 100, y: 10 });
  expect([onButton.mock.calls.length, onWindow.mock.calls.length]).toEqual([1, 2]);
});

it('tells a finger that rests from taps and from one that moves on', () => {
  const cell = box(0);
  const heard: string[] = [];
  onTap(cell, () => heard.push('tap'));
  onLongPress(cell, ({ x }) => void heard.push(`held at ${x}`));
  const press = (ms: number, to: number): void => {
    stage.press({ x: 10, y: 10 });
    stage.move({ x: to, y: 10 });
    stage.step(ms);
    stage.release({ x: to, y: 10 });
  };
  press(900, 10);
  // Two pixels of movement still count as resting, and the place told is that of the press, 10,
  // not 12. No tap follows a hold. Ten pixels, in the next call, cancel the hold but leave the
  // tap.
  press(1100, 12);
  press(1100, 20);
  expect(heard).toEqual(['tap', 'held at 10', 'tap']);
});

it('a button that is held down steps on, later in longer steps, until it is let go or rests', () => {
  const button = Object.assign(box(0), { enabled: true });
  let count = 0;
  onStep(button, (size) => (count += size));
  const hold = (ms: number): void => {
    stage.press({ x: 10, y: 10 });
    for (let passed = 0; passed < ms; passed += 20) stage.step(20);
    stage.release({ x: 10, y: 10 });
    // Time goes on after the release, so steps that failed to stop would show up in the count.
    stage.step(1000);
  };
  hold(100);
  expect(count).toBe(1);
  hold(1000);
  // Includes the 1 from the short hold, so this second brought 8 to 12 steps. At that pace 2800 ms
  // would give about 34; more than 150 proves that the steps grow.
  expect([count > 8, count < 14]).toEqual([true, true]);
  count = 0;
  hold(2800);
  expect(count).toBeGreaterThan(150);
  // This handler disables the button and adds nothing, so the count can rise only through the
  // earlier one, and by one step at most before the button rests.
  onStep(button, () => (button.enabled = false));
  count = 0;
  hold(1000);
  expect(count).toBeLessThanOrEqual(1);
});

it('keeps the second half of a double tap from what the first has brought up', () => {
  const [opener, window] = [box(0), box(0)];
  window.visible = false;
  const pressed = vi.fn();
  onTap(window, pressed);
  onTap(opener, () => {
    window.visible = true;
    comesUp(window);
  });
  stage.tap(opener);
  // Comes with no time in between, like the second half of a double tap. After 400 ms the window
  // takes both taps, even though they follow each other just as closely.
  stage.tap(window);
  expect(pressed).not.toHaveBeenCalled();
  stage.step(400);
  stage.tap(window);
  stage.tap(window);
  expect(pressed).toHaveBeenCalledTimes(2);
});

it('keeps it from what lies below a window that the first has closed', () => {
  const [below, window] = [box(0), box(0)];
  const pressed = vi.fn();
  // Listens to the press as well as the tap, since a guard against taps alone would still let the
  // press through.
  for (const type of [Touch.Down, Touch.Tap] as const) onTouch(below, type, () => pressed(type));
  onTap(window, () => {
    window.visible = false;
    goesAway(window);
  });
  stage.tap(window);
  stage.tap(below);
  expect(pressed).not.toHaveBeenCalled();
  stage.step(400);
  stage.tap(below);
  expect(pressed.mock.calls).toEqual([[Touch.Down], [Touch.Tap]]);
});

it('lets what the player touches through what comes up unasked, until he can have read it', () => {
  const [below, window] = [box(0), box(0)];
  const pressed: string[] = [];
  onTap(below, () => pressed.push('below'));
  onTap(window, () => pressed.push('window'));
  // A second call while the first still holds must not keep the window out of reach for good:
  // after 700 ms it takes the tap.
  for (const _time of ['once', 'again']) comesUnasked(window);
  stage.tap(window);
  stage.step(700);
  stage.tap(window);
  expect(pressed).toEqual(['below', 'window']);
});

it('tells double taps on one thing from single ones', () => {
  const heard: string[] = [];
  const taps = new DoubleTap<string>(
    (thing) => heard.push(thing),
    (thing) => heard.push(`${thing} twice`),
  );
  taps.tap('sword');
  // 300 ms apart still makes a double tap, and the single one is then not told. Ring and helmet
  // follow at once but differ, so each is told as single.
  clock.advance(300);
  taps.tap('sword');
  taps.tap('ring');
  taps.tap('helmet');
  clock.advance(500);
  expect(heard).toEqual(['sword twice', 'ring', 'helmet']);
});
