import type { Container } from 'pixi.js';
import { clock } from '#platform/services/Clock';
import { heroFigure } from '#ui/framework/heroPlace';

const LOOK_EVERY = 200;
const FAINT = 0.45;

/** At the edge of a map the hero stands behind controls: those step back, so that he is seen. */
export function showHeroBehind(controls: readonly Container[], owner: object): void {
  const look = (): void => {
    const figure = heroFigure();
    if (!figure) return;
    for (const control of controls) {
      control.alpha = control.getBounds().rectangle.intersects(figure) ? FAINT : 1;
    }
  };
  clock.every(LOOK_EVERY, look, owner);
}
