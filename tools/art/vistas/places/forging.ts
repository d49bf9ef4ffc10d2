/** A smithy at night: the anvil before the open fire. */
import { bit, melt, rough, rounded } from '../../ground/props/build';
import type { Mesh, Stuff } from '../../solid/Mesh';
import { ball, block, carved, limb } from '../../solid/shapes';
import { box } from '../../solid/surface';
import { turn } from '../../solid/vec';
import type { Vista } from '../draw';
import { embers, ground, plank, slabs, steel } from '../parts';
import { STONE, WOOD } from '../world';

const brick: Stuff = { color: '#6a4a3a', gloss: 0.15 };
const joint: Stuff = { color: '#2c221c' };
const iron: Stuff = { color: '#4a4d54', metal: 0.6, gloss: 0.7 };

/**
 * Courses are 15 high and bricks 34 long, with odd rows shifted by half a brick. At y = 5, row 60,
 * x = -16 falls on a joint. At y = 20, row 61, the same x gives 17, the middle of a brick.
 */
const bricks = (x: number, y: number): Stuff => {
  const row = Math.floor((y + 900) / 15);
  // The 900 keeps the remainders positive for coordinates above -900. Below that, % would turn
  // negative and everything there would count as joint.
  const along = (x + 900 + (row % 2) * 17) % 34;
  return along < 2 || (y + 900) % 15 < 2 ? joint : brick;
};

/**
 * The heights fit together: the iron foot begins at 51, where the wooden block ends, and the flat
 * top is at 103. The blade's underside, at 103.4, is set to lie just above it, so a change of
 * height here has to be carried over to blade().
 */
const anvil = (): Mesh[] => [
  ...melt(
    [
      bit(block([0, 94, 0], [38, 9, 15], 2), iron),
      bit(limb([36, 96, 0], [84, 99, 0], 11, 1.5, 1), iron),
      bit(limb([0, 62, 0], [0, 90, 0], 13, 15), iron),
      bit(block([0, 58, 0], [26, 7, 17], 3), iron),
    ],
    5,
    1.7,
  ),
  rounded(
    [0, 0, 0],
    [
      [0, 36, plank],
      [8, 35, plank],
      [10, 36.5, iron],
      [16, 36.5, iron],
      [18, 34, plank],
      [51, 33, plank],
      [52, 0.1, { color: '#8a6a44' }],
    ],
    28,
  ),
];

/** A blade on the anvil, still red from the fire. */
const blade = (): Mesh[] =>
  melt(
    [
      bit(block([-8, 105, 4], [62, 1.6, 5], 1, turn(8)), steel, (x) =>
        x > -30 ? { color: '#ff6a1c', glow: Math.min(2.6, (x + 30) / 26) } : undefined,
      ),
      bit(limb([-92, 105, 16], [-68, 105, 12], 3.4), plank),
    ],
    1,
    1.1,
  );

/**
 * The mouth is a box with a rounded vault over it, both cut from the main block before it is
 * roughened. The cut ends at z = -260 while the block goes back to -300, so a back wall remains.
 * The embers in things() are 64 to each side and fit the opening of 70.
 */
const furnace = (): Mesh[] =>
  melt(
    [
      bit(
        rough(
          carved(
            block([0, 150, -230], [150, 170, 70], 8),
            block([0, 78, -170], [70, 48, 90], 4),
            ball([0, 122, -170], [70, 52, 90]),
          ),
          5,
          3,
        ),
        brick,
        (x, y, z) => {
          // Below height 122 the second part is zero and the distance is simply |x|, which gives
          // straight sides. Above it the factor 1.35 flattens the curve, so the outer edge peaks
          // near 190 instead of 214.
          const arch = Math.hypot(x, Math.max(0, y - 122) * 1.35);
          // The band from 66 to 92 follows the rim of the opening as a frame of paler stone. The z
          // test keeps it on the front face, and the y test starts it just about at the top of the
          // hearth slab.
          if (z > -172 && arch < 92 && arch > 66 && y > 28) return { color: '#8a7058' };
          return bricks(x, y);
        },
      ),
      bit(rough(block([0, 14, -180], [190, 16, 70], 4), 4, 4), { color: '#5a5048' }),
    ],
    1,
    3.2,
  );

/**
 * Tools hang from a rail at 226, alternating by index: the odd ones are blades with a guard, the
 * even ones hammers with the head down. That makes two blades and three hammers on each rack.
 */
const rack = (): Mesh[] => [
  ...box([0, 226, -268], [120, 5, 4], plank, 12),
  ...[-92, -52, -12, 30, 72].flatMap((x, i) =>
    melt(
      i % 2
        ? [
            bit(block([x, 160, -262], [5, 52, 1.2], 1), steel),
            bit(limb([x, 212, -262], [x, 232, -262], 2.6), plank),
            bit(block([x, 211, -262], [14, 2, 2.5], 1), { color: '#9a7030', metal: 0.6 }),
          ]
        : [
            bit(limb([x, 120, -262], [x, 228, -262], 2.4), plank),
            bit(block([x, 122, -262], [16, 9, 8], 2), iron),
          ],
      0.6,
      1.8,
    ),
  ),
];

/**
 * The strongest lamp burns in the mouth of the furnace. The weak one, at 0.35, hangs close over
 * the anvil, where little power is enough for the light of the hot blade.
 */
export const scene: Vista = {
  camera: { from: [-10, 150, 400], to: [-10, 122, 0], angle: 42 },
  light: {
    above: '#2a3048',
    below: '#2c160c',
    mirrored: '#a0643a',
    fog: { color: '#140b08', from: 500, to: 1400 },
    lamps: [
      { at: [0, 100, -150], color: '#ff6a1c', power: 5, size: 80, haze: 0.14 },
      { at: [-40, 125, 20], color: '#ff8a3a', power: 0.35, size: 30, haze: 0.1 },
      { at: [420, 330, 180], color: '#5a7ac8', power: 4, size: 90, haze: 0 },
      { at: [-260, 260, 300], color: '#ffb070', power: 3.4, size: 90, haze: 0 },
    ],
  },
  // The anvil and the blade share one position and yaw, and must keep doing so for the blade to
  // lie on the iron. The back wall adds its centre height of 220 before asking bricks(), so that
  // its courses count from the floor. In the tub, the last rows turn back down inside the rim, and
  // the near-zero radius closes the water at 66, which is 10 below the edge.
  things: () => [
    { meshes: [...box([0, 220, -296], [760, 260, 8], (x, y) => bricks(x, y + 220), 5)], grain: STONE },
    {
      meshes: [
        ground({ width: 1500, depth: 900, stuff: slabs(['#4a4038', '#544940', '#3f3730'], 92, 70), step: 5 }),
      ],
      grain: STONE,
    },
    { meshes: furnace(), grain: STONE },
    { meshes: embers([0, 34, -190], [64, 16, 46], 4) },
    { meshes: anvil(), at: [-30, 0, 40], yaw: 16, grain: STONE },
    { meshes: blade(), at: [-30, 0, 40], yaw: 16 },
    { meshes: rack(), at: [-330, 0, 0], grain: WOOD },
    { meshes: rack(), at: [340, 0, 0], grain: WOOD },
    {
      at: [250, 0, -60],
      grain: WOOD,
      meshes: [
        rounded(
          [0, 0, 0],
          [
            [0, 40, plank],
            [6, 42, iron],
            [12, 43, iron],
            [14, 42, plank],
            [60, 46, plank],
            [66, 46, iron],
            [74, 45, iron],
            [76, 40, plank],
            [66, 38, { color: '#1a2a3a', gloss: 0.9 }],
            [66, 0.1, { color: '#1a2a3a', gloss: 0.9 }],
          ],
          30,
        ),
      ],
    },
    {
      at: [-290, 0, -20],
      grain: WOOD,
      meshes: [
        ...box([0, 74, 0], [96, 5, 40], plank, 6),
        ...[-80, 80].flatMap((x) => [-28, 28].flatMap((z) => box([x, 35, z], [6, 35, 6], plank, 8))),
        ...melt(
          [
            bit(limb([-50, 84, 0], [20, 84, 14], 3), plank),
            bit(block([26, 88, 15], [10, 9, 17], 2, turn(12)), iron),
          ],
          1,
          1.8,
        ),
      ],
    },
  ],
  // The first cloud of sparks is wide and rises from the fire. The second is smaller and gathers
  // round the anvil.
  air(easel) {
    easel.glow([0, 96, -160], 210, '#ff6a1c', 0.35);
    easel.dust([-90, 100, -60], [110, 330, 110], 150, '#ffa03a', 0.7, 4);
    easel.dust([-60, 104, 20], [40, 180, 70], 60, '#ffd08a', 0.45, 8);
    // Projects a point just above the furnace, whose top is at 320, so the smoke follows it under
    // any camera. Its size is a share of the canvas.
    const [x, y] = easel.eye.see([0, 330, -200]);
    easel.smoke(x, y, easel.width * 0.7, easel.height * 0.5, '#6a4030', 0.22, 5);
  },
};
