/** A writing desk by candlelight, seen by whoever sits at it. */
import { bit, melt, rounded } from '../../ground/props/build';
import { clouds } from '../../paint/noise';
import type { Mesh, Stuff } from '../../solid/Mesh';
import { block, carved, limb } from '../../solid/shapes';
import { surface } from '../../solid/surface';
import { turn } from '../../solid/vec';
import type { Vista } from '../draw';
import { candle, gold, lacquer } from '../parts';
import { STONE, WOOD } from '../world';

/**
 * paper also makes the rolled letter, and ink also fills the inside of the brush pot, so both
 * colours reach beyond the written sheets.
 */
const paper: Stuff = { color: '#b8a47c', gloss: 0.1 };
const ink: Stuff = { color: '#2a2018' };
const dark: Stuff = { color: '#1c1c22', gloss: 0.7 };

/** A sheet with columns of writing; its ends roll up. */
const sheet = (wide: number, deep: number, columns: number, seed: number): Mesh =>
  surface({
    counts: [Math.ceil(wide * 3), Math.ceil(deep * 3)],
    at(u, v) {
      // Zero over the middle of the sheet, then rising to 1 over the last 0.08 at either end. At v
      // = 0.98 it is (0.48 - 0.42) / 0.08 = 0.75.
      const end = Math.max(0, Math.abs(v - 0.5) - 0.42) / 0.08;
      // Squaring makes the curl start gently: an end of 0.75 lifts the paper by 2.25, and the very
      // edge by 4. The 0.4 holds the sheet above the desk, and the noise adds slight waves.
      return [(u - 0.5) * wide, 0.4 + end ** 2 * 4 + clouds(u * 3, v * 3, 2, seed) * 1.4, (v - 0.5) * deep];
    },
    stuff(u, v) {
      // Counting one column more than is written and shifting by a half leaves a margin of half a
      // column at each side. With 9 columns, u = 0.5 gives 4.5, the middle of column 4.
      const column = u * (columns + 1) - 0.5;
      const i = Math.floor(column);
      // An i of -1 or of columns means a side margin. Column 0 stops halfway down the sheet, and
      // the others stop at 0.84, 0.79 or 0.74 in turn, which gives the text a ragged foot.
      if (i < 0 || i >= columns || v < 0.14 || v > (i ? 0.84 : 0.5) - (i % 3) * 0.05) return paper;
      // Strokes that look like writing from afar.
      const [x, y] = [(column - i - 0.5) * 2.4, ((v * deep) / 5.4) % 1];
      // x runs from -1.2 to 1.2 across a column, so the signs fill its middle half. The last fifth
      // of each 5.4 step down the column stays blank and parts one sign from the next.
      if (Math.abs(x) > 0.6 || y > 0.8) return paper;
      // This must use the same 5.4 as y above, or the noise would jump in the middle of a sign.
      const row = Math.floor((v * deep) / 5.4);
      // The shifts by column and row read another patch of noise for each sign, so they don't
      // repeat. Raising 0.54 thins the strokes.
      return clouds(x * 2.6 + i * 9, y * 4 + row * 7, 2, seed) > 0.54 ? ink : paper;
    },
  });

/**
 * Built with the tip at 0 and the handle upwards. The brushes in the pot are pitched by 180, so
 * their tips point up. Since both height and length grow with tall, the handles all end near
 * height 2: for tall = 10, 44 - 42.
 */
const brush = (long: number): Mesh =>
  rounded(
    [0, 0, 0],
    [
      [0, 0.1, dark],
      [5, 1.3, dark],
      [9, 1.6, { color: '#6a5a44' }],
      [10, 1.3, gold],
      [12, 1.2, { color: '#8a6a3a' }],
      [long, 1.1, { color: '#8a6a3a', gloss: 0.5 }],
      [long + 2, 0.5, lacquer],
    ],
    10,
  );

/**
 * Two hollows are cut from one slab whose top is at 6.4. The wide one goes down to 3 and the
 * narrow one behind it to 1, and they overlap slightly in depth, so they join into one basin with
 * a deeper well.
 */
const inkstone = (): Mesh[] =>
  melt(
    [
      bit(
        carved(
          block([0, 3, 0], [13, 3.4, 18], 2),
          block([0, 7, 3], [10, 4, 11], 2),
          block([0, 6, -11], [9, 5, 4], 2),
        ),
        dark,
      ),
    ],
    1,
    0.7,
  );

/**
 * The first lamp stands at the candle's flame. The candle, its dish, this lamp and the glow in
 * air() each spell out that place, so all four have to move together.
 */
export const scene: Vista = {
  camera: { from: [0, 104, 96], to: [0, 2, 4], angle: 42 },
  light: {
    above: '#2a2c3c',
    below: '#1c120a',
    mirrored: '#a8804a',
    lamps: [
      { at: [-64, 34, -30], color: '#ffb45a', power: 0.3, size: 5, haze: 0.5 },
      { at: [80, 90, 60], color: '#7a8ac8', power: 0.18, size: 30, haze: 0 },
      { at: [-10, 90, 40], color: '#ffb870', power: 0.14, size: 40, haze: 0 },
    ],
  },
  exposure: 0.86,
  // The desk top is the plane at height 0, and what stands on it is placed from there. The sheets
  // are raised by 0.1 or 0.2 so that they don't share the plane of the wood.
  things: () => [
    {
      grain: { size: [40, 3, 2.4], bump: 0.1, tone: 0.4 },
      meshes: [
        surface({
          counts: [60, 60],
          at: (u, v) => [(u - 0.5) * 320, 0, (v - 0.5) * 260],
          stuff: { color: '#5a3420', gloss: 0.6 },
        }),
      ],
    },
    { meshes: [sheet(74, 62, 9, 3)], at: [-4, 0.2, 6], yaw: 3 },
    { meshes: [sheet(40, 52, 5, 6)], at: [64, 0.1, -18], yaw: -16 },
    { meshes: [sheet(36, 46, 4, 9)], at: [-70, 0.1, 40], yaw: 18 },
    { meshes: inkstone(), at: [62, 0, 36], yaw: -10, grain: STONE },
    { meshes: [brush(34)], at: [47, 3, 28], pitch: -92, yaw: 152 },
    {
      at: [24, 0, -46],
      grain: WOOD,
      meshes: [
        rounded(
          [0, 0, 0],
          [
            [0, 8, { color: '#3a5a6a', gloss: 0.8 }],
            [2, 9, { color: '#3a5a6a', gloss: 0.8 }],
            [20, 8, { color: '#4a7080', gloss: 0.8 }],
            [21, 8.6, gold],
            [22, 7, gold],
            [10, 6.4, ink],
          ],
          24,
        ),
      ],
    },
    ...[
      [-3, 10, 8],
      [3, 8, -10],
      [0, 12, 2],
    ].map(([x, tall, roll], i) => ({
      meshes: [brush(30 + tall!)],
      at: [24 + x!, 34 + tall!, -46 + i] as const,
      pitch: 180,
      roll: roll!,
    })),
    { meshes: candle([0, 3, 0], 24, 2.6), at: [-64, 0, -34] as const },
    {
      meshes: [
        rounded(
          [0, 0, 0],
          [
            [0, 11, gold],
            [1, 11.6, gold],
            [2, 9, gold],
            [3, 3, gold],
          ],
          24,
        ),
      ],
      at: [-64, 0, -34] as const,
    },
    // A seal in its box, and a letter with its ribbon.
    {
      meshes: melt(
        [
          bit(block([0, 4, 0], [5, 4, 5], 1), { color: '#8a2a1a', gloss: 0.6 }),
          bit(limb([0, 8, 0], [0, 13, 0], 3, 2), { color: '#8a2a1a', gloss: 0.6 }),
        ],
        1.6,
        0.6,
      ),
      at: [22, 0, 44],
    },
    {
      meshes: melt(
        [
          bit(limb([-17, 3.4, 0], [17, 3.4, 0], 3.4), paper),
          bit(block([0, 3.4, 0], [2, 3.8, 3.8], 1, turn(0)), { color: '#9a2a1c' }),
        ],
        0.5,
        0.6,
      ),
      at: [-28, 0, -36],
      yaw: 24,
    },
  ],
  air(easel) {
    easel.glow([-64, 34, -34], 26, '#ffb050', 0.55);
    easel.dust([-90, 4, -60], [90, 60, 60], 40, '#ffd8a0', 0.3, 6);
  },
};
