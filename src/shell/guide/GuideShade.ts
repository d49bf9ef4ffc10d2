import { Graphics, type Rectangle } from 'pixi.js';
import { Tween } from '#platform/services/Tween';

const FAR = 4000;

/** Darkens all but one place, for a moment: taps go through it. */
export class GuideShade extends Graphics {
  constructor({ x, y, width, height }: Rectangle) {
    super();
    this.eventMode = 'none';
    this.rect(-FAR, -FAR, 2 * FAR, FAR + y);
    this.rect(-FAR, y + height, 2 * FAR, FAR);
    this.rect(-FAR, y, FAR + x, height);
    this.rect(x + width, y, FAR, height);
    this.fill({ color: 0, alpha: 0.5 });
    this.alpha = 0;
    Tween.get<GuideShade>(this)
      .to({ alpha: 1 }, 250)
      .wait(1500)
      .to({ alpha: 0 }, 600)
      .call(() => this.destroy());
  }
}
