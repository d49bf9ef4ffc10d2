/*
 * Drives a Clock by hand and checks what has run once the time has passed. Most tests call frame
 * with a chosen number of milliseconds, so nothing waits for real time. Those for runClock replace
 * the browser's picture requests, and put them back before they check, so that a failing check
 * leaves nothing behind for the next test.
 */
import { expect, it, vi } from 'vitest';
import { Clock } from './Clock';
import { endOwned } from './owned';
import { runClock } from './runClock';

it('runs timers in the order in which they are due, and repeats without making up for a pause', () => {
  const clock = new Clock();
  const ran: string[] = [];
  clock.after(12, () => ran.push('later'));
  clock.after(4, () => ran.push('soon'));
  const stop = clock.every(100, () => ran.push('tick'));
  clock.frame(16);
  // Goes from 16 to 300 in short frames, which brings the ticks due at 100, 200 and 300.
  clock.advance(284);
  expect(ran).toEqual(['soon', 'later', 'tick', 'tick', 'tick']);
  // The tick due at 400 runs once, at 60,300, and is next due at 60,400, so the 16 ms that follow
  // bring none.
  clock.frame(60_000);
  clock.frame(16);
  expect(ran).toHaveLength(6);
  stop();
  clock.advance(500);
  expect(ran).toHaveLength(6);
});

it('ends timers and frame listeners with their owner, also in the frame in which it goes', () => {
  const clock = new Clock();
  const owner = {};
  const late = vi.fn();
  clock.after(1, () => endOwned(owner));
  clock.after(2, late, owner);
  clock.every(2, late, owner);
  clock.onFrame(late, owner);
  // All three timers are due in this one frame. The first ends the owner, so the others must be
  // looked up again before they run.
  clock.frame(16);
  expect(late).not.toHaveBeenCalled();
});

it('goes on when a timer fails', () => {
  const clock = new Clock();
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const next = vi.fn();
  clock.after(1, () => {
    throw new Error('broken');
  });
  clock.after(2, next);
  clock.frame(16);
  expect(next).toHaveBeenCalledOnce();
  expect(error).toHaveBeenCalledOnce();
});

it('goes on in short steps while pictures are late', () => {
  vi.useFakeTimers();
  vi.stubGlobal('requestAnimationFrame', (draw: () => void) => setTimeout(draw, 2000));
  vi.stubGlobal('cancelAnimationFrame', clearTimeout);
  const clock = new Clock();
  const steps: number[] = [];
  clock.onFrame((elapsed) => steps.push(elapsed));
  const draw = vi.fn();
  const stop = runClock(clock, draw);
  vi.advanceTimersByTime(10_000);
  stop();
  // Time that passes after the stop must add neither pictures nor milliseconds.
  vi.advanceTimersByTime(10_000);
  vi.useRealTimers();
  vi.unstubAllGlobals();
  expect(draw).toHaveBeenCalledTimes(5);
  expect([clock.pictures, clock.now]).toEqual([5, 10_000]);
  expect(Math.max(...steps)).toBeLessThanOrEqual(100);
});

it('ends also where the browser calls a cancelled frame once more', () => {
  let called = (): void => {};
  const request = vi.fn((frame: () => void) => {
    called = frame;
    return 1;
  });
  vi.stubGlobal('requestAnimationFrame', request);
  vi.stubGlobal('cancelAnimationFrame', () => {});
  runClock(new Clock(), () => {})();
  // Cancelling does nothing here, so the stopped loop itself must refuse to ask for another frame.
  called();
  vi.unstubAllGlobals();
  expect(request).toHaveBeenCalledOnce();
});
