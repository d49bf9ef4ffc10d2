/** A hall with heavy curtains; a gong calls the bidders. */
import { bit, melt, rounded } from '../../ground/props/build';
import { lampion } from '../../ground/props/walls';
import type { Mesh, Stuff } from '../../solid/Mesh';
import { block, limb } from '../../solid/shapes';
import { box, surface } from '../../solid/surface';
import type { Vista } from '../draw';
import { bronze, drape, gold, ground, jar, lacquer, plank } from '../parts';
import { CLOTH, STONE, WOOD } from '../world';

const red: Stuff = { color: '#7a1c30', gloss: 0.3 };
const deep: Stuff = { color: '#4a1020', gloss: 0.3 };
const TAU = Math.PI * 2;

/**
 * The disc has its middle at height 186 and a radius of 82. The two cords end about 85 from that
 * middle, just outside the rim, so they need new ends if the disc is moved or resized.
 */
const gong = (): Mesh[] => [
  surface({
    counts: [200, 60],
    at(u, v) {
      const r = v * 82;
      // From the middle outwards: a boss that stands 9 forward and sinks to nothing at v = 0.28,
      // then fine ripples of 0.8, and from v = 0.9 a rim that bends back by up to 9.
      const dent =
        v < 0.28
          ? Math.cos((v / 0.28) * 1.57) * 9
          : v > 0.9
            ? -((v - 0.9) / 0.1) * 9
            : Math.sin(v * 40) * 0.8;
      return [Math.sin(u * TAU) * r, 186 + Math.cos(u * TAU) * r, 6 + dent];
    },
    // Thin bronze rings start at every ninth of the radius, so they lie about 9.1 apart and are
    // about 1.1 wide.
    stuff: (_u, v) => ((v * 9) % 1 < 0.12 ? bronze : gold),
  }),
  ...melt(
    [
      ...[-1, 1].flatMap((side) => [
        bit(limb([side * 112, 0, 0], [side * 108, 300, 0], 8, 7), lacquer),
        bit(block([side * 114, 6, 0], [14, 7, 46], 4), lacquer),
        bit(limb([side * 108, 296, 0], [side * 146, 318, 0], 7, 3), gold),
        bit(limb([side * 50, 292, 2], [side * 46, 258, 6], 1.8), { color: '#b8862e' }),
      ]),
      bit(limb([-112, 296, 0], [112, 296, 0], 8), lacquer),
      bit(limb([-110, 40, 0], [110, 40, 0], 6), lacquer),
    ],
    3,
    2.4,
  ),
];

/** A table with what is on offer. */
const table = (goods: Mesh[]): Mesh[] => [
  ...box([0, 70, 0], [66, 4, 34], lacquer, 6),
  ...[-56, 56].flatMap((x) => [-26, 26].flatMap((z) => box([x, 34, z], [5, 34, 5], lacquer, 8))),
  drape({ from: [-68, 75, 35], to: [68, 75, 35], long: 38, stuff: deep, trim: gold, folds: 7, deep: 3 }),
  ...goods,
];

/**
 * The two side lamps hang 20 in front of the lampions in things, at the same height, and so have
 * to move with them.
 */
export const scene: Vista = {
  camera: { from: [0, 160, 540], to: [0, 166, 0], angle: 42 },
  light: {
    above: '#3c2a3c',
    below: '#2a1414',
    mirrored: '#c88a50',
    fog: { color: '#16080c', from: 640, to: 1500 },
    lamps: [
      { at: [0, 300, 170], color: '#ffc070', power: 3, size: 90, haze: 0.05 },
      { at: [-290, 270, 60], color: '#ff8a50', power: 1.8, size: 50, haze: 0.1 },
      { at: [290, 270, 60], color: '#ff8a50', power: 1.8, size: 50, haze: 0.1 },
    ],
  },
  exposure: 0.85,
  // The top of the stage is at 14 + 14 = 28, which is why the gong and both tables stand at y =
  // 28. On a table the board ends at 74, and the jars start at 75. Each side curtain begins at its
  // outer corner, because tied gathers the cloth towards from; swapping the corners would pull it
  // across the gong. The short valance at z = 46 hangs in front of them and covers their upper
  // edges.
  things: () => [
    {
      meshes: [
        ground({
          width: 1500,
          depth: 1200,
          step: 6,
          // The boards are 52 wide with a dark joint of 2. Adding 3000 keeps the number above zero
          // for the whole floor, which starts at x = -750: a negative remainder would pass the
          // test for the joint and darken nearly all of the left half.
          stuff: (x) => ((x + 3000) % 52 < 2 ? { color: '#1a0c0a' } : { color: '#4a281c', gloss: 0.7 }),
        }),
      ],
      grain: WOOD,
    },
    {
      meshes: [
        ...box(
          [0, 14, -60],
          [330, 14, 150],
          (_x, _y, side) => (side === 'top' ? { color: '#5a1a24' } : plank),
          8,
        ),
        ...box([0, 27, 92], [332, 3, 4], gold, 12),
      ],
      grain: WOOD,
    },
    { meshes: gong(), at: [0, 28, -70], grain: STONE },
    {
      grain: CLOTH,
      meshes: [
        drape({ from: [-520, 430, -190], to: [520, 430, -190], long: 440, stuff: deep, folds: 24, deep: 15 }),
        drape({
          from: [-500, 430, 20],
          to: [-150, 430, -30],
          long: 396,
          stuff: red,
          trim: gold,
          folds: 11,
          deep: 17,
          tied: 0.8,
        }),
        drape({
          from: [500, 430, 20],
          to: [150, 430, -30],
          long: 396,
          stuff: red,
          trim: gold,
          folds: 11,
          deep: 17,
          tied: 0.8,
        }),
        drape({
          from: [-500, 430, 46],
          to: [500, 430, 46],
          long: 86,
          stuff: red,
          trim: gold,
          folds: 20,
          deep: 10,
        }),
      ],
    },
    {
      meshes: table([
        jar([-30, 75, 0], 15, '#5a8a9a', '#5a8a9a'),
        jar([30, 75, 2], 12, '#9a8a5a', '#7a2a1a'),
      ]),
      at: [-226, 28, 20],
      yaw: 14,
      grain: STONE,
    },
    {
      meshes: table([
        ...box([0, 88, 0], [30, 12, 15], lacquer, 5),
        ...box([0, 101, 0], [32, 2, 17], gold, 5),
      ]),
      at: [226, 28, 20],
      yaw: -14,
      grain: STONE,
    },
    {
      meshes: [
        ...lampion([-290, 270, 40], 17),
        ...lampion([290, 270, 40], 17),
        rounded(
          [-290, 290, 40],
          [
            [0, 1, gold],
            [160, 1, gold],
          ],
          6,
        ),
        rounded(
          [290, 290, 40],
          [
            [0, 1, gold],
            [160, 1, gold],
          ],
          6,
        ),
      ],
    },
  ],
  air(easel) {
    // The gong's middle lies at 28 + 186 = 214 in the scene, and the glow sits there, slightly in
    // front of the disc.
    easel.glow([0, 214, -50], 140, '#ffb860', 0.22);
    easel.dust([-300, 40, 0], [300, 330, 260], 60, '#ffc890', 0.8, 6);
  },
};
