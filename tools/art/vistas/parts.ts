/** Things that several scenes are furnished with. */
import { bit, melt, rough, rounded } from '../ground/props/build';
import { clouds, smooth } from '../paint/noise';
import type { Mesh, Stuff } from '../solid/Mesh';
import { ball, block, limb, ring } from '../solid/shapes';
import { surface } from '../solid/surface';
import type { Vec } from '../solid/vec';

/**
 * These stuffs are shared objects: gold also colours the rim of the cauldron below and serves the
 * arena and the auction hall, so a change to it here shows in all of them.
 */
export const gold: Stuff = { color: '#c9963c', metal: 0.8, gloss: 0.6 };
export const bronze: Stuff = { color: '#7a5428', metal: 0.7, gloss: 0.5 };
export const steel: Stuff = { color: '#6a7078', metal: 0.7, gloss: 0.6 };
export const plank: Stuff = { color: '#5a3a22', gloss: 0.2 };
export const lacquer: Stuff = { color: '#5a1a10', gloss: 0.6 };

/** A candle with its flame: how high it still is. */
export function candle(at: Vec, tall: number, r = 3.4): Mesh[] {
  const wax: Stuff = { color: '#e8d8b0', gloss: 0.4, glow: 0.12 };
  const flame = (color: string, glow: number): Stuff => ({ color, glow });
  // The wax and the flame are separate turned shapes on the same foot. The wax ends at tall + 0.6
  // and the flame starts at tall + 1.5, so a small gap stays between them: with tall 20 the flame
  // runs from 21.5 to 34. The flame keeps its size whatever r is.
  return [
    rounded(at, [
      [0, r * 1.7, wax],
      [1.5, r * 1.2, wax],
      [3, r, wax],
      [tall, r, wax],
      [tall + 0.6, r * 0.7, wax],
    ]),
    rounded(
      at,
      [
        [tall + 1.5, 0.5, flame('#ff9a3a', 3)],
        [tall + 4, 2, flame('#ffb04a', 4)],
        [tall + 8, 1.3, flame('#ffd88a', 5)],
        [tall + 14, 0.1, flame('#ffd88a', 3)],
      ],
      8,
    ),
  ];
}

export interface Ground {
  width: number;
  depth: number;
  /**
   * A function here gets x and z with the shift of at already added, not distances from the middle
   * of the ground.
   */
  stuff: Stuff | ((x: number, z: number) => Stuff);
  /** How high it is at a place. */
  height?: (x: number, z: number) => number;
  /** Where its middle lies. */
  at?: Vec;
  /** Centimetres between its points. */
  step?: number;
}

export function ground({ width, depth, stuff, height = () => 0, at = [0, 0, 0], step = 12 }: Ground): Mesh {
  const x = (u: number): number => (u - 0.5) * width + at[0];
  const z = (v: number): number => (v - 0.5) * depth + at[2];
  // Rounding up keeps the spacing from growing past step: a width of 1900 at step 8 is 237.5 and
  // gives a count of 238.
  return surface({
    counts: [Math.ceil(width / step), Math.ceil(depth / step)],
    // The height is asked for at the shifted x and z and then added to at[1], so moving the ground
    // slides it across its pattern of hills instead of carrying the hills along.
    at: (u, v) => [x(u), at[1] + height(x(u), z(v)), z(v)],
    stuff: typeof stuff === 'function' ? (u, v) => stuff(x(u), z(v)) : stuff,
  });
}

/** Stone slabs with dark joints, each of its own shade. */
export function slabs(color: string[], wide: number, deep: number): (x: number, z: number) => Stuff {
  const stuffs = color.map((c): Stuff => ({ color: c, gloss: 0.35 }));
  const joint: Stuff = { color: '#1c1916' };
  return (x, z) => {
    const row = Math.floor(z / deep);
    // Odd rows move by half a slab, as in brickwork. Below z = 0 an odd row gives a remainder of
    // -1, which still counts as true, so the bond holds there too.
    const along = x / wide + (row % 2 ? 0.5 : 0);
    const i = Math.floor(along);
    const [fx, fz] = [(along - i) * wide, z - row * deep];
    // The joint is cut from the low edges of a slab only, so neighbours share one joint 2.5 wide
    // and not two.
    if (fx < 2.5 || fz < 2.5) return joint;
    // The remainder can be negative left of or behind the origin, hence Math.abs. With three
    // shades, i = -2 and row = 1 give -14 + 13 = -1, so shade 1. The list of colours must not be
    // empty.
    return stuffs[Math.abs((i * 7 + row * 13) % stuffs.length)]!;
  };
}

export interface Drape {
  /** From one upper corner to the other. */
  from: Vec;
  to: Vec;
  /**
   * The drop from the upper edge to the hem, measured straight down.
   */
  long: number;
  stuff: Stuff;
  trim?: Stuff;
  folds?: number;
  /** How deep the folds are. */
  deep?: number;
  /** How far it is gathered towards its first corner at half height: 0 to 1. */
  tied?: number;
}

/** Cloth that hangs in folds. */
export function drape({ from, to, long, stuff, trim, folds = 7, deep = 9, tied = 0 }: Drape): Mesh {
  // Only x and z count here. Two corners right above each other would give 0 and turn the next
  // line into a division by zero.
  const wide = Math.hypot(to[0] - from[0], to[2] - from[2]);
  // A level direction of length 1, square to the upper edge, along which the folds swing. An edge
  // that runs along x folds purely in z.
  const out: Vec = [-(to[2] - from[2]) / wide, 0, (to[0] - from[0]) / wide];
  return surface({
    counts: [folds * 14, 50],
    at(u, v) {
      // The cloth narrows down to v = 0.62 and then opens a little towards the hem. With tied 0.8
      // it keeps 0.2 of its width at the waist and 0.376 at the hem; with tied 0 it hangs at full
      // width.
      const waist = 1 - tied * (smooth(0, 0.62, v) - 0.22 * smooth(0.62, 1, v));
      const s = u * waist;
      // The folds are shallow at the rail and full at the hem: with deep 9 they swing by 3.15
      // above and 9 below. The inner sine bends their lines so that they don't run dead straight.
      const fold =
        Math.sin(u * folds * Math.PI * 2 + Math.sin(v * 3 + u * 9) * 0.5) * deep * (0.35 + 0.65 * v);
      return [
        from[0] + (to[0] - from[0]) * s + out[0] * fold,
        from[1] + (to[1] - from[1]) * s - long * v - Math.sin(u * Math.PI) * long * 0.03,
        from[2] + (to[2] - from[2]) * s + out[2] * fold,
      ];
    },
    // With a trim there are two bands, a broad one at the hem and a thin one just above it. On
    // cloth 210 long they cover the last 9.45 and the stretch from 192.15 to 195.3.
    stuff: (_u, v) => (trim && (v > 0.955 || (v > 0.915 && v < 0.93)) ? trim : stuff),
  });
}

/** A wall of rock round the viewer's sight, open above. */
export const rockWall = (width: number, tall: number, z: number, stuff: Stuff, seed = 3): Mesh =>
  surface({
    counts: [200, 90],
    // The foot ends at -20, below the floor, so no gap shows there. The sides come forward with
    // the square of the distance from the middle, by 382.5 at the edges of a wall 1700 wide.
    // Dividing by 110 keeps the lumps the same size on a wall of another width.
    at: (u, v) => [
      (u - 0.5) * width,
      (1 - v) * tall - 20,
      z +
        Math.abs(u - 0.5) ** 2 * width * 0.9 +
        (clouds(u * (width / 110), v * (tall / 110), 5, seed) - 0.5) * 200,
    ],
    stuff,
  });

/** A cauldron on three legs with two handles. */
export function cauldron(r: number, stuff: Stuff, brew: Stuff): Mesh[] {
  // The outline climbs the outside, turns over the gold rim and drops inside to 1.5 r, where the
  // brew runs flat to the middle. The pairs must stay in this order, since the same list draws the
  // belly, the lip and the surface of the brew.
  return [
    rounded(
      [0, 0, 0],
      [
        [r * 0.62, r * 0.2, stuff],
        [r * 0.68, r * 0.62, stuff],
        [r * 0.9, r * 0.92, stuff],
        [r * 1.2, r, stuff],
        [r * 1.5, r * 0.9, stuff],
        [r * 1.56, r * 0.98, gold],
        [r * 1.66, r * 0.98, gold],
        [r * 1.68, r * 0.86, stuff],
        [r * 1.5, r * 0.82, brew],
        [r * 1.5, 0.1, brew],
      ],
      48,
    ),
    ...melt(
      [0, 1, 2].map((i) => {
        // The added half turn puts the first leg at the back, towards negative z, and the other
        // two in front.
        const a = (i * Math.PI * 2) / 3 + Math.PI;
        const [x, z] = [Math.sin(a) * r * 0.72, Math.cos(a) * r * 0.72];
        return bit(limb([x * 1.25, 0, z * 1.25], [x, r * 0.85, z], r * 0.11, r * 0.17), stuff);
      }),
      1,
      r / 26,
    ),
    ...melt(
      [-1, 1].map((side) =>
        bit(
          ring([side * r * 0.95, r * 1.78, 0], r * 0.24, r * 0.055, [
            [0, 1, 0],
            [1, 0, 0],
            [0, 0, 1],
          ]),
          gold,
        ),
      ),
      1,
      r / 30,
    ),
  ];
}

/** A jar with a cloth over its mouth. */
export const jar = (at: Vec, r: number, color: string, lid = '#8a2a1a'): Mesh => {
  const clay: Stuff = { color, gloss: 0.6 };
  const cloth: Stuff = { color: lid };
  // The cloth flares out over the neck: with r = 15 the neck narrows to 7.5 at height 26.25, and
  // the cloth is 9.3 wide in radius at 27. The whole jar is 2.15 r high.
  return rounded(
    at,
    [
      [0, r * 0.6, clay],
      [r * 0.5, r * 0.95, clay],
      [r * 1.1, r, clay],
      [r * 1.6, r * 0.72, clay],
      [r * 1.75, r * 0.5, clay],
      [r * 1.8, r * 0.62, cloth],
      [r * 2.05, r * 0.5, cloth],
      [r * 2.15, r * 0.1, cloth],
    ],
    16,
  );
};

/** Coals that glow between dark ones. */
export const embers = (at: Vec, half: Vec, seed = 1): Mesh[] =>
  melt(
    [
      bit(rough(ball(at, half), 9, seed, 5), { color: '#1c100c' }, (x, _y, z) => {
        const heat = clouds(x / 7 + 40, z / 7 + 40, 3, seed);
        // Only places above 0.5 glow, with a strength of at least 2, and from 0.6 they turn from
        // red to yellow. The rest gives undefined and stays with the dark stuff.
        return heat > 0.5 ? { color: heat > 0.6 ? '#ffb04a' : '#ff5a14', glow: heat * 4 } : undefined;
      }),
    ],
    1,
    1.8,
  );

/**
 * The last argument goes to melt as its cell, so a thin or finely worn slab needs a smaller one to
 * keep its shape.
 */
export const slab = (at: Vec, half: Vec, stuff: Stuff, worn = 2.5, seed = 1, cell = 2.6): Mesh[] =>
  melt([bit(rough(block(at, half, 2), worn, seed), stuff)], 1, cell);
