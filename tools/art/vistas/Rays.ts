/** Tells whether something stands between two places: a tree of boxes around the triangles. */
import type { World } from './world';

/**
 * Up to this many triangles, testing them one by one replaces further boxes.
 */
const FEW = 6;

/**
 * The constructor sorts the triangles into nested boxes and copies their corners, so later changes
 * of the world don't show. `blocked` then enters just the boxes that its way crosses. The calls
 * share one stack, which each starts anew.
 */
export class Rays {
  /** Six borders a box. */
  private readonly boxes: Float32Array;
  /** The first triangle of a leaf, or the second child; the first child follows its parent. */
  private readonly next: Int32Array;
  /** Triangles of a leaf; 0 for a parent. */
  private readonly count: Int32Array;
  /**
   * Numbers of the triangles, rearranged by `split` until those of a leaf lie side by side.
   */
  private readonly order: Uint32Array;
  private readonly triangles: Float32Array;
  private size = 0;
  /**
   * A parent takes one entry off and puts two on, so it grows by at most one for each level of the
   * tree.
   */
  private readonly stack = new Int32Array(96);

  constructor(world: World) {
    const { places, corners } = world;
    const all = corners.length / 3;
    // Leaves hold at least one triangle, so there are fewer than twice as many boxes as triangles,
    // with six borders each.
    this.boxes = new Float32Array(Math.max(1, all) * 12);
    this.next = new Int32Array(Math.max(1, all) * 2);
    this.count = new Int32Array(Math.max(1, all) * 2);
    this.order = Uint32Array.from({ length: all }, (_, i) => i);
    const middles = new Float32Array(all * 3);
    for (let i = 0; i < all; i++)
      for (let axis = 0; axis < 3; axis++)
        middles[i * 3 + axis] =
          (places[corners[i * 3]! * 3 + axis]! +
            places[corners[i * 3 + 1]! * 3 + axis]! +
            places[corners[i * 3 + 2]! * 3 + axis]!) /
          3;
    // Has to come before the copy below, which follows the finished order.
    this.split(world, middles, 0, all);
    // In the order of the leaves, each as a corner and two edges.
    this.triangles = new Float32Array(all * 9);
    this.order.forEach((t, i) => {
      for (let axis = 0; axis < 3; axis++) {
        const a = places[corners[t * 3]! * 3 + axis]!;
        this.triangles[i * 9 + axis] = a;
        this.triangles[i * 9 + 3 + axis] = places[corners[t * 3 + 1]! * 3 + axis]! - a;
        this.triangles[i * 9 + 6 + axis] = places[corners[t * 3 + 2]! * 3 + axis]! - a;
      }
    });
  }

  private split(world: World, middles: Float32Array, from: number, to: number): void {
    // The number is taken before the children take theirs, which puts the first child at `node +
    // 1`.
    const node = this.size++;
    const { order, boxes } = this;
    const { places, corners } = world;
    const box = [1e9, 1e9, 1e9, -1e9, -1e9, -1e9];
    // Borders of the middles alone. They decide where to cut, while `box` has to hold whole
    // triangles.
    const mid = [1e9, 1e9, 1e9, -1e9, -1e9, -1e9];
    for (let i = from; i < to; i++) {
      const t = order[i]!;
      for (let axis = 0; axis < 3; axis++) {
        for (let c = 0; c < 3; c++) {
          const v = places[corners[t * 3 + c]! * 3 + axis]!;
          if (v < box[axis]!) box[axis] = v;
          if (v > box[axis + 3]!) box[axis + 3] = v;
        }
        const m = middles[t * 3 + axis]!;
        if (m < mid[axis]!) mid[axis] = m;
        if (m > mid[axis + 3]!) mid[axis + 3] = m;
      }
    }
    boxes.set(box, node * 6);
    const wide = [0, 1, 2].map((axis) => mid[axis + 3]! - mid[axis]!);
    const axis = wide.indexOf(Math.max(...wide));
    // Middles that nearly coincide can't be told apart by a cut, so they stay in one leaf even
    // when they are many.
    if (to - from <= FEW || wide[axis]! < 1e-4) {
      this.next[node] = from;
      this.count[node] = to - from;
      return;
    }
    const at = (mid[axis]! + mid[axis + 3]!) / 2;
    let border = from;
    for (let i = from; i < to; i++) {
      const t = order[i]!;
      // Triangles below the cut are swapped to the front; `border` is the first place behind them.
      if (middles[t * 3 + axis]! >= at) continue;
      order[i] = order[border]!;
      order[border++] = t;
    }
    // Should one half be empty, the list is halved by number, so that both parts shrink and the
    // splitting ends.
    if (border === from || border === to) border = (from + to) >> 1;
    this.split(world, middles, from, border);
    // The first child and all below it are numbered by now, so `size` is the number that the
    // second child will take.
    this.next[node] = this.size;
    this.split(world, middles, border, to);
  }

  /** Whether the way from a place along a direction (of length 1) is blocked before `far`. */
  blocked(x: number, y: number, z: number, dx: number, dy: number, dz: number, far: number): boolean {
    const { boxes, next, count, triangles, stack } = this;
    // A direction of 0 along an axis is replaced by a tiny one, which avoids 0 times infinity at a
    // border.
    const [ix, iy, iz] = [1 / (dx || 1e-9), 1 / (dy || 1e-9), 1 / (dz || 1e-9)];
    let top = 0;
    stack[top++] = 0;
    while (top > 0) {
      const node = stack[--top]!;
      const b = node * 6;
      const x0 = (boxes[b]! - x) * ix;
      const x1 = (boxes[b + 3]! - x) * ix;
      const y0 = (boxes[b + 1]! - y) * iy;
      const y1 = (boxes[b + 4]! - y) * iy;
      const z0 = (boxes[b + 2]! - z) * iz;
      const z1 = (boxes[b + 5]! - z) * iz;
      // The way is inside the box from the last border entered to the first one left, cut to the
      // range from 0 to `far`. Boxes behind the start or beyond the end drop out.
      const near = Math.max(Math.min(x0, x1), Math.min(y0, y1), Math.min(z0, z1), 0);
      const end = Math.min(Math.max(x0, x1), Math.max(y0, y1), Math.max(z0, z1), far);
      if (near > end) continue;
      const n = count[node]!;
      if (n === 0) {
        // Put on first, the second child is looked at after the first.
        stack[top++] = next[node]!;
        stack[top++] = node + 1;
        continue;
      }
      for (let i = next[node]!, last = i + n; i < last; i++) {
        const t = i * 9;
        const ux = triangles[t + 3]!;
        const uy = triangles[t + 4]!;
        const uz = triangles[t + 5]!;
        const vx = triangles[t + 6]!;
        const vy = triangles[t + 7]!;
        const vz = triangles[t + 8]!;
        // The Möller-Trumbore test: u and v are the shares of the two edges at the point where the
        // way meets the plane, found without the plane itself.
        const px = dy * vz - dz * vy;
        const py = dz * vx - dx * vz;
        const pz = dx * vy - dy * vx;
        const det = ux * px + uy * py + uz * pz;
        // The way runs along the triangle, or the triangle has no area.
        if (det > -1e-7 && det < 1e-7) continue;
        const k = 1 / det;
        const sx = x - triangles[t]!;
        const sy = y - triangles[t + 1]!;
        const sz = z - triangles[t + 2]!;
        const u = (sx * px + sy * py + sz * pz) * k;
        if (u < 0 || u > 1) continue;
        const qx = sy * uz - sz * uy;
        const qy = sz * ux - sx * uz;
        const qz = sx * uy - sy * ux;
        const v = (dx * qx + dy * qy + dz * qz) * k;
        if (v < 0 || u + v > 1) continue;
        const hit = (vx * qx + vy * qy + vz * qz) * k;
        // Any hit will do, so the search stops without looking for the nearest. `hit` is a
        // distance because the direction has length 1.
        if (hit > 0 && hit < far) return true;
      }
    }
    return false;
  }
}
