import { Graphics } from 'pixi.js';
import { Ease } from '#platform/services/ease';
import { Tween } from '#platform/services/Tween';
import type { Label } from '#platform/ui/Label';
import { defineValues } from '#platform/ui/values';
import type { View } from '#platform/ui/View';
import { Range } from './Range';

export type Direction = 'right' | 'left' | 'down' | 'up';

/**
 * A bar that fills in a direction. Its skin has the full bar as `thumb`, of which a moving rectangle shows a part, and
 * may have a `labelDisplay`.
 */
export class ProgressBar extends Range {
  declare readonly thumb: View | undefined;
  declare readonly labelDisplay: Label | undefined;
  /** Where the bar grows to. */
  declare direction: Direction;
  /** The text on the bar; none for an empty label. */
  declare labelFunction: (value: number, maximum: number) => string;
  readonly #cut = new Graphics();

  constructor(skinName = 'ProgressBarSkin') {
    super(skinName);
    this.addChild(this.#cut);
    this.placeParts();
  }

  /** Moves to a value over some milliseconds; without any it is there at once. */
  moveTo(value: number, time = 500): void {
    if (time === 0) {
      Tween.removeTweens(this);
      this.value = value;
    } else Tween.get<ProgressBar>(this, { replace: true }).to({ value }, time, Ease.quadOut);
  }

  override placeParts(): void {
    const { thumb, labelDisplay, direction, ratio } = this;
    if (labelDisplay) labelDisplay.text = this.labelFunction(Math.round(this.value), this.maximum);
    if (!thumb || !(#cut in this)) return;
    const { x, y, width, height } = thumb;
    const across = direction === 'left' || direction === 'right';
    const [w, h] = across ? [width * ratio, height] : [width, height * ratio];
    const left = direction === 'left' ? x + width - w : x;
    const top = direction === 'up' ? y + height - h : y;
    this.#cut.clear();
    // An empty mask would show everything.
    thumb.visible = w > 0 && h > 0;
    if (thumb.visible) this.#cut.rect(left, top, w, h).fill(0xffffff);
    thumb.mask = this.#cut;
  }
}

defineValues(
  ProgressBar,
  { direction: 'right', labelFunction: (value: number, maximum: number) => `${value}/${maximum}` },
  (bar) => bar.invalidate(),
);
