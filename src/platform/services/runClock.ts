import type { Clock } from './Clock';

/** Browsers let hidden pages run timers no more often than this. */
const slowInterval = 1000;

/**
 * Drives a clock from the browser: a frame for every picture the screen shows, and a slow beat while the page is hidden,
 * so that heartbeats and countdowns go on. `draw` runs after each shown frame. Returns the way to stop.
 */
export function runClock(clock: Clock, draw: () => void): () => void {
  let last = performance.now();
  let request = 0;
  const pass = (): void => {
    const now = performance.now();
    clock.frame(now - last);
    last = now;
  };
  const frame = (): void => {
    request = requestAnimationFrame(frame);
    pass();
    draw();
  };
  const beat = setInterval(() => {
    if (document.hidden) pass();
  }, slowInterval);
  request = requestAnimationFrame(frame);
  return () => {
    cancelAnimationFrame(request);
    clearInterval(beat);
  };
}
