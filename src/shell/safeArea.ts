import { clock } from '#platform/services/Clock';
import { launchSettings } from '#platform/Vars';

/** How far the screen's borders can't be used (notches, rounded corners), in stage pixels. */
export interface Insets {
  left: number;
  right: number;
  top: number;
  bottom: number;
}

interface StageSize {
  width: number;
  height: number;
}

const noInsets: Insets = { left: 0, right: 0, top: 0, bottom: 0 };

/** The Android shell's answer: four shares of the stage, joined by commas. */
type ShellAnswer = () => string | null | undefined;

/** Asks the Android shell, at most once a second however often the insets are read. */
export class NativeRect {
  readonly support = true;
  private asked = -Infinity;
  private insets = noInsets;

  constructor(private readonly ask: ShellAnswer) {}

  read(stage: StageSize): Insets {
    if (clock.now - this.asked <= 1000) return this.insets;
    this.asked = clock.now;
    const [left = 0, right = 0, top = 0, bottom = 0] = (this.ask() || '')
      .split(',')
      .map((share) => Number(share) || 0);
    this.insets = {
      left: left * stage.width,
      right: right * stage.width,
      top: top * stage.height,
      bottom: bottom * stage.height,
    };
    return this.insets;
  }
}

/** Reads the insets that the browser gives to style sheets. */
class WebRect {
  private probe?: HTMLElement;

  get support(): boolean {
    return typeof CSS !== 'undefined' && CSS.supports('padding-left: env(safe-area-inset-left)');
  }

  read(stage: StageSize): Insets {
    if (!this.support) return noInsets;
    if (!this.probe) {
      this.probe = document.createElement('div');
      this.probe.style.cssText =
        'position:fixed;visibility:hidden;pointer-events:none;padding:env(safe-area-inset-top) env(safe-area-inset-right) env(safe-area-inset-bottom) env(safe-area-inset-left)';
      document.body.append(this.probe);
    }
    const style = getComputedStyle(this.probe);
    const across = (value: string): number =>
      Math.floor((Number.parseFloat(value) * stage.width) / window.innerWidth) || 0;
    const down = (value: string): number =>
      Math.floor((Number.parseFloat(value) * stage.height) / window.innerHeight) || 0;
    return {
      left: across(style.paddingLeft),
      right: across(style.paddingRight),
      top: down(style.paddingTop),
      bottom: down(style.paddingBottom),
    };
  }
}

const { getSafeArea } = globalThis as { getSafeArea?: ShellAnswer };
export const Rect = getSafeArea ? new NativeRect(getSafeArea) : new WebRect();

/** The insets now. A launch setting may fix them: top, bottom, left and right, joined by ":". */
export function currentInsets(stage: StageSize): Insets {
  const fixed = launchSettings().safeTop;
  if (!fixed) return Rect.read(stage);
  const [top = 0, bottom = 0, left = 0, right = 0] = String(fixed)
    .split(':')
    .map((value) => Number(value) || 0);
  return { left, right, top, bottom };
}
