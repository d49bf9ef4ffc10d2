/*
 * Moves plain objects with Tween and compares their numbers after frames of chosen length. Tweens
 * listen to the one shared clock, so a single call of its frame method moves every tween that
 * still runs, and the clock is cleared after each test. Its time is not set back: a tween counts
 * from the moment it was made.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { clock } from './Clock';
import { Ease } from './ease';
import { endOwned } from './owned';
import { Tween } from './Tween';

afterEach(() => clock.clear());

it('goes through its steps and hands the time left over to the next', () => {
  const view = { x: 0, alpha: 1, visible: true };
  const done = vi.fn();
  Tween.get(view).wait(100).to({ x: 100 }, 100).set({ visible: false }).to({ alpha: 0 }, 100).call(done);
  // The wait uses up 100 ms and leaves 50 for the way to 100, so x is 50. The next frame likewise
  // splits into 50 ms for x and 50 for alpha.
  clock.frame(150);
  expect(view).toEqual({ x: 50, alpha: 1, visible: true });
  clock.frame(100);
  expect(view).toEqual({ x: 100, alpha: 0.5, visible: false });
  clock.frame(50);
  expect(view.alpha).toBe(0);
  expect(done).toHaveBeenCalledOnce();
  expect(Tween.isMoving(view)).toBe(false);
});

it('starts every pass of a loop where the first one started, or turns back', () => {
  const wheel = { rotation: 10 };
  Tween.get(wheel, { loop: true }).to({ rotation: 370 }, 360);
  // Three whole passes and 90 ms of the fourth: 10 + 90 = 100.
  clock.frame(360 * 3 + 90);
  expect(wheel.rotation).toBe(100);
  const lamp = { alpha: 0 };
  Tween.get(lamp, { loop: 2, yoyo: true }).to({ alpha: 1 }, 100, Ease.quadIn).wait(100);
  // The second pass runs backwards and so begins with the wait, which keeps the lamp at 1 until
  // 300 ms.
  clock.frame(250);
  expect(lamp.alpha).toBe(1);
  clock.frame(100);
  // At 350 ms half of the way back is done, and quadIn of 0.5 is 0.25.
  expect(lamp.alpha).toBeCloseTo(0.25);
  clock.frame(100);
  expect([lamp.alpha, Tween.isMoving(lamp)]).toEqual([0, false]);
});

it('stops by target, with its owner, inside its own call, and while paused', () => {
  const [a, b, c, owner] = [{ x: 0 }, { x: 0 }, { x: 0 }, {}];
  Tween.get(a).to({ x: 10 }, 100);
  Tween.get(a, { replace: true }).to({ x: -10 }, 100);
  Tween.get(b, { owner }).to({ x: 10 }, 100);
  Tween.get(c, { loop: true })
    .to({ x: 10 }, 10)
    .call(() => Tween.removeTweens(c))
    .to({ x: 0 }, 10);
  Tween.pauseTweens(a);
  // Time spent paused is lost, not saved up: a moves only in the second 50 ms, to -5. The call on
  // c stops its tween at 10, though 40 ms are left.
  clock.frame(50);
  endOwned(owner);
  Tween.pauseTweens(a, false);
  clock.frame(50);
  expect([a.x, b.x, c.x]).toEqual([-5, 5, 10]);
});

it('survives a loop that takes no time', () => {
  const calls = vi.fn();
  Tween.get({}, { loop: true }).call(calls);
  clock.frame(16);
  clock.frame(16);
  // A pass that leaves the time unchanged ends the work of its frame; without that, the endless
  // loop would never return.
  expect(calls.mock.calls.length).toBeLessThan(10);
});

it('starts every easing at 0 and ends it at 1', () => {
  for (const [name, ease] of Object.entries(Ease)) {
    // The name stands in the comparison so that a failure tells which easing it was. Rounding in
    // the curves allows only closeness.
    expect([name, ease(0), ease(1)]).toEqual([name, expect.closeTo(0, 5), expect.closeTo(1, 5)]);
  }
  expect(Ease.backOut(0.7)).toBeGreaterThan(1);
  expect(Ease.bounceOut(0.3636)).toBeCloseTo(1, 2);
});
