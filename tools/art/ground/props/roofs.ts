/** Curved tiled roofs, posts, and the colours of houses. */
import { ALL } from './build';
import type { Mesh, Stuff } from '../../solid/Mesh';
import { loft } from '../../solid/loft';
import { surface } from '../../solid/surface';
import type { Vec } from '../../solid/vec';

/**
 * `roof` reads just `tile`, `tileDark` and `ridge`; the other colours serve the walls, posts and
 * trimmings of the same building.
 */
export interface Colors {
  tile: string;
  tileDark: string;
  ridge: string;
  beam: string;
  wall: string;
  trim: string;
}

export const plainHouse: Colors = {
  tile: '#4a4f58',
  tileDark: '#22252b',
  ridge: '#6d6a63',
  beam: '#4d2b1c',
  wall: '#b3a68c',
  trim: '#7a5a32',
};

export const richHouse: Colors = {
  tile: '#3c5a4c',
  tileDark: '#1a2b24',
  ridge: '#a8853e',
  beam: '#6e2318',
  wall: '#b9aa8c',
  trim: '#b08a3c',
};

export const palace: Colors = {
  tile: '#7c5a26',
  tileDark: '#2f200e',
  ridge: '#a98338',
  beam: '#641a13',
  wall: '#7d2c22',
  trim: '#a98338',
};

/**
 * A stone foot, 1.35 times as wide, fills the lowest 5, then steps in to the shaft within 0.5.
 * `tall` includes the foot, so it must be more than 5.5.
 */
export const post = (x: number, y: number, z: number, tall: number, r: number, stuff: Stuff): Mesh =>
  loft(
    {
      bone: 'all',
      sides: 8,
      ribs: [
        { at: [x, y, z], width: r * 1.35, depth: r * 1.35, stuff: { color: '#6b665c' } },
        { at: [x, y + 5, z], width: r * 1.35, depth: r * 1.35, stuff: { color: '#6b665c' } },
        { at: [x, y + 5.5, z], width: r, depth: r, stuff },
        { at: [x, y + tall, z], width: r, depth: r, stuff },
      ],
    },
    ALL,
  );

export interface Roof {
  /** Middle of the eaves' plane. */
  at: Vec;
  /**
   * Full width at the eaves, while `ridge` is a half length. Keep `ridge` below half of this: the
   * plain house has 130 against 220.
   */
  width: number;
  depth: number;
  /**
   * Rise from the eaves' plane to the ridge.
   */
  height: number;
  /** Half length of the ridge. */
  ridge: number;
  colors: Colors;
  /** How far the corners swing up. */
  lift?: number;
}

/** Four slopes that sag in the middle; the corners swing up. */
export function roof({ at, width, depth, height, ridge, colors, lift = 16 }: Roof): Mesh[] {
  const [hw, hd] = [width / 2, depth / 2];
  // Length of the whole eaves' edge: 440 by 232 gives 1344.
  const round = 4 * (hw + hd);
  /** A walk around the eaves: place on the rectangle, and nearness to a corner. */
  const walk = (u: number): [x: number, z: number, corner: number] => {
    // Wraps `u` into one lap, so -0.1 means the same place as 0.9.
    let s = (((u % 1) + 1) % 1) * round;
    // Starts at the front left corner and goes front, right, back, left. The corner bars below
    // work out their `u` from this same order.
    const sides: [number, (t: number) => [number, number]][] = [
      [hw * 2, (t) => [-hw + t, hd]],
      [hd * 2, (t) => [hw, hd - t]],
      [hw * 2, (t) => [hw - t, -hd]],
      [hd * 2, (t) => [-hw, -hd + t]],
    ];
    for (const [long, place] of sides) {
      // Nearness is 1 at a corner and 0 in the middle of a side; 110 along a side of 440 gives
      // 0.5.
      if (s <= long) return [...place(s), Math.abs(s / long - 0.5) * 2];
      s -= long;
    }
    // Reached when rounding leaves a trace of length past the last side; the lap ends where it
    // began.
    return [-hw, hd, 1];
  };
  const rib = 15;
  // Rounded to a whole number so that the tile wave meets itself where the lap closes: 1344 / 15
  // becomes 90.
  const ribs = Math.round(round / rib);
  const stuffs: Stuff[] = [
    { color: colors.tile, gloss: 0.35 },
    { color: colors.tileDark, gloss: 0.15 },
    { color: colors.ridge, gloss: 0.35 },
  ];
  // Place on the roof: `u` goes around, `v` from the ridge at 0 to the eaves at 1.
  const slope = (u: number, v: number): Vec => {
    const [x, z, corner] = walk(u);
    // Points beyond an end of the ridge are drawn to that end, which forms the slopes at the two
    // sides.
    const rx = Math.max(-ridge, Math.min(ridge, x));
    // Makes the hollow curve: at half way the height left is 0.34 of the full, not 0.5. The inner
    // limit keeps a negative number out of the broken power, which would give NaN.
    const sag = 1 - Math.max(0, 1 - v) ** 1.55;
    const bump = Math.cos(u * ribs * Math.PI * 2) * 2.4;
    // The sixth power keeps the swing at the corners: nearness 0.5 leaves 1/64 of the lift. The
    // tile waves fade in over the first quarter, so the ridge stays even.
    return [
      at[0] + rx + (x - rx) * v,
      at[1] + height * (1 - sag) + lift * corner ** 6 * v ** 3 + bump * Math.min(1, v * 4),
      at[2] + z * v,
    ];
  };
  const meshes = [
    surface({
      counts: [ribs * 5, Math.ceil(Math.hypot(hd, height) / 5)],
      at: slope,
      // The edge colour is tested first, so the eaves and corner lines cover the tile pattern.
      // Elsewhere the troughs between ribs and a thin line in each of 26 rows are dark.
      stuff: (u, v) => {
        const corner = walk(u)[2];
        if (v > 0.965 || (corner > 0.965 && v > 0.15)) return stuffs[2]!;
        return Math.cos(u * ribs * Math.PI * 2) < -0.25 || (v * 26) % 1 < 0.16 ? stuffs[1]! : stuffs[0]!;
      },
    }),
  ];
  const edge: Stuff = stuffs[2]!;
  const top = at[1] + height + 3;
  const bar = (points: Vec[], r: number): Mesh =>
    loft(
      { bone: 'all', sides: 6, ribs: points.map((p) => ({ at: p, width: r, depth: r, stuff: edge })) },
      ALL,
    );
  // On a short ridge the points set in by 6 would change sides: with 2 they would land at 4 and
  // -4, and the bar would fold back on itself.
  if (ridge > 4)
    meshes.push(
      bar(
        [
          [at[0] - ridge - 9, top + 20, at[2]],
          [at[0] - ridge - 10, top + 7, at[2]],
          [at[0] - ridge + 6, top, at[2]],
          [at[0], top - 1, at[2]],
          [at[0] + ridge - 6, top, at[2]],
          [at[0] + ridge + 10, top + 7, at[2]],
          [at[0] + ridge + 9, top + 20, at[2]],
        ],
        5.5,
      ),
    );
  // Bars run down the four corners and curl at their ends.
  for (const u of [0, (hw * 2) / round, (hw * 2 + hd * 2) / round, (hw * 4 + hd * 2) / round]) {
    const line = [0.02, 0.25, 0.5, 0.75, 0.97].map((v) => slope(u, v));
    const end = line.at(-1)!;
    meshes.push(bar([...line, [end[0] * 1.03, end[1] + 9, end[2] * 1.03]], 4.2));
  }
  return meshes;
}
