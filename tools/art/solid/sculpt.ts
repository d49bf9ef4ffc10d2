/** Turns solid shapes into a mesh: melts them together, takes their surface, and ties it to bones. */
import { noise } from '../paint/noise';
import { LOOK, type Look, look, type Mesh, type Stuff } from './Mesh';
import type { Shape } from './shapes';

/** The bones that a place follows, with their shares. */
export type Hold = [bone: string, share: number][];

/**
 * One solid with its material and what carries it. `sculpt` melts the shapes first, then `dress`
 * asks the bits again at each surface point, so a point near two bits takes from both.
 */
export interface Bit {
  shape: Shape;
  /** The bone that it follows, or the bones by place. */
  bone: string | ((x: number, y: number, z: number) => Hold);
  stuff: Stuff;
  /** Patterns: what a place is made of, when not the bit's own stuff. */
  paint?: (x: number, y: number, z: number) => Stuff | undefined;
}

export const bit = (bone: Bit['bone'], shape: Shape, stuff: Stuff, paint?: Bit['paint']): Bit => ({
  bone,
  shape,
  stuff,
  ...(paint && { paint }),
});

export interface Part {
  bits: Bit[];
  /** How far shapes melt into each other, in centimetres. */
  blend?: number;
  /** Distance between surface points. */
  cell?: number;
}

/**
 * Bit 0 of the index is x, bit 1 is y and bit 2 is z, so corner 5 is [1, 0, 1]. The slope sums in
 * `sculpt` rely on this order.
 */
const CORNER = [0, 1, 2, 3, 4, 5, 6, 7].map((i) => [i & 1, (i >> 1) & 1, i >> 2] as const);
const EDGES: [number, number][] = [];
// Two corners share an edge when their indices differ in one bit; taking only bits that `a` lacks
// lists each of the 12 edges once.
for (let a = 0; a < 8; a++) for (const bit of [1, 2, 4]) if (!(a & bit)) EDGES.push([a, a | bit]);

/**
 * `melt` samples the distance on a grid, each cell that the surface passes through gets one point,
 * `faces` joins these points across cells, and `dress` gives them looks and bones. At least one
 * bit is needed, since the grid takes its size from their boxes.
 */
export function sculpt(part: Part, boneNames: readonly string[]): Mesh {
  const { bits, blend = 2.5, cell = 1.5 } = part;
  const field = melt(bits, blend, cell);
  const { low, counts, values } = field;
  const [nx, ny, nz] = counts;
  const strideY = nx;
  const strideZ = nx * ny;
  // One entry for each cell, kept under its lowest corner; -1 means that the cell holds no point.
  const ids = new Int32Array(values.length).fill(-1);
  const place: number[] = [];
  const normal: number[] = [];
  for (let z = 0; z < nz - 1; z++)
    for (let y = 0; y < ny - 1; y++)
      for (let x = 0; x < nx - 1; x++) {
        const at = x + y * strideY + z * strideZ;
        let inside = 0;
        const v: number[] = [];
        for (const [cx, cy, cz] of CORNER) {
          const d = values[at + cx + cy * strideY + cz * strideZ]!;
          v.push(d);
          if (d < 0) inside++;
        }
        // Past this line the cell has corners on both sides, so at least one edge is crossed and
        // `n` cannot stay 0.
        if (inside === 0 || inside === 8) continue;
        let [sx, sy, sz, n] = [0, 0, 0, 0];
        for (const [a, b] of EDGES) {
          const da = v[a]!;
          const db = v[b]!;
          if (da < 0 === db < 0) continue;
          // Where the distance reaches zero between the two ends: -0.5 and 1 give t = 1/3. The
          // signs differ, so the divisor is not 0.
          const t = da / (da - db);
          const [ca, cb] = [CORNER[a]!, CORNER[b]!];
          sx += ca[0] + (cb[0] - ca[0]) * t;
          sy += ca[1] + (cb[1] - ca[1]) * t;
          sz += ca[2] + (cb[2] - ca[2]) * t;
          n++;
        }
        ids[at] = place.length / 3;
        place.push(low[0] + (x + sx / n) * cell, low[1] + (y + sy / n) * cell, low[2] + (z + sz / n) * cell);
        // The four far corners minus the four near ones give the slope along each axis. Distance
        // rises outwards, so the normal points out of the solid.
        const gx = v[1]! + v[3]! + v[5]! + v[7]! - v[0]! - v[2]! - v[4]! - v[6]!;
        const gy = v[2]! + v[3]! + v[6]! + v[7]! - v[0]! - v[1]! - v[4]! - v[5]!;
        const gz = v[4]! + v[5]! + v[6]! + v[7]! - v[0]! - v[1]! - v[2]! - v[3]!;
        const l = Math.hypot(gx, gy, gz) || 1;
        normal.push(gx / l, gy / l, gz / l);
      }
  return {
    place: new Float32Array(place),
    normal: new Float32Array(normal),
    corners: faces(field, ids),
    ...dress(bits, blend, place, boneNames),
  };
}

interface Field {
  low: [number, number, number];
  counts: [number, number, number];
  values: Float32Array;
}

/** The distance to the melted shapes, on a grid. */
function melt(bits: Bit[], blend: number, cell: number): Field {
  const margin = cell * 2;
  const low = [0, 1, 2].map((i) => Math.min(...bits.map((b) => b.shape.low[i]!)) - margin) as Field['low'];
  const counts = [0, 1, 2].map(
    (i) => Math.ceil((Math.max(...bits.map((b) => b.shape.high[i]!)) + margin - low[i]!) / cell) + 1,
  ) as Field['counts'];
  const [nx, ny] = counts;
  // Points that no shape reaches keep this value and so count as outside.
  const values = new Float32Array(counts[0] * counts[1] * counts[2]).fill(1000);
  for (const { shape } of bits) {
    const from = [0, 1, 2].map((i) =>
      Math.max(0, Math.floor((shape.low[i]! - blend - margin - low[i]!) / cell)),
    );
    const to = [0, 1, 2].map((i) =>
      Math.min(counts[i]! - 1, Math.ceil((shape.high[i]! + blend + margin - low[i]!) / cell)),
    );
    for (let z = from[2]!; z <= to[2]!; z++)
      for (let y = from[1]!; y <= to[1]!; y++)
        for (let x = from[0]!; x <= to[0]!; x++) {
          const at = x + nx * (y + ny * z);
          const d = shape.distance(low[0] + x * cell, low[1] + y * cell, low[2] + z * cell);
          const old = values[at]!;
          // h is 1 where both distances are equal and 0 once they differ by `blend`. With a blend
          // of 2.5, equal distances end up 0.625 lower, which fills the crease between shapes; a
          // blend of 0 leaves the plain minimum.
          const h = Math.max(0, blend - Math.abs(d - old)) / (blend || 1);
          values[at] = Math.min(d, old) - (h * h * blend) / 4;
        }
  }
  return { low, counts, values };
}

/** Two triangles for each grid edge that the surface crosses. */
function faces({ counts, values }: Field, ids: Int32Array): Uint32Array {
  const [nx, ny, nz] = counts;
  const strides = [1, nx, nx * ny] as const;
  const corners: number[] = [];
  // Starting at 1 keeps the neighbour cells at `at - u - v` within the grid.
  for (let z = 1; z < nz - 1; z++)
    for (let y = 1; y < ny - 1; y++)
      for (let x = 1; x < nx - 1; x++) {
        const at = x + y * nx + z * nx * ny;
        const inside = values[at]! < 0;
        for (let axis = 0; axis < 3; axis++) {
          if (values[at + strides[axis]!]! < 0 === inside) continue;
          // The other two axes are taken in cyclic order, so the four cells run round the edge in
          // the same sense for x, y and z, and `inside` alone decides the winding.
          const u = strides[(axis + 1) % 3]!;
          const v = strides[(axis + 2) % 3]!;
          const [a, b, c, d] = [ids[at - u - v]!, ids[at - v]!, ids[at]!, ids[at - u]!];
          if (a < 0 || b < 0 || c < 0 || d < 0) continue;
          if (inside) corners.push(a, b, c, a, c, d);
          else corners.push(a, c, b, a, d, c);
        }
      }
  return new Uint32Array(corners);
}

/** Looks and bones of each surface point, from the shapes that are near it. */
function dress(bits: Bit[], blend: number, place: number[], boneNames: readonly string[]) {
  const count = place.length / 3;
  const looks = new Float32Array(count * LOOK);
  const bones = new Uint8Array(count * 4);
  const weights = new Float32Array(count * 4);
  const plain = bits.map((b) => look(b.stuff));
  const index = new Map(boneNames.map((name, i) => [name, i]));
  // The floor keeps the divisions by `soft` valid when `blend` is 0.
  const soft = Math.max(1.2, blend);
  const near = bits.map(() => 0);
  for (let i = 0; i < count; i++) {
    const [x, y, z] = [place[i * 3]!, place[i * 3 + 1]!, place[i * 3 + 2]!];
    let least = Infinity;
    bits.forEach((bit, k) => {
      const { low, high } = bit.shape;
      const far =
        x < low[0] - 6 ||
        x > high[0] + 6 ||
        y < low[1] - 6 ||
        y > high[1] + 6 ||
        z < low[2] - 6 ||
        z > high[2] + 6;
      near[k] = far ? 1000 : bit.shape.distance(x, y, z);
      least = Math.min(least, near[k]!);
    });
    const shares = new Map<string, number>();
    const mixed: Look = [0, 0, 0, 0, 0, 0];
    let sum = 0;
    bits.forEach((bit, k) => {
      const over = near[k]! - least;
      if (over > soft * 4) return;
      // Bones mix over a wider band than looks, so joints bend softly while materials keep a clear
      // border. With a blend of 2.5, a bit 1 cm further off than the nearest counts 0.67 for bones
      // but only 0.09 for looks.
      const w = Math.exp(-over / soft);
      const held = typeof bit.bone === 'string' ? ([[bit.bone, 1]] as Hold) : bit.bone(x, y, z);
      for (const [bone, share] of held) shares.set(bone, (shares.get(bone) ?? 0) + w * share);
      const sharp = Math.exp((-over / soft) * 6);
      if (sharp < 0.02) return;
      const own = bit.paint?.(x, y, z);
      const l = own ? look(own) : plain[k]!;
      for (let c = 0; c < LOOK; c++) mixed[c]! += l[c]! * sharp;
      sum += sharp;
    });
    // Worn and woven surfaces are never quite even.
    const worn = 0.86 + 0.28 * noise((x + z * 0.6) / 3.1 + 90, (y + z * 0.5) / 3.1 + 90, 3);
    for (let c = 0; c < LOOK; c++) looks[i * LOOK + c] = (mixed[c]! / sum) * (c < 3 ? worn : 1);
    tie(i, shares, index, bones, weights);
  }
  return { look: looks, bones, weights };
}

function tie(
  i: number,
  shares: Map<string, number>,
  index: Map<string, number>,
  bones: Uint8Array,
  weights: Float32Array,
): void {
  // A point has room for four bones. The strongest are kept and rescaled to sum to 1: shares of 1
  // and 0.67 become 0.6 and 0.4. Unused places keep weight 0.
  const best = [...shares].sort((a, b) => b[1] - a[1]).slice(0, 4);
  const all = best.reduce((sum, b) => sum + b[1], 0);
  best.forEach(([bone, share], k) => {
    const id = index.get(bone);
    if (id === undefined) throw new Error(`no bone "${bone}"`);
    bones[i * 4 + k] = id;
    weights[i * 4 + k] = share / all;
  });
}
