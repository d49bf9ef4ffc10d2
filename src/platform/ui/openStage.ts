import 'pixi.js/filters';
import { autoDetectRenderer } from 'pixi.js';
import { calculateStageSize, type ScaleMode, type Size } from '#platform/host/screen';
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
  document.body.append(canvas);

  const stage = new Stage(renderer);
  const fit = (): void => {
    const screen = { width: innerWidth, height: innerHeight };
    const size = calculateStageSize(mode, screen, content(screen));
    stage.resize(size, devicePixelRatio);
    canvas.style.width = `${size.displayWidth}px`;
    canvas.style.height = `${size.displayHeight}px`;
  };
  window.addEventListener('resize', fit);
  fit();
  document.addEventListener('visibilitychange', () => {
    stage.active = !document.hidden;
  });
  runClock(clock, () => stage.draw());
  return stage;
}
