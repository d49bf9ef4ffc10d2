/** Thin things that a grid would miss: blades, horns, ropes, feathers, as tubes through cross-sections. */
import { LOOK, look, type Mesh, type Stuff } from './Mesh';
import { add, cross, frame, mul, sub, unit, type Vec } from './vec';

export interface Rib {
  at: Vec;
  width: number;
  depth: number;
  stuff: Stuff;
}

export interface Loft {
  ribs: Rib[];
  /** Corners of the cross-section: 4 gives a blade with an edge on each side. */
  sides?: number;
  /** Where the width points. */
  across?: Vec;
  bone: string;
  /** Where the first place of the ribs lies. */
  from?: Vec;
}

/** Each face has corners of its own, so that edges stay sharp, unless the tube is round. */
export function loft(
  { ribs: given, sides = 8, across = [1, 0, 0], bone, from = [0, 0, 0] }: Loft,
  boneNames: readonly string[],
): Mesh {
  const id = boneNames.indexOf(bone);
  if (id < 0) throw new Error(`no bone "${bone}"`);
  const ribs = given.map((rib) => ({ ...rib, at: add(rib.at, from) }));
  const rings = ribs.map((rib, i) => {
    const along = sub((ribs[i + 1] ?? rib).at, (ribs[i - 1] ?? rib).at);
    const t = frame(along, cross(across, unit(along)));
    return Array.from({ length: sides }, (_, k) => {
      const a = (k / sides) * Math.PI * 2;
      return add(rib.at, add(mul(t[0], Math.cos(a) * rib.width), mul(t[2], Math.sin(a) * rib.depth)));
    });
  });
  const place: number[] = [];
  const normal: number[] = [];
  const looks: number[] = [];
  const corners: number[] = [];
  const round = sides > 5;
  for (let i = 0; i < rings.length - 1; i++)
    for (let k = 0; k < sides; k++) {
      const next = (k + 1) % sides;
      const quad = [
        [i, k],
        [i, next],
        [i + 1, next],
        [i + 1, k],
      ] as const;
      const [a, b, c, d] = quad.map(([r, s]) => rings[r]![s]!) as [Vec, Vec, Vec, Vec];
      let n = unit(cross(sub(c, a), sub(d, b)));
      const middle = mul(add(ribs[i]!.at, ribs[i + 1]!.at), 0.5);
      const out = sub(mul(add(add(a, b), add(c, d)), 0.25), middle);
      if (n[0] * out[0] + n[1] * out[1] + n[2] * out[2] < 0) n = mul(n, -1);
      const first = place.length / 3;
      quad.forEach(([r, s]) => {
        const p = rings[r]![s]!;
        place.push(...p);
        normal.push(...(round ? unit(add(sub(p, ribs[r]!.at), mul(n, 0.01))) : n));
        looks.push(...look(ribs[r]!.stuff));
      });
      corners.push(first, first + 1, first + 2, first, first + 2, first + 3);
    }
  const count = place.length / 3;
  const weights = new Float32Array(count * 4);
  for (let i = 0; i < count; i++) weights[i * 4] = 1;
  if (looks.length !== count * LOOK) throw new Error('a rib without a look');
  return {
    place: new Float32Array(place),
    normal: new Float32Array(normal),
    look: new Float32Array(looks),
    bones: new Uint8Array(count * 4).fill(id),
    weights,
    corners: new Uint32Array(corners),
  };
}
