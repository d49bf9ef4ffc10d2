/** Surfaces given by a formula, and loose leaves: what buildings and trees are made of. Nothing of it moves. */
import { LOOK, look, type Mesh, type Stuff } from './Mesh';
import { add, cross, mul, sub, unit, type Vec } from './vec';

export interface Surface {
  /** Points along both ways. */
  counts: [number, number];
  /**
   * Also called 0.001 outside the range 0 to 1, for the slopes at the borders, so the formula must
   * hold there too.
   */
  at(u: number, v: number): Vec;
  stuff: Stuff | ((u: number, v: number) => Stuff);
}

/**
 * Ties every point wholly to bone 0: the bone numbers stay zero and only the first of the four
 * weights is 1.
 */
const still = (place: number[], normal: number[], looks: number[], corners: number[]): Mesh => {
  const count = place.length / 3;
  const weights = new Float32Array(count * 4);
  for (let i = 0; i < count; i++) weights[i * 4] = 1;
  if (looks.length !== count * LOOK) throw new Error('a point without a look');
  return {
    place: new Float32Array(place),
    normal: new Float32Array(normal),
    look: new Float32Array(looks),
    bones: new Uint8Array(count * 4),
    weights,
    corners: new Uint32Array(corners),
  };
};

/**
 * Lays a grid of (nu + 1) by (nv + 1) points over the formula, with two triangles for each cell.
 * Both counts must be at least 1, since they divide the steps.
 */
export function surface({ counts: [nu, nv], at, stuff }: Surface): Mesh {
  const place: number[] = [];
  const normal: number[] = [];
  const looks: number[] = [];
  const corners: number[] = [];
  const known = new Map<Stuff, number[]>();
  const e = 0.001;
  for (let j = 0; j <= nv; j++)
    for (let i = 0; i <= nu; i++) {
      const u = i / nu;
      const v = j / nv;
      place.push(...at(u, v));
      // The slopes both ways come from points just beside this one, and their cross product is the
      // normal. Where the formula stands still one way, as at the tip of a cone, `unit` leaves a
      // zero normal instead of NaN.
      const along = sub(at(u + e, v), at(u - e, v));
      const down = sub(at(u, v + e), at(u, v - e));
      normal.push(...unit(cross(along, down)));
      const s = typeof stuff === 'function' ? stuff(u, v) : stuff;
      // Each stuff is turned into a look once. Objects match by identity, so a pattern should
      // return shared ones to profit from this.
      let l = known.get(s);
      if (!l) known.set(s, (l = look(s)));
      looks.push(...l);
    }
  for (let j = 0; j < nv; j++)
    for (let i = 0; i < nu; i++) {
      const a = i + j * (nu + 1);
      const b = a + nu + 1;
      // Both triangles wind in the sense of `along` then `down`, in agreement with the normals.
      corners.push(a, a + 1, b + 1, a, b + 1, b);
    }
  return still(place, normal, looks, corners);
}

/** A box with flat sides; the pattern of a side is told where it is, in centimetres from the box's middle. */
export function box(
  at: Vec,
  half: Vec,
  stuff: Stuff | ((x: number, y: number, side: 'front' | 'top' | 'side') => Stuff),
  step = 4,
): Mesh[] {
  // Five sides, without a bottom. Each has its own points, so normals are not shared across the
  // box's edges and these stay hard.
  const [hx, hy, hz] = half;
  const sides: [Vec, Vec, Vec, 'front' | 'top' | 'side', number, number][] = [
    [[0, 0, hz], [hx, 0, 0], [0, -hy, 0], 'front', hx, hy],
    [[0, hy, 0], [hx, 0, 0], [0, 0, hz], 'top', hx, hz],
    [[-hx, 0, 0], [0, 0, hz], [0, -hy, 0], 'side', hz, hy],
    [[hx, 0, 0], [0, 0, -hz], [0, -hy, 0], 'side', hz, hy],
    [[0, 0, -hz], [-hx, 0, 0], [0, -hy, 0], 'side', hx, hy],
  ];
  return sides.map(([middle, right, down, side, w, h]) =>
    surface({
      counts: [Math.max(1, Math.ceil((w * 2) / step)), Math.max(1, Math.ceil((h * 2) / step))],
      // Maps 0 to 1 onto -1 to 1 about the side's middle. The pattern gets the same place in
      // centimetres, with y growing upwards, or to the back on the top side.
      at: (u, v) => add(add(at, middle), add(mul(right, u * 2 - 1), mul(down, v * 2 - 1))),
      stuff: typeof stuff === 'function' ? (u, v) => stuff((u * 2 - 1) * w, (1 - v * 2) * h, side) : stuff,
    }),
  );
}

export interface Leaf {
  at: Vec;
  /** Towards its tip, as long as the leaf. */
  way: Vec;
  width: number;
  /** Where it looks: leaves take the light of the crown that they belong to. */
  face: Vec;
  stuff: Stuff;
}

/**
 * Each leaf is a flat kite of four points: base, one flank, tip, other flank. All four take `face`
 * as their normal, whatever way the leaf itself lies.
 */
export function leaves(list: Leaf[]): Mesh {
  const place: number[] = [];
  const normal: number[] = [];
  const looks: number[] = [];
  const corners: number[] = [];
  const known = new Map<Stuff, number[]>();
  for (const { at, way, width, face, stuff } of list) {
    // Square to both the leaf and its `face`; if these two are parallel, the kite has no width.
    const aside = mul(unit(cross(way, face)), width / 2);
    const first = place.length / 3;
    // The widest place lies at 45% of the length. A leaf 10 long and 4 wide, pointing up and
    // facing the viewer, has its flanks at x = 2 and -2, y = 4.5.
    const middle = add(at, mul(way, 0.45));
    let l = known.get(stuff);
    if (!l) known.set(stuff, (l = look(stuff)));
    for (const p of [at, add(middle, aside), add(at, way), sub(middle, aside)]) {
      place.push(...p);
      normal.push(...face);
      looks.push(...l);
    }
    corners.push(first, first + 1, first + 2, first, first + 2, first + 3);
  }
  return still(place, normal, looks, corners);
}
