import { Graphics } from 'pixi.js';
import { Tween } from '#platform/services/Tween';

const FAR = 4000;

/** Darkens all but one place, whose upper left corner is its own, for a moment. Taps go through it. */
export class GuideShade extends Graphics {
  constructor(width: number, height: number) {
    super();
    this.eventMode = 'none';
    this.rect(-FAR, -FAR, 2 * FAR, FAR);
    this.rect(-FAR, height, 2 * FAR, FAR);
    this.rect(-FAR, 0, FAR, height);
    this.rect(width, 0, FAR, height);
    this.fill({ color: 0, alpha: 0.5 });
    this.alpha = 0;
    Tween.get<GuideShade>(this)
      .to({ alpha: 1 }, 250)
      .wait(1500)
      .to({ alpha: 0 }, 600)
      .call(() => this.destroy());
  }
}
