/** Finds which surface is seen at each point of a picture. */
import type { Placed } from './place';
import type { View } from './scene';

/** The nearest surface behind each fine point: its depth, mesh, triangle and place on the triangle. */
export class Points {
  /**
   * Fine points along each side of a pixel; the default of 3 gives 9 points a pixel.
   */
  readonly fine: number;
  readonly width: number;
  readonly height: number;
  /**
   * Larger is nearer. The start value of -1e9 also marks points with nothing on them, which
   * `owner` cannot tell, as its 0 is a valid mesh number.
   */
  readonly depth: Float32Array;
  /**
   * One byte a point, so owner numbers must stay within 0 to 255.
   */
  readonly owner: Uint8Array;
  /**
   * Holds the offset of the triangle's first corner in `corners`, a multiple of 3, not the
   * triangle's number.
   */
  readonly face: Int32Array;
  readonly shareB: Float32Array;
  readonly shareC: Float32Array;

  constructor(private readonly view: View) {
    this.fine = view.fine ?? 3;
    this.width = view.width * this.fine;
    this.height = view.height * this.fine;
    const count = this.width * this.height;
    this.depth = new Float32Array(count).fill(-1e9);
    this.owner = new Uint8Array(count);
    this.face = new Int32Array(count);
    this.shareB = new Float32Array(count);
    this.shareC = new Float32Array(count);
  }

  /**
   * May be called for the meshes in any order, since depth decides; at equal depth the one drawn
   * first stays.
   */
  draw({ mesh, places }: Placed, owner: number): void {
    const { depth, width, height, view, fine } = this;
    const count = places.length / 3;
    const screen = new Float32Array(count * 3);
    const sin = Math.sin((view.pitch * Math.PI) / 180);
    const cos = Math.cos((view.pitch * Math.PI) / 180);
    const scale = view.scale * fine;
    for (let i = 0; i < count * 3; i += 3) {
      const y = places[i + 1]!;
      const z = places[i + 2]!;
      screen[i] = view.originX * fine + places[i]! * scale;
      // Model height points up but rows count down, hence the minus. With a positive pitch, nearer
      // places sink lower, as seen from above.
      screen[i + 1] = view.originY * fine - (y * cos - z * sin) * scale;
      screen[i + 2] = y * sin + z * cos;
    }
    const { corners } = mesh;
    for (let f = 0; f < corners.length; f += 3) {
      const a = corners[f]! * 3;
      const b = corners[f + 1]! * 3;
      const c = corners[f + 2]! * 3;
      const ax = screen[a]!;
      const ay = screen[a + 1]!;
      const bx = screen[b]! - ax;
      const by = screen[b + 1]! - ay;
      const cx = screen[c]! - ax;
      const cy = screen[c + 1]! - ay;
      const area = bx * cy - by * cx;
      // A triangle seen edge-on covers nothing and would divide by zero below.
      if (area === 0) continue;
      // Only points whose centre can lie inside are visited: a span from 2.3 to 5.6 gives 2 to 5,
      // with centres 2.5 to 5.5.
      const x0 = Math.max(0, Math.ceil(ax + Math.min(0, bx, cx) - 0.5));
      const x1 = Math.min(width - 1, Math.floor(ax + Math.max(0, bx, cx) - 0.5));
      const y0 = Math.max(0, Math.ceil(ay + Math.min(0, by, cy) - 0.5));
      const y1 = Math.min(height - 1, Math.floor(ay + Math.max(0, by, cy) - 0.5));
      if (x0 > x1 || y0 > y1) continue;
      const az = screen[a + 2]!;
      const bz = screen[b + 2]! - az;
      const cz = screen[c + 2]! - az;
      const k = 1 / area;
      for (let y = y0; y <= y1; y++) {
        const py = y + 0.5 - ay;
        for (let x = x0; x <= x1; x++) {
          const px = x + 0.5 - ax;
          const sc = (bx * py - by * px) * k;
          // Dividing by the signed area makes the shares positive inside for either winding, so
          // both sides of a triangle are drawn. The share of the first corner is the rest up to 1.
          const sb = (px * cy - py * cx) * k;
          if (sc < 0 || sb < 0 || sb + sc > 1) continue;
          const at = x + y * width;
          const d = az + bz * sb + cz * sc;
          if (d <= depth[at]!) continue;
          depth[at] = d;
          this.owner[at] = owner;
          this.face[at] = f;
          this.shareB[at] = sb;
          this.shareC[at] = sc;
        }
      }
    }
  }
}
