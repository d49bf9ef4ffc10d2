import type { Container } from 'pixi.js';
import { Rectangle } from 'pixi.js';
import { clock } from '#platform/services/Clock';
import { emIns } from '#registry';

const LOOK_EVERY = 200;
const FAINT = 0.45;
/** From the middle of the hero's feet to the corners of his figure. */
const CORNERS = [
  { x: -26, y: -90 },
  { x: 26, y: 0 },
] as const;

/** At the edge of a map the hero stands behind controls: those step back, so that he is seen. */
export function showHeroBehind(controls: readonly Container[], owner: object): void {
  const look = (): void => {
    const hero = emIns.firstPlayer;
    if (!hero) return;
    const [start, end] = CORNERS.map((corner) => hero.view.toGlobal(corner)) as [Point, Point];
    const figure = new Rectangle(start.x, start.y, end.x - start.x, end.y - start.y);
    for (const control of controls) {
      control.alpha = control.getBounds().rectangle.intersects(figure) ? FAINT : 1;
    }
  };
  clock.every(LOOK_EVERY, look, owner);
}

type Point = { x: number; y: number };
