/** Looks at a scene from a place: which surface is seen at each point, and where places show. */
import { LOOK } from '../solid/Mesh';
import { cross, dot, mul, sub, unit, type Vec } from '../solid/vec';
import { clouds } from '../paint/noise';
import type { World } from './world';

export interface Camera {
  from: Vec;
  to: Vec;
  /** Degrees from the lower to the upper edge. */
  angle: number;
}

/**
 * A triangle with a corner nearer than this, or behind the viewer, is left out whole, because
 * dividing by such distances would throw its corners far off or mirror them.
 */
const NEAR = 8;

/**
 * Turns places into points of the picture and back. `right`, `up` and `ahead` have length 1 and
 * stand at right angles, so `from` plus `way(x, y)` times a distance ahead is a place that `see`
 * puts in the middle of pixel x, y.
 */
export class Eye {
  readonly right: Vec;
  readonly up: Vec;
  readonly ahead: Vec;
  readonly from: Vec;
  /** Pixels for a slope of 1. */
  private readonly zoom: number;

  constructor(
    camera: Camera,
    readonly width: number,
    readonly height: number,
  ) {
    this.from = camera.from;
    this.ahead = unit(sub(camera.to, camera.from));
    // The camera must not look straight up or down, as the cross product would then be 0 and have
    // no direction.
    this.right = unit(cross(this.ahead, [0, 1, 0]));
    this.up = cross(this.right, this.ahead);
    // Half the angle in radians spans half the height: at 90 degrees and 762 rows, the tangent is
    // 1 and the zoom 381.
    this.zoom = height / 2 / Math.tan((camera.angle * Math.PI) / 360);
  }

  /** Where a place shows, and how far ahead it is. */
  see(place: Vec): [x: number, y: number, far: number] {
    const p = sub(place, this.from);
    const far = dot(p, this.ahead);
    const k = this.zoom / far;
    // Rows count downwards while `up` points upwards, hence the minus.
    return [this.width / 2 + dot(p, this.right) * k, this.height / 2 - dot(p, this.up) * k, far];
  }

  /** The way that leads one length ahead through a point of the picture. */
  way(x: number, y: number): Vec {
    const a = (x + 0.5 - this.width / 2) / this.zoom;
    const b = (this.height / 2 - y - 0.5) / this.zoom;
    // Its part along `ahead` is 1, not its whole length. Multiplying by `far` therefore gives the
    // place, but a true distance needs the length, too.
    return [0, 1, 2].map((i) => this.ahead[i]! + this.right[i]! * a + this.up[i]! * b) as unknown as Vec;
  }

  /** How large a length looks at a distance. */
  size(length: number, far: number): number {
    return (length * this.zoom) / far;
  }
}

/** What is seen at each point: distance ahead, direction of the surface, and its looks. */
export class Seen {
  /**
   * 0 where nothing is seen; the other two lists are then 0 as well.
   */
  readonly far: Float32Array;
  readonly normal: Float32Array;
  readonly look: Float32Array;

  constructor(
    readonly eye: Eye,
    world: World,
  ) {
    const count = eye.width * eye.height;
    this.far = new Float32Array(count);
    this.normal = new Float32Array(count * 3);
    this.look = new Float32Array(count * LOOK);
    this.find(world);
  }

  private find(world: World): void {
    const { eye } = this;
    const { width, height } = eye;
    const { places, corners } = world;
    const points = places.length / 3;
    // Position in the picture and 1 / distance for each corner. The reciprocal changes evenly
    // across the picture, which the distance itself doesn't, so it can be mixed by shares.
    const shown = new Float32Array(points * 3);
    for (let i = 0; i < points; i++) {
      const [x, y, far] = eye.see([places[i * 3]!, places[i * 3 + 1]!, places[i * 3 + 2]!]);
      shown[i * 3] = x;
      shown[i * 3 + 1] = y;
      shown[i * 3 + 2] = far < NEAR ? -1 : 1 / far;
    }
    const count = width * height;
    // Holds reciprocals, so larger is nearer, and the starting 0 is endlessly far.
    const near = new Float32Array(count);
    const face = new Int32Array(count).fill(-1);
    const shares = new Float32Array(count * 2);
    for (let f = 0; f < corners.length; f += 3) {
      const a = corners[f]! * 3;
      const b = corners[f + 1]! * 3;
      const c = corners[f + 2]! * 3;
      const [an, bn, cn] = [shown[a + 2]!, shown[b + 2]!, shown[c + 2]!];
      if (an < 0 || bn < 0 || cn < 0) continue;
      const ax = shown[a]!;
      const ay = shown[a + 1]!;
      const bx = shown[b]! - ax;
      const by = shown[b + 1]! - ay;
      const cx = shown[c]! - ax;
      const cy = shown[c + 1]! - ay;
      // Twice the area, with a sign for the turn of the corners. The sign cancels in the shares,
      // so triangles are filled whichever way they turn.
      const area = bx * cy - by * cx;
      if (area === 0) continue;
      // A pixel counts when its middle is inside: from 10.2 to 12.8 these are 10 to 12, with their
      // middles at 10.5 to 12.5.
      const x0 = Math.max(0, Math.ceil(ax + Math.min(0, bx, cx) - 0.5));
      const x1 = Math.min(width - 1, Math.floor(ax + Math.max(0, bx, cx) - 0.5));
      const y0 = Math.max(0, Math.ceil(ay + Math.min(0, by, cy) - 0.5));
      const y1 = Math.min(height - 1, Math.floor(ay + Math.max(0, by, cy) - 0.5));
      const k = 1 / area;
      for (let y = y0; y <= y1; y++) {
        const py = y + 0.5 - ay;
        for (let x = x0; x <= x1; x++) {
          const px = x + 0.5 - ax;
          const sc = (bx * py - by * px) * k;
          const sb = (px * cy - py * cx) * k;
          if (sc < 0 || sb < 0 || sb + sc > 1) continue;
          const at = x + y * width;
          const n = an + (bn - an) * sb + (cn - an) * sc;
          // At equal distance the earlier triangle stays.
          if (n <= near[at]!) continue;
          near[at] = n;
          face[at] = f;
          // Shares in the picture become shares on the triangle itself. Halfway between corners at
          // distances 10 and 30, n is 0.0667 and the share of the far one 0.25, which fits the
          // distance of 15.
          shares[at * 2] = (sb * bn) / n;
          shares[at * 2 + 1] = (sc * cn) / n;
        }
      }
    }
    // Looks are worked out last, so hidden triangles cost nothing here.
    this.dress(world, near, face, shares);
  }

  /** Takes normals and looks from the triangles, and roughens them by their grain. */
  private dress(world: World, near: Float32Array, face: Int32Array, shares: Float32Array): void {
    const { eye, far, normal, look } = this;
    const { width, height } = eye;
    const { corners, normals, looks, grain, grains, places } = world;
    const relief = new Float32Array(width * height);
    for (let at = 0; at < face.length; at++) {
      const f = face[at]!;
      if (f < 0) continue;
      far[at] = 1 / near[at]!;
      const sb = shares[at * 2]!;
      const sc = shares[at * 2 + 1]!;
      const sa = 1 - sb - sc;
      const [a, b, c] = [corners[f]!, corners[f + 1]!, corners[f + 2]!];
      const of = (list: Float32Array, stride: number, i: number): number =>
        list[a * stride + i]! * sa + list[b * stride + i]! * sb + list[c * stride + i]! * sc;
      const [nx, ny, nz] = [of(normals, 3, 0), of(normals, 3, 1), of(normals, 3, 2)];
      const l = 1 / (Math.hypot(nx, ny, nz) || 1);
      // A surface shows the side that its triangle turns to the viewer.
      const way = eye.way(at % width, (at / width) | 0);
      const side = facing(places, [a, b, c], way, [nx, ny, nz]);
      // Turned towards the viewer, both sides of a thin sheet can be lit.
      const s = side > 0 ? -l : l;
      normal[at * 3] = nx * s;
      normal[at * 3 + 1] = ny * s;
      normal[at * 3 + 2] = nz * s;
      for (let i = 0; i < LOOK; i++) look[at * LOOK + i] = of(looks, LOOK, i);
      // The first corner decides for the whole triangle; kind 0 has no grain.
      const kind = grain[a]!;
      if (!kind) continue;
      const { size, bump, tone } = grains[kind]!;
      const [x, y, z] = [of(places, 3, 0) / size[0], of(places, 3, 1) / size[1], of(places, 3, 2) / size[2]];
      // The relief is seen from three sides, mostly from the one that the surface looks to.
      const [wx, wy, wz] = [nx ** 6, ny ** 6, nz ** 6];
      // Sides below 4 percent aren't worth a cloud; the division further down counts just the
      // sides that were used.
      const few = (wx + wy + wz) * 0.04;
      let h = 0;
      if (wx > few) h += wx * clouds(z + 50, y + 50, 4, kind);
      if (wy > few) h += wy * clouds(x + 90, z + 90, 4, kind);
      if (wz > few) h += wz * clouds(x + 70, y + 70, 4, kind);
      h /= (wx > few ? wx : 0) + (wy > few ? wy : 0) + (wz > few ? wz : 0);
      relief[at] = h * bump;
      // Hollows get darker and heights a little lighter: with a tone of 0.5, h = 0.5 leaves 80
      // percent, and above about 0.71 the colour gains.
      for (let i = 0; i < 3; i++) look[at * LOOK + i]! *= 1 - tone * (1.35 - 1.9 * h);
    }
    this.carve(relief);
  }

  private carve(relief: Float32Array): void {
    const { eye, far, normal } = this;
    const { width, height } = eye;
    // Measured from the viewer, which is enough because only differences are taken.
    const place = (at: number): Vec => mul(eye.way(at % width, (at / width) | 0), far[at]!);
    for (let y = 1; y < height - 1; y++)
      for (let x = 1; x < width - 1; x++) {
        const at = x + y * width;
        const d = far[at]!;
        // A relief of 0 means no grain, so the borders of grained surfaces stay flat.
        if (!relief[at] || !relief[at + 1] || !relief[at + width]) continue;
        // A larger jump to a neighbour means another thing, whose height has nothing to do with
        // this one. At a distance of 400 the limit is 8.
        const soft = Math.max(3, d * 0.02);
        if (Math.abs(far[at + 1]! - d) > soft || Math.abs(far[at + width]! - d) > soft) continue;
        const here = place(at);
        const along = sub(place(at + 1), here);
        const down = sub(place(at + width), here);
        const n: Vec = [normal[at * 3]!, normal[at * 3 + 1]!, normal[at * 3 + 2]!];
        // The steps to the right and down span the surface. These two products turn the height
        // differences along them into a tilt of the normal; the sign of `det` keeps the tilt right
        // however the two steps lie around it.
        const r1 = cross(down, n);
        const r2 = cross(n, along);
        const det = dot(along, r1);
        const [hx, hy] = [relief[at + 1]! - relief[at]!, relief[at + width]! - relief[at]!];
        const side = Math.sign(det);
        const bent = unit([
          Math.abs(det) * n[0] - side * (hx * r1[0] + hy * r2[0]),
          Math.abs(det) * n[1] - side * (hx * r1[1] + hy * r2[1]),
          Math.abs(det) * n[2] - side * (hx * r1[2] + hy * r2[2]),
        ]);
        normal.set(bent, at * 3);
      }
  }
}

/** Above 0 when a triangle shows the side that its normal doesn't belong to. */
function facing(places: Float32Array, corners: [number, number, number], way: Vec, normal: Vec): number {
  const [a, b, c] = corners.map((i): Vec => [places[i * 3]!, places[i * 3 + 1]!, places[i * 3 + 2]!]) as [
    Vec,
    Vec,
    Vec,
  ];
  const flat = cross(sub(b, a), sub(c, a));
  // Both factors change their sign with the order of the corners, so the product doesn't depend on
  // it. Above 0, the normal points away from the viewer.
  return dot(flat, way) * dot(flat, normal);
}
