import {
  calculateStageSize,
  isTyping,
  pageSize,
  type ScaleMode,
  sightBottom,
  type Size,
} from '#platform/host/screen';
import { clock } from '#platform/services/Clock';
import { runClock } from '#platform/services/runClock';
import { openRenderer } from './openRenderer';
import { Stage } from './Stage';
import { ensureChineseFont } from './text/chineseFont';

/** What a field shows below its text. */
const BELOW_FIELD = 10;

export interface StageOptions {
  /** The size that has to fit on the screen. */
  content: (screen: Size) => Size;
  mode: ScaleMode;
}

/** Puts a stage on the page. It follows the window's size and drives the clock from now on. */
export async function openStage({ content, mode }: StageOptions): Promise<Stage> {
  await ensureChineseFont();
  const renderer = await openRenderer();
  const { canvas } = renderer;
  canvas.style.cssText = 'position:fixed;inset:0;margin:auto;touch-action:none;user-select:none';
  canvas.addEventListener('contextmenu', (event) => event.preventDefault());
  // Calls and gestures of the system take a finger away: it is released then, beside everything.
  window.addEventListener('pointercancel', ({ pointerId, pointerType, clientX, clientY }) => {
    const release = { pointerId, pointerType, clientX, clientY };
    window.dispatchEvent(new PointerEvent('pointerup', release));
  });
  document.body.append(canvas);

  const stage = new Stage(renderer);
  let top = 0;
  /** Lifts the canvas as far as the field needs it. */
  const place = (): void => {
    const sight = sightBottom();
    const covered = pageSize().height - sight;
    const lift = Math.min(covered, Math.max(0, fieldBottom() - top + BELOW_FIELD - sight));
    Object.assign(canvas.style, { top: `${-lift}px`, bottom: covered > 0 ? 'auto' : '0' });
    // The field follows the canvas at the next frame.
    ({ top } = canvas.getBoundingClientRect());
  };
  const fit = (): void => {
    const screen = pageSize();
    const size = calculateStageSize(mode, screen, content(screen));
    stage.resize(size, devicePixelRatio);
    canvas.style.width = `${size.displayWidth}px`;
    canvas.style.height = `${size.displayHeight}px`;
    place();
  };
  window.addEventListener('resize', fit);
  for (const change of ['resize', 'scroll']) window.visualViewport?.addEventListener(change, place);
  // The keyboard stays open on the way to another field.
  document.addEventListener('focusin', () => requestAnimationFrame(place));
  fit();
  document.addEventListener('visibilitychange', () => {
    stage.active = !document.hidden;
  });
  runClock(clock, () => stage.draw());
  return stage;
}

/** The lower end of the field that is typed into: over an open keyboard it stays in sight. */
const fieldBottom = (): number => (isTyping() && document.activeElement?.getBoundingClientRect().bottom) || 0;
