/** A great hall: columns, banners, and a seat at its end. */
import { brazier } from '../../ground/props/village';
import { bit, melt, rounded } from '../../ground/props/build';
import { lampion } from '../../ground/props/walls';
import type { Mesh, Stuff } from '../../solid/Mesh';
import { ball, block, limb } from '../../solid/shapes';
import { box } from '../../solid/surface';
import { turn } from '../../solid/vec';
import type { Vista } from '../draw';
import { drape, gold, ground, lacquer, slabs } from '../parts';
import { CLOTH, STONE, WOOD, type Thing } from '../world';

const green: Stuff = { color: '#2a5a38', gloss: 0.3 };
const beam: Stuff = { color: '#4a2418', gloss: 0.4 };

/**
 * The rings run as height, radius and stuff, from the floor up to 520. Two rings at close heights
 * make a step: the gold band ends at radius 25 and the shaft starts two units higher at 22. The
 * top lies above the cross beams, whose undersides are at 438, so a shorter column would stop
 * below them.
 */
const column = (): Mesh[] => [
  rounded(
    [0, 0, 0],
    [
      [0, 36, { color: '#6a665c' }],
      [14, 34, { color: '#6a665c' }],
      [16, 25, gold],
      [24, 25, gold],
      [26, 22, lacquer],
      [380, 21, lacquer],
      [384, 25, gold],
      [400, 25, gold],
      [402, 22, lacquer],
      [520, 22, lacquer],
    ],
    26,
  ),
];

/**
 * Sizes are half extents, so the three steps have their tops at 18, 36 and 54, and the chair's
 * base block (72 less 18) starts exactly at 54. Change the step height and the chair must move
 * with it. Each step is 18 less in half depth but set back by 24, so the fronts fall back by 42
 * and leave a tread, while the backs stay nearly in line. The ring on the chair's back is the band
 * between radius 26 and 34 around y 166.
 */
const seat = (): Mesh[] => [
  ...[0, 1, 2].flatMap((i) =>
    box(
      [0, 9 + i * 18, -i * 24],
      [190 - i * 38, 9, 90 - i * 18],
      (x, _y, side) => (Math.abs(x) < 52 && side !== 'side' ? green : { color: '#6a665c' }),
      6,
    ),
  ),
  ...melt(
    [
      bit(block([0, 92, -50], [56, 8, 32], 4), lacquer),
      bit(block([0, 160, -80], [52, 66, 7], 6), lacquer, (x, y) =>
        Math.hypot(x, y - 166) < 34 && Math.hypot(x, y - 166) > 26 ? gold : undefined,
      ),
      bit(block([0, 72, -50], [48, 18, 26], 3), lacquer),
      ...[-1, 1].flatMap((side) => [
        bit(limb([side * 54, 122, -76], [side * 58, 120, -20], 6), gold),
        bit(limb([side * 56, 92, -22], [side * 58, 120, -20], 5), lacquer),
        bit(limb([side * 50, 222, -80], [side * 76, 250, -78], 7, 3), gold),
        bit(ball([side * 58, 122, -16], 9), gold),
      ]),
      bit(block([0, 232, -80], [54, 7, 8], 4), gold),
      bit(ball([0, 246, -78], [14, 14, 8], turn(45)), gold),
    ],
    2,
    2.6,
  ),
];

/**
 * The lamps at x -140 and 140, z -60 belong to the two braziers placed in things, so a brazier
 * that moves needs its lamp and its glow in air moved too. The pair at z 330 lights the nearer
 * part of the hall.
 */
export const scene: Vista = {
  camera: { from: [0, 172, 760], to: [0, 178, 0], angle: 42 },
  light: {
    above: '#2c3a34',
    below: '#1e1a12',
    mirrored: '#a88a50',
    fog: { color: '#121a14', from: 900, to: 2000, most: 0.8 },
    lamps: [
      { at: [0, 320, -210], color: '#ffc880', power: 5, size: 90, haze: 0.08 },
      { at: [-140, 96, -60], color: '#ff9a4a', power: 1.5, size: 26, haze: 0.08 },
      { at: [140, 96, -60], color: '#ff9a4a', power: 1.5, size: 26, haze: 0.08 },
      { at: [-150, 96, 330], color: '#ff9a4a', power: 2, size: 26, haze: 0.04 },
      { at: [150, 96, 330], color: '#ff9a4a', power: 2, size: 26, haze: 0.04 },
    ],
  },
  exposure: 0.85,
  // The back wall adds 2000 to x before taking the remainder, because % keeps the sign of its left
  // side and x runs from -800 to 800. With the offset, a post 8 wide comes up at a steady step of
  // 130 across the middle.
  things: () => [
    {
      meshes: [
        ground({
          width: 1500,
          depth: 2200,
          at: [0, 0, -200],
          step: 7,
          stuff: slabs(['#3e443e', '#474e46', '#363c37'], 92, 92),
        }),
      ],
      grain: STONE,
    },
    {
      meshes: [
        ground({
          width: 116,
          depth: 1300,
          at: [0, 1.6, 200],
          step: 5,
          // The runner reaches 58 to either side: green up to 44, a dark line up to 50, then 8 of
          // gold. It is laid at height 1.6 so that it does not share a plane with the floor slabs.
          stuff: (x) => (Math.abs(x) > 50 ? gold : Math.abs(x) > 44 ? { color: '#1c3a26' } : green),
        }),
      ],
      grain: CLOTH,
    },
    {
      meshes: box(
        [0, 260, -420],
        [800, 280, 8],
        (x, y) => ((x + 2000) % 130 < 8 || Math.abs(y + 130) < 6 ? beam : { color: '#3a4238' }),
        10,
      ),
      grain: WOOD,
    },
    { meshes: box([0, 450, 0], [760, 12, 14], beam, 12), grain: WOOD },
    { meshes: box([0, 450, -300], [760, 12, 14], beam, 12), grain: WOOD },
    ...[-1, 1].flatMap((side) =>
      [250, -20, -290].map((z): Thing => ({ meshes: column(), at: [side * 262, 0, z], grain: WOOD })),
    ),
    ...[-1, 1].flatMap((side) =>
      [115, -155].map(
        (z): Thing => ({
          grain: CLOTH,
          at: [side * 282, 0, z],
          yaw: side * -62,
          meshes: [
            ...box([0, 400, 0], [52, 3, 3], gold, 8),
            drape({
              from: [-48, 398, 3],
              to: [48, 398, 3],
              long: 250,
              stuff: green,
              trim: gold,
              folds: 4,
              deep: 5,
            }),
          ],
        }),
      ),
    ),
    {
      grain: CLOTH,
      meshes: [
        drape({
          from: [-150, 450, -396],
          to: [-60, 450, -396],
          long: 300,
          stuff: green,
          trim: gold,
          folds: 4,
          deep: 6,
        }),
        drape({
          from: [60, 450, -396],
          to: [150, 450, -396],
          long: 300,
          stuff: green,
          trim: gold,
          folds: 4,
          deep: 6,
        }),
      ],
    },
    { meshes: seat(), at: [0, 0, -240], grain: STONE },
    { meshes: brazier('town', 1), at: [-140, 0, -60] },
    { meshes: brazier('town', 2), at: [140, 0, -60] },
    { meshes: [...lampion([-120, 366, -20], 18), ...lampion([120, 366, -20], 18)] },
  ],
  air(easel) {
    for (const x of [-140, 140]) easel.glow([x, 74, -60], 70, '#ff9a4a', 0.4);
    // Shafts are placed in picture units, unlike the glows, which take points in the scene. The
    // source sits 0.3 of the height above the upper edge, so its starting point stays out of view,
    // and a length of 1.2 brings the light down to about 0.9 of the height.
    easel.shafts(easel.width * 0.5, -easel.height * 0.3, {
      angle: 90,
      spread: 40,
      long: easel.height * 1.2,
      count: 9,
      color: '#ffe0a0',
      alpha: 0.07,
      seed: 3,
    });
    easel.dust([-260, 20, -200], [260, 400, 500], 70, '#ffd090', 0.9, 6);
  },
};
