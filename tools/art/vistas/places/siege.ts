/** The castle at dusk, its torches lit, before the storm. */
import { brazier } from '../../ground/props/village';
import { ALL, bit, melt, rough, rounded } from '../../ground/props/build';
import { palace, roof } from '../../ground/props/roofs';
import { storey } from '../../ground/props/walls';
import { clouds } from '../../paint/noise';
import type { Mesh, Stuff } from '../../solid/Mesh';
import { loft } from '../../solid/loft';
import { block, carved, limb } from '../../solid/shapes';
import { box } from '../../solid/surface';
import type { Vec } from '../../solid/vec';
import { paintAir, WIDTH, HEIGHT } from '../../scenes/air';
import { createCanvas } from '@napi-rs/canvas';
import type { Vista } from '../draw';
import { drape, gold, ground, plank, steel } from '../parts';
import { STONE, type Thing } from '../world';

const brick: Stuff = { color: '#6a5c54' };
const pale: Stuff = { color: '#766860' };
const joint: Stuff = { color: '#2e2624' };

/**
 * Picks the stuff for a point on a wall: rows 24 high, stones 52 wide, joints 2 wide. The large
 * offsets keep the values positive for the remainders.
 */
const stones = (x: number, y: number): Stuff => {
  const row = Math.floor((y + 2000) / 24);
  // Odd rows shift by half a stone, so the upright joints do not line up. The whole part numbers
  // the stone and the fraction is the place within it.
  const along = (x + 3000 + (row % 2) * 26) / 52;
  if ((y + 2000) % 24 < 2 || (along % 1) * 52 < 2) return joint;
  // Mixes the two colours in a fixed way, so a stone keeps one colour over its whole face. At x 0,
  // y 0 the row is 83 and the stone 58, and 406 + 249 = 655 leaves 0, which is pale. Two of the
  // five remainders are pale.
  return (Math.floor(along) * 7 + row * 3) % 5 < 2 ? pale : brick;
};

/** A length of wall with battlements. */
const wall = (half: number, tall: number, deep: number): Mesh[] => [
  ...box([0, tall / 2, 0], [half, tall / 2, deep], (x, y) => stones(x, y), 5),
  ...box([0, tall + 4, 0], [half + 6, 6, deep + 6], pale, 12),
  ...Array.from({ length: Math.floor((half * 2) / 46) }, (_, i) =>
    box([-half + 23 + i * 46, tall + 26, deep - 4], [14, 18, 7], stones, 6),
  ).flat(),
];

/**
 * The block is hollowed by a box and by a round limb of radius 62, which together form an arch
 * with its top at 190; the door behind stands in that recess. Only the front face, beyond z 92,
 * gets the stone pattern. Upwards, the first storey starts on the ledge at 312, and each roof
 * starts slightly below the top of its storey (392 against 396, 470 against 472), so no gap shows.
 */
const gate = (): Mesh[] => [
  ...melt(
    [
      bit(
        carved(
          block([0, 150, 0], [200, 152, 96], 3),
          block([0, 60, 60], [62, 76, 90], 3),
          limb([0, 128, -20], [0, 128, 160], 62),
        ),
        brick,
        (x, y, z) => (z > 92 ? stones(x, y) : undefined),
      ),
    ],
    1,
    5,
  ),
  ...box(
    [0, 96, 34],
    [62, 100, 4],
    (x, y) => (Math.abs((x % 22) - 0) < 1.4 ? joint : Math.abs(Math.abs(y) - 46) < 7 ? steel : plank),
    4,
  ),
  ...box([0, 306, 0], [210, 6, 106], pale, 12),
  ...Array.from({ length: 9 }, (_, i) => box([-176 + i * 44, 328, 98], [13, 18, 7], stones, 6)).flat(),
  ...storey({ at: [0, 312, -10], width: 300, depth: 120, height: 84, colors: palace, bays: 5, door: false }),
  ...roof({ at: [0, 392, -10], width: 400, depth: 220, height: 46, ridge: 180, colors: palace, lift: 20 }),
  ...storey({ at: [0, 424, -16], width: 200, depth: 84, height: 48, colors: palace, bays: 3, door: false }),
  ...roof({ at: [0, 470, -16], width: 300, depth: 170, height: 84, ridge: 110, colors: palace, lift: 22 }),
];

/**
 * The given point is where the shaft meets the metal cup. The flame is three ribs that narrow to
 * 0.5 and drift 4 to the side at the tip, so it leans a little.
 */
const torch = (at: Vec): Mesh[] => [
  rounded(
    at,
    [
      [-16, 1.6, plank],
      [0, 3, steel],
      [3, 5, steel],
    ],
    8,
  ),
  loft(
    {
      bone: 'all',
      sides: 7,
      ribs: [
        { at: [at[0], at[1] + 3, at[2]], width: 5, depth: 5, stuff: { color: '#ff6a14', glow: 2.4 } },
        { at: [at[0] + 1, at[1] + 13, at[2]], width: 5, depth: 5, stuff: { color: '#ffa03a', glow: 3 } },
        { at: [at[0] + 4, at[1] + 30, at[2]], width: 0.5, depth: 0.5, stuff: { color: '#ffe08a', glow: 3 } },
      ],
    },
    ALL,
  ),
];
/**
 * Read in three places: for the meshes, for the glows and for the lamps. The order matters, since
 * the lamps take just the first four, the pair at the gate and the nearer pair on the walls. The z
 * values keep the torches in front of the stone: 108 against the gate's face at 96, and 44 against
 * the wall's at 30.
 */
const torches: Vec[] = [
  [-104, 150, 108],
  [104, 150, 108],
  [-330, 180, 44],
  [330, 180, 44],
  [-560, 180, 44],
  [560, 180, 44],
];

/** Stakes against riders. */
const stakes = (): Mesh[] =>
  melt(
    Array.from({ length: 5 }, (_, i) =>
      bit(limb([(i - 2) * 30, 0, -24], [(i - 2) * 30 + 6, 70, 34], 5, 1), plank),
    ).concat(bit(limb([-76, 28, 0], [76, 28, 0], 4), plank)),
    1,
    2.6,
  );

/**
 * The lamps are moved up by 16 and forward by 14 from their torches, which puts the light at the
 * flame and clear of the wall. The two outer torches have only their mesh and a glow.
 */
export const scene: Vista = {
  camera: { from: [0, 130, 900], to: [0, 232, 0], angle: 42 },
  light: {
    above: '#4a4a78',
    below: '#2a1a18',
    mirrored: '#c87a4a',
    fog: { color: '#6a3428', from: 1100, to: 3400, most: 0.85 },
    sun: { from: [0.8, 0.26, 0.34], color: '#ff8a4a', power: 1.3, soft: 0.06 },
    lamps: torches.slice(0, 4).map(([x, y, z]) => ({
      at: [x, y + 16, z + 14] as Vec,
      color: '#ff8a30',
      power: 1,
      size: 12,
      haze: 0.08,
    })),
  },
  exposure: 0.7,
  backdrop({ g, width, height }) {
    // The sky has its own fixed size, in which the moon and horizon are given, and is stretched to
    // fill the picture.
    const far = createCanvas(WIDTH, HEIGHT);
    paintAir(far.getContext('2d'), {
      sky: ['#1a1230', '#6a2c3c', '#f08a34'],
      cloud: '#4a2230',
      moon: { x: 1260, y: 500, radius: 40, color: '#ffc060' },
      near: '#1e1218',
      far: '#6a3a38',
      horizon: 580,
      seed: 85,
    });
    g.drawImage(far, 0, 0, width, height);
  },
  // The two walls reach from 190 to 1030 on either side, and the gate reaches 200, so they overlap
  // by 10 and leave no slit. The flagpoles start at 220, just under the walls' upper edge at 224,
  // so their feet are hidden.
  things: () => [
    {
      grain: STONE,
      meshes: [
        ground({
          width: 3400,
          depth: 2200,
          step: 18,
          // The bumps, up to 15 either way, shrink to nothing towards x 0 and reach their full
          // size 160 from it. This keeps the road to the gate fairly level.
          height: (x, z) =>
            (clouds(x / 120 + 40, z / 120 + 40, 4, 6) - 0.5) * 30 * Math.min(1, Math.abs(x) / 160),
          stuff: (x) => (Math.abs(x) < 90 ? { color: '#6a5a48' } : { color: '#4a4230' }),
        }),
      ],
    },
    { meshes: gate(), grain: STONE },
    { meshes: wall(420, 214, 30), at: [-610, 0, 0], grain: STONE },
    { meshes: wall(420, 214, 30), at: [610, 0, 0], grain: STONE },
    {
      meshes: [
        rounded(
          [0, 0, 0],
          [
            [0, 110, brick],
            [270, 96, brick],
            [274, 108, pale],
            [300, 108, pale],
            [300, 90, joint],
          ],
          40,
        ),
      ],
      at: [-830, 0, 20],
      grain: STONE,
    },
    {
      meshes: [
        rounded(
          [0, 0, 0],
          [
            [0, 110, brick],
            [270, 96, brick],
            [274, 108, pale],
            [300, 108, pale],
            [300, 90, joint],
          ],
          40,
        ),
      ],
      at: [830, 0, 20],
      grain: STONE,
    },
    { meshes: torches.flatMap(torch) },
    ...[-420, -230, 230, 420].map(
      (x): Thing => ({
        at: [x, 220, 0],
        meshes: [
          rounded(
            [0, 0, 0],
            [
              [0, 3, plank],
              [170, 2.4, plank],
              [174, 5, gold],
              [184, 0.3, gold],
            ],
            8,
          ),
          drape({
            from: [3, 164, 0],
            to: [86, 156, 12],
            long: 62,
            stuff: { color: '#a83a1c' },
            trim: gold,
            folds: 2,
            deep: 9,
          }),
        ],
      }),
    ),
    { meshes: stakes(), at: [-250, 0, 330], yaw: 10 },
    { meshes: stakes(), at: [250, 0, 350], yaw: -14 },
    { meshes: brazier('town', 2), at: [-130, 0, 260], scale: 1.1 },
    { meshes: brazier('town', 4), at: [130, 0, 260], scale: 1.1 },
    {
      meshes: melt([bit(rough(block([0, 10, 0], [40, 18, 26], 6), 10, 4), brick)], 1, 3),
      at: [-380, 0, 380],
      grain: STONE,
    },
  ],
  air(easel) {
    // The glow is set 14 above the torch's point, inside the flame, which reaches from 3 to 30.
    for (const [x, y, z] of torches) easel.glow([x, y + 14, z], 44, '#ff8a30', 0.5);
    // These are the two braziers from things, with their places written out again, so they have to
    // be moved together.
    for (const x of [-130, 130]) easel.glow([x, 76, 260], 60, '#ff8a30', 0.5);
    const { width, height } = easel;
    // Smoke is placed by shares of the picture, not by points in the scene. Two dark clouds frame
    // the castle at the left and right, and the wide, faint, warm one lies low across the ground.
    easel.smoke(width * 0.14, height * 0.3, width * 0.5, height * 0.6, '#1c1014', 0.6, 4);
    easel.smoke(width * 0.9, height * 0.36, width * 0.4, height * 0.6, '#24141a', 0.5, 7);
    easel.smoke(width * 0.5, height * 0.86, width * 1.3, height * 0.24, '#c8784a', 0.22, 9);
    easel.dust([-500, 40, 0], [500, 460, 500], 120, '#ff9a50', 1.2, 6);
  },
};
