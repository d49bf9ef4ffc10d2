import 'pixi.js/filters';
import { autoDetectRenderer } from 'pixi.js';
import { calculateStageSize, pageSize, type ScaleMode, type Size } from '#platform/host/screen';
import { clock } from '#platform/services/Clock';
import { runClock } from '#platform/services/runClock';
import { forgetDrawn } from './forgetDrawn';
import { Stage } from './Stage';
import { ensureChineseFont } from './text/chineseFont';

export interface StageOptions {
  /** The size that has to fit on the screen. */
  content: (screen: Size) => Size;
  mode: ScaleMode;
  background?: number;
}

/** Puts a stage on the page. It follows the window's size and drives the clock from now on. */
export async function openStage({ content, mode, background = 0 }: StageOptions): Promise<Stage> {
  await ensureChineseFont();
  const renderer = await autoDetectRenderer({
    preference: 'webgl',
    background,
    antialias: true,
    autoDensity: false,
    skipExtensionImports: true,
  });
  forgetDrawn(renderer);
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
  const fit = (): void => {
    const screen = pageSize();
    const size = calculateStageSize(mode, screen, content(screen));
    stage.resize(size, devicePixelRatio);
    canvas.style.width = `${size.displayWidth}px`;
    canvas.style.height = `${size.displayHeight}px`;
    showField(canvas, screen.height - innerHeight);
  };
  window.addEventListener('resize', fit);
  fit();
  document.addEventListener('visibilitychange', () => {
    stage.active = !document.hidden;
  });
  runClock(clock, () => stage.draw());
  return stage;
}

/** Over an open keyboard, which covers so much of the canvas, the field that is typed into stays in sight. */
function showField(canvas: HTMLCanvasElement, covered: number): void {
  const { style } = canvas;
  if (covered <= 0) {
    Object.assign(style, { top: '0', bottom: '0' });
    return;
  }
  const field = document.activeElement?.getBoundingClientRect();
  const bottom = (field?.bottom ?? 0) - canvas.getBoundingClientRect().top;
  Object.assign(style, { top: `${Math.min(0, innerHeight - bottom)}px`, bottom: 'auto' });
}
