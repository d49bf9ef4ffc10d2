import type { Clock } from './Clock';

/** Milliseconds that the game waits for a picture. */
const PATIENCE = 100;

/**
 * Drives a clock from the browser: a frame for every picture the screen shows, after which `draw` runs. While pictures are
 * late or the page is hidden time goes on without them, so that nobody fights worse on a slow screen and heartbeats don't
 * stop. Returns the way to end it.
 */
export function runClock(clock: Clock, draw: () => void): () => void {
  let last = performance.now();
  let request = 0;
  let isOver = false;
  const pass = (): void => {
    const now = performance.now();
    const elapsed = now - last;
    last = now;
    clock.frame(elapsed);
  };
  const frame = (): void => {
    // A browser under load may still call a frame that was cancelled.
    if (isOver) return;
    request = requestAnimationFrame(frame);
    clock.pictures += 1;
    pass();
    draw();
  };
  const beat = setInterval(() => {
    if (performance.now() - last >= PATIENCE) pass();
  }, PATIENCE / 2);
  request = requestAnimationFrame(frame);
  return () => {
    isOver = true;
    cancelAnimationFrame(request);
    clearInterval(beat);
  };
}
