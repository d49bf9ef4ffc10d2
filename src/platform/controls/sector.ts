import type { Graphics } from 'pixi.js';

export interface Sector {
  x: number;
  y: number;
  radius: number;
  /** Degrees clockwise from the top. */
  from?: number;
  to: number;
}

/** Adds the path of a piece of pie; fill it after. A whole turn gives the circle, nothing gives nothing. */
export function sectorPath(shape: Graphics, { x, y, radius, from = 0, to }: Sector): Graphics {
  if (to - from >= 360) return shape.circle(x, y, radius);
  if (to <= from) return shape;
  const angle = (degrees: number): number => ((degrees - 90) / 180) * Math.PI;
  return shape.moveTo(x, y).arc(x, y, radius, angle(from), angle(to)).closePath();
}
