import { clock } from '#platform/services/Clock';
import { launchSettings } from '#platform/Vars';
import { miniGame } from './miniGame';

export type ScaleMode =
  | 'exactFit'
  | 'fixedHeight'
  | 'fixedWidth'
  | 'noBorder'
  | 'showAll'
  | 'fixedNarrow'
  | 'fixedWide'
  | 'noScale';

export interface Size {
  width: number;
  height: number;
}

export interface StageSize {
  /** The logical stage, in stage pixels. */
  stageWidth: number;
  stageHeight: number;
  /** How large it is shown, in screen pixels. */
  displayWidth: number;
  displayHeight: number;
}

let page: Size = { width: 0, height: 0 };

/** Whether the player types into a field. */
export const isTyping = (): boolean => /^(INPUT|TEXTAREA)$/.test(document.activeElement?.tagName ?? '');

/** The size of the page. Many phones make it lower for their keyboard: what it shows keeps its size while somebody types. */
export function pageSize(): Size {
  const now = { width: innerWidth, height: innerHeight };
  const isLowered = now.width === page.width && now.height < page.height;
  if (!isTyping() || !isLowered || !matchMedia('(pointer: coarse)').matches) page = now;
  return page;
}

/** Where the part of the page ends that a keyboard leaves in sight. Some phones keep the page's size and lay theirs over it. */
export function sightBottom(): number {
  const { visualViewport: sight } = globalThis;
  // Who zooms into the page sees only a part of it, too.
  if (!sight || Math.abs(sight.scale - 1) > 0.01) return innerHeight;
  return Math.min(innerHeight, Math.round(sight.offsetTop + sight.height));
}

const round = (value: number): number => Math.floor(value + 0.5);
const ratio = (part: number, whole: number): number => {
  const value = part / whole;
  return Number.isFinite(value) ? value : 0;
};
const even = (value: number): number => value + (value % 2);

const MENU_BUTTON_AFTER = 2500;
let isAdapted = false;

/** The mini-game runtime tells its notch and menu button in screen pixels. Once a page they become stage pixels. */
function adaptInsets(scale: number): void {
  const settings = launchSettings() as Record<string, unknown>;
  if (isAdapted || !settings.isWX || scale === 0) return;
  isAdapted = true;
  const notch = Number(settings.adaptationBang);
  if (notch > 0) settings.adaptationBang = round(notch / scale);
  clock.after(MENU_BUTTON_AFTER, () => {
    const button = miniGame()?.menuButton();
    const { screenWidth } = (settings.wxSystemInfo ?? {}) as { screenWidth?: number };
    if (!button || !screenWidth) return;
    settings.adaptationMenuBtn = round((screenWidth - button.left + 20) / scale);
    settings.menuBtnBottom = round(button.bottom / scale);
  });
}

/** No window is higher, and no phone's stage is lower. */
const WINDOW_HEIGHT = 560;
const USUAL_HEIGHT = 720;
/** Pixels of the screen for one of the stage, from which texts of 16 can be read. */
const READABLE = 0.7;

/** The content for a touch screen: on small ones just high enough for the windows, so that texts and keys are large. */
export function touchContent({ height }: Size): Size {
  const fits = Math.min(Math.max(round(height / READABLE), WINDOW_HEIGHT), USUAL_HEIGHT);
  return { width: round((fits * 16) / 9), height: fits };
}

/** The content for a mouse: as large as the screen, or as wide as the settings allow, and shown larger. */
export function mouseContent({ width, height }: Size): Size {
  const widest = Number(launchSettings().gameWidth) || Infinity;
  const scale = Math.max(1, Math.min(width / widest, (height * 16) / 9 / widest));
  return { width: round(width / scale), height: round(height / scale) };
}

/** Fits the content to the screen. The stage's four sizes are whole and even. */
export function calculateStageSize(mode: ScaleMode, screen: Size, content: Size): StageSize {
  const x = ratio(screen.width, content.width);
  const y = ratio(screen.height, content.height);
  const wide = x > y;
  let [stageWidth, stageHeight] = [content.width, content.height];
  let [displayWidth, displayHeight] = [screen.width, screen.height];
  const widerStage = (): void => void (stageWidth = round(ratio(screen.width, y)));
  const tallerStage = (): void => void (stageHeight = round(ratio(screen.height, x)));

  if (mode === 'fixedHeight') widerStage();
  else if (mode === 'fixedWidth') tallerStage();
  else if (mode === 'noBorder' || mode === 'showAll') {
    if (wide === (mode === 'noBorder')) displayHeight = round(stageHeight * x);
    else displayWidth = round(stageWidth * y);
  } else if (mode === 'fixedNarrow') {
    if (wide) widerStage();
    else {
      tallerStage();
      displayHeight = round(stageHeight * x);
    }
  } else if (mode === 'fixedWide') {
    if (wide) {
      widerStage();
      displayWidth = round(stageWidth * y);
    } else tallerStage();
    const { gameWidth, gameHeight } = launchSettings();
    if (Number(gameWidth) > 0) stageWidth = Math.min(stageWidth, Number(gameWidth));
    if (Number(gameHeight) > 0) stageHeight = Math.min(stageHeight, Number(gameHeight));
    adaptInsets(wide ? y : x);
  } else if (mode === 'noScale') {
    [stageWidth, stageHeight] = [screen.width, screen.height];
  }
  return {
    stageWidth: even(round(stageWidth)),
    stageHeight: even(round(stageHeight)),
    displayWidth: even(round(displayWidth)),
    displayHeight: even(round(displayHeight)),
  };
}
