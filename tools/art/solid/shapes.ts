/** Solid shapes as distance functions, each with the box that holds it. */
import { add, apply, dot, inverse, size, still, sub, type Turn, type Vec } from './vec';

export interface Shape {
  low: Vec;
  high: Vec;
  distance(x: number, y: number, z: number): number;
}

const grown = (points: Vec[], by: number): Pick<Shape, 'low' | 'high'> => ({
  low: [0, 1, 2].map((i) => Math.min(...points.map((p) => p[i]!)) - by) as unknown as Vec,
  high: [0, 1, 2].map((i) => Math.max(...points.map((p) => p[i]!)) + by) as unknown as Vec,
});

/** A limb from a to b, with the radius of each end; `flat` squeezes it along z. */
export function limb(a: Vec, b: Vec, ra: number, rb = ra, flat = 1): Shape {
  const ab = sub(b, a);
  const length2 = Math.max(dot(ab, ab), 1e-6);
  return {
    ...grown([a, b], Math.max(ra, rb)),
    distance(x, y, z) {
      const px = x - a[0];
      const py = y - a[1];
      const pz = z - a[2];
      const t = Math.min(1, Math.max(0, (px * ab[0] + py * ab[1] + pz * ab[2]) / length2));
      const dz = (pz - ab[2] * t) / flat;
      return (Math.hypot(px - ab[0] * t, py - ab[1] * t, dz) - (ra + (rb - ra) * t)) * Math.min(1, flat);
    },
  };
}

/** An egg shape, turned about its centre. */
export function ball(at: Vec, radius: number | Vec, turned: Turn = still): Shape {
  const r: Vec = typeof radius === 'number' ? [radius, radius, radius] : radius;
  const back = inverse(turned);
  return {
    ...grown([at], Math.max(...r)),
    distance(x, y, z) {
      const p = apply(back, [x - at[0], y - at[1], z - at[2]]);
      const k0 = Math.hypot(p[0] / r[0], p[1] / r[1], p[2] / r[2]);
      const k1 = Math.hypot(p[0] / (r[0] * r[0]), p[1] / (r[1] * r[1]), p[2] / (r[2] * r[2]));
      return k1 < 1e-9 ? -Math.min(...r) : (k0 * (k0 - 1)) / k1;
    },
  };
}

/** A box with rounded edges; `half` is half its size. */
export function block(at: Vec, half: Vec, round = 1, turned: Turn = still): Shape {
  const back = inverse(turned);
  return {
    ...grown([at], size(half)),
    distance(x, y, z) {
      const p = apply(back, [x - at[0], y - at[1], z - at[2]]);
      const qx = Math.abs(p[0]) - half[0] + round;
      const qy = Math.abs(p[1]) - half[1] + round;
      const qz = Math.abs(p[2]) - half[2] + round;
      return (
        Math.hypot(Math.max(qx, 0), Math.max(qy, 0), Math.max(qz, 0)) +
        Math.min(0, Math.max(qx, qy, qz)) -
        round
      );
    },
  };
}

/** A ring lying flat before it is turned. */
export function ring(at: Vec, radius: number, thick: number, turned: Turn = still, deep = 1): Shape {
  const back = inverse(turned);
  return {
    ...grown([at], radius + thick),
    distance(x, y, z) {
      const p = apply(back, [x - at[0], y - at[1], z - at[2]]);
      return Math.hypot(Math.hypot(p[0], p[2] / deep) - radius, p[1]) - thick;
    },
  };
}

/** One height of a garment: half width, half depth, and how far its middle stands forward. */
export type Hem = [y: number, width: number, depth: number, forward?: number];

/** A garment hanging about the y axis through the given hems, from the top down: filled, or a wall of `thick`. */
export function cloth(hems: Hem[], folds = 0, count = 11, thick = 0): Shape {
  const top = hems[0]!;
  const end = hems.at(-1)!;
  const wide = Math.max(...hems.map((h) => Math.max(h[1], h[2]) + Math.abs(h[3] ?? 0)));
  return {
    low: [-wide - 3, end[0] - thick, -wide - 3],
    high: [wide + 3, top[0] + thick, wide + 3],
    distance(x, y, z) {
      let i = 1;
      while (i < hems.length - 1 && hems[i]![0] > y) i++;
      const a = hems[i - 1]!;
      const b = hems[i]!;
      const t = Math.min(1, Math.max(0, (a[0] - y) / (a[0] - b[0])));
      const w = a[1] + (b[1] - a[1]) * t;
      const d = a[2] + (b[2] - a[2]) * t;
      const dz = z - ((a[3] ?? 0) + ((b[3] ?? 0) - (a[3] ?? 0)) * t);
      const around = Math.hypot(x / w, dz / d);
      const drop = (top[0] - y) / (top[0] - end[0]);
      const wave = folds ? folds * drop * Math.cos(Math.atan2(dz, x) * count) : 0;
      const out = (around - 1) * Math.min(w, d) - wave;
      const wall = thick ? Math.abs(out) - thick : out;
      return Math.max(wall, y - top[0] - thick, end[0] - y - thick);
    },
  };
}

/** The same shape on the other side of the body. */
export function mirrored(shape: Shape): Shape {
  return {
    low: [-shape.high[0], shape.low[1], shape.low[2]],
    high: [-shape.low[0], shape.high[1], shape.high[2]],
    distance: (x, y, z) => shape.distance(-x, y, z),
  };
}

/** The first shape without the others. */
export function carved(shape: Shape, ...holes: Shape[]): Shape {
  return {
    low: shape.low,
    high: shape.high,
    distance: (x, y, z) =>
      holes.reduce((d, hole) => Math.max(d, -hole.distance(x, y, z)), shape.distance(x, y, z)),
  };
}

/** The part that two shapes share. */
export function shared(a: Shape, b: Shape): Shape {
  return {
    low: [0, 1, 2].map((i) => Math.max(a.low[i]!, b.low[i]!)) as unknown as Vec,
    high: [0, 1, 2].map((i) => Math.min(a.high[i]!, b.high[i]!)) as unknown as Vec,
    distance: (x, y, z) => Math.max(a.distance(x, y, z), b.distance(x, y, z)),
  };
}

/** A chain of limbs through the points, from the first radius to the last. */
export function chain(points: Vec[], from: number, to: number, flat = 1): Shape {
  const step = (to - from) / (points.length - 1);
  const limbs = points
    .slice(1)
    .map((p, i) => limb(points[i]!, p, from + step * i, from + step * (i + 1), flat));
  return {
    low: [0, 1, 2].map((i) => Math.min(...limbs.map((l) => l.low[i]!))) as unknown as Vec,
    high: [0, 1, 2].map((i) => Math.max(...limbs.map((l) => l.high[i]!))) as unknown as Vec,
    distance: (x, y, z) => limbs.reduce((d, l) => Math.min(d, l.distance(x, y, z)), Infinity),
  };
}

export const moved = (shape: Shape, by: Vec): Shape => ({
  low: add(shape.low, by),
  high: add(shape.high, by),
  distance: (x, y, z) => shape.distance(x - by[0], y - by[1], z - by[2]),
});
