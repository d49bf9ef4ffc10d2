/** Finds what the light reaches. */
import type { Placed } from './place';
import { type View, LIGHT } from './scene';
import { cross, unit } from './vec';

/**
 * At right angles to the light and level, so its y is 0 and the sums below leave that term out.
 * The light must not point straight up or down, or this would have no length.
 */
const SUN_X = unit([LIGHT[2], 0, -LIGHT[0]]);
const SUN_Y = cross(LIGHT, SUN_X);

/** What the light sees: the nearest surface along each of its rays. */
export class Sun {
  private readonly side: number;
  private readonly scale: number;
  private readonly near: Float32Array;

  constructor(view: View) {
    // A square larger than the view, because a model seen from the light can spread differently
    // than in the picture. One cell is as large as one pixel of the view.
    this.side = Math.ceil(Math.max(view.width, view.height) * 1.5);
    this.scale = view.scale;
    this.near = new Float32Array(this.side * this.side).fill(-1e9);
  }

  /**
   * Cast every mesh that should throw a shadow before asking `reach`, which reads only what is
   * stored so far.
   */
  cast({ mesh, places }: Placed): void {
    const { near, side, scale } = this;
    const count = places.length / 3;
    const seen = new Float32Array(count * 3);
    for (let i = 0; i < count * 3; i += 3) {
      const x = places[i]!;
      const y = places[i + 1]!;
      const z = places[i + 2]!;
      seen[i] = side / 2 + (x * SUN_X[0] + z * SUN_X[2]) * scale;
      seen[i + 1] = side * 0.35 + (x * SUN_Y[0] + y * SUN_Y[1] + z * SUN_Y[2]) * scale;
      seen[i + 2] = x * LIGHT[0] + y * LIGHT[1] + z * LIGHT[2];
      const at = Math.round(seen[i]!) + Math.round(seen[i + 1]!) * side;
      if (seen[i + 2]! > near[at]!) near[at] = seen[i + 2]!;
    }
    const { corners } = mesh;
    for (let f = 0; f < corners.length; f += 3) {
      const a = corners[f]! * 3;
      const b = corners[f + 1]! * 3;
      const c = corners[f + 2]! * 3;
      const ax = seen[a]!;
      const ay = seen[a + 1]!;
      const bx = seen[b]! - ax;
      const by = seen[b + 1]! - ay;
      const cx = seen[c]! - ax;
      const cy = seen[c + 1]! - ay;
      const far = Math.max(Math.abs(bx), Math.abs(by), Math.abs(cx), Math.abs(cy));
      // The corners of smaller triangles leave no gaps.
      if (far < 1.3) continue;
      // Steps of about 0.7 cells leave no holes: a longest side of 10 gives n = 14 and 120
      // samples. The cap bounds the work for a huge triangle.
      const n = Math.min(200, Math.ceil(far * 1.4));
      const ad = seen[a + 2]!;
      const bd = seen[b + 2]! - ad;
      const cd = seen[c + 2]! - ad;
      for (let i = 0; i <= n; i++)
        for (let k = 0; k <= n - i; k++) {
          const u = i / n;
          const v = k / n;
          const x = Math.round(ax + bx * u + cx * v);
          const y = Math.round(ay + by * u + cy * v);
          // Without this check, an x of -1 would land in the last cell of the row above.
          if (x < 0 || y < 0 || x >= side || y >= side) continue;
          const d = ad + bd * u + cd * v;
          const at = x + y * side;
          if (d > near[at]!) near[at] = d;
        }
    }
  }

  /** How much of the light reaches a place: 0 to 1. */
  reach(x: number, y: number, z: number): number {
    // Must project exactly as `cast` does, or shadows would shift away from what throws them.
    const { near, side, scale } = this;
    const sx = side / 2 + (x * SUN_X[0] + z * SUN_X[2]) * scale;
    const sy = side * 0.35 + (x * SUN_Y[0] + y * SUN_Y[1] + z * SUN_Y[2]) * scale;
    // Moves the place 3.2 units towards the light, so that a surface does not shade itself through
    // the rounding to cells.
    const d = x * LIGHT[0] + y * LIGHT[1] + z * LIGHT[2] + 3.2;
    let lit = 0;
    for (let i = 0; i < 4; i++) {
      const at = Math.round(sx + SPREAD_X[i]!) + Math.round(sy + SPREAD_Y[i]!) * side;
      // Written as a negation so that a cell outside the map, which reads as undefined, counts as
      // lit. Empty cells are lit too.
      if (!(near[at]! > d)) lit += 0.25;
    }
    return lit;
  }
}

/**
 * Four samples in a slightly turned square around the cell soften the shadow's border into steps
 * of a quarter.
 */
const SPREAD_X = [-0.7, 0.2, 0.7, -0.2];
const SPREAD_Y = [-0.2, -0.7, 0.2, 0.7];
