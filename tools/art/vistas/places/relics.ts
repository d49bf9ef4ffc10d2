/** An altar in a cave, lit by candles. */
import { bit, melt, rough, rounded } from '../../ground/props/build';
import { dice } from '../../paint/noise';
import type { Mesh, Stuff } from '../../solid/Mesh';
import { ball, block, limb } from '../../solid/shapes';
import { surface } from '../../solid/surface';
import type { Vec } from '../../solid/vec';
import { clouds } from '../../paint/noise';
import type { Vista } from '../draw';
import { candle, gold } from '../parts';
import { ROCK, STONE } from '../world';

const rock: Stuff = { color: '#6a5d52', gloss: 0.12 };
const cut: Stuff = { color: '#8a7c68', gloss: 0.2 };

/** The hollow that the altar stands in. */
const cave = (): Mesh =>
  surface({
    counts: [220, 120],
    // The angle a runs from -135 to 135 degrees with zero at the back, which leaves a quarter of
    // the circle open towards the camera. The other angle goes to about 101 degrees, a little past
    // straight up, so the roof closes overhead. Noise moves the radius of 520 by up to 95 either
    // way.
    at(u, v) {
      const a = (u - 0.5) * Math.PI * 1.5;
      const up = v * Math.PI * 0.56;
      const lump = (clouds(u * 14 + 3, v * 8 + 5, 5, 3) - 0.5) * 190;
      const r = 520 + lump;
      return [
        Math.sin(a) * Math.cos(up) * r * 1.2,
        Math.sin(up) * r * 0.95 - 6,
        -Math.cos(a) * Math.cos(up) * r * 0.9 - 20,
      ];
    },
    stuff: rock,
  });

const floor = (): Mesh =>
  surface({
    counts: [160, 120],
    at: (u, v) => [(u - 0.5) * 1500, (clouds(u * 16, v * 12, 4, 8) - 0.5) * 16, (v - 0.5) * 1200],
    stuff: rock,
  });

/**
 * Filled once when the module loads and then read by both things and air, so that the glows sit on
 * the same candles that are built.
 */
const candles: [Vec, number][] = [];
{
  // The block keeps this roll apart from the one in stalactites. Rolls are used in the order x, z,
  // height, so an added one changes the candles after it.
  const roll = dice(12);
  // Each side gets eleven candles between 104 and 196 from the middle. The first four start at
  // height 32, close to the top of the upper step at 33; the other seven start at 0 and stand
  // further forward.
  for (const side of [-1, 1])
    for (let i = 0; i < 11; i++)
      candles.push([
        [side * (104 + roll() * 92), i < 4 ? 32 : 0, (i < 4 ? 8 : 40) + roll() * 60 - 10],
        10 + roll() * 26,
      ]);
}

const stalactites = (): Mesh[] => {
  const roll = dice(5);
  return melt(
    Array.from({ length: 26 }, () => {
      // Only the length affects how far the tip hangs down: a length of 100 ends at 470 - 130 =
      // 340, and the range goes from 392 down to about 197. The upper ends start at 500, about
      // where the roof of the cave is.
      const [x, z, long] = [(roll() - 0.5) * 900, -330 + roll() * 240, 60 + roll() * 150];
      return bit(
        rough(limb([x, 500, z], [x + 5, 470 - long * 1.3, z + 4], 30 + roll() * 18, 2), 10, 4),
        rock,
      );
    }),
    10,
    7,
  );
};

/** Two pillars and a slab behind the altar, with a ring of signs that glow. */
const shrine = (): Mesh[] => [
  ...melt(
    [
      ...[-1, 1].flatMap((side) => [
        bit(rough(block([side * 150, 20, -92], [34, 20, 34], 4), 4, 5), cut),
        bit(rough(limb([side * 150, 30, -92], [side * 150, 290, -92], 22, 20), 5, 6), cut),
        bit(rough(block([side * 150, 300, -92], [36, 12, 36], 4), 4, 7), cut),
      ]),
      bit(rough(block([0, 326, -92], [210, 15, 34], 5), 5, 8), cut),
      bit(rough(block([0, 352, -92], [230, 9, 42], 5), 5, 8), cut),
    ],
    2,
    3.4,
  ),
  surface({
    counts: [260, 14],
    // A flat ring from radius 66 to 88 around height 190, standing between the pillars.
    at(u, v) {
      const a = u * Math.PI * 2;
      const r = 66 + v * 22;
      return [Math.sin(a) * r, 190 + Math.cos(a) * r, -96];
    },
    stuff: (u, v) => {
      // The circle is cut into 32 parts, and the even ones carry a sign in the middle half of the
      // width, so there are 16 with gaps of the same size. The thin edges at both rims glow as
      // well.
      const sign = Math.floor(u * 32) % 2 === 0 && v > 0.25 && v < 0.75;
      return sign || v < 0.08 || v > 0.92 ? { color: '#ffb040', glow: 0.55 } : gold;
    },
  }),
];

/**
 * The two orange lamps at x -168 and 168 stand in for the groups of candles, which have no lamps
 * of their own. The blue ones come from high up at the sides and set the rock off from the warm
 * middle.
 */
export const scene: Vista = {
  camera: { from: [0, 150, 520], to: [0, 146, 0], angle: 41 },
  light: {
    above: '#2c3350',
    below: '#24160e',
    mirrored: '#7a5a34',
    fog: { color: '#0e0a10', from: 560, to: 1500, most: 0.9 },
    lamps: [
      { at: [0, 170, 40], color: '#ffb648', power: 1.3, size: 40, haze: 0.22 },
      { at: [-168, 66, 70], color: '#ff8a2e', power: 0.9, size: 60, haze: 0.16 },
      { at: [168, 66, 70], color: '#ff8a2e', power: 0.9, size: 60, haze: 0.16 },
      { at: [-420, 380, 40], color: '#4a6cc0', power: 6, size: 90, haze: 0.02 },
      { at: [420, 300, -180], color: '#4a6cc0', power: 3, size: 90, haze: 0.02 },
    ],
  },
  // The gold on the altar's front is the outline of two panels centred at x -60 and 60: inside 26
  // by 18, but outside 22 by 14, which leaves a border 4 wide. The test for z above 20 is looser
  // than the face at 28 because the block is roughened. The bowl starts at 94, the top of the
  // altar's slab.
  things: () => [
    { meshes: [cave(), floor(), ...stalactites()], grain: ROCK },
    { meshes: shrine(), grain: STONE },
    {
      grain: STONE,
      meshes: melt(
        [
          bit(rough(block([0, 8, 0], [210, 9, 96], 3), 3, 1), cut),
          bit(rough(block([0, 24, -4], [160, 9, 70], 3), 3, 2), cut),
          bit(rough(block([0, 56, -8], [92, 30, 36], 3), 3, 3), cut, (x, y, z) =>
            z > 20 &&
            Math.abs(y - 56) < 18 &&
            Math.abs(Math.abs(x) - 60) < 26 &&
            (Math.abs(y - 56) > 14 || Math.abs(Math.abs(x) - 60) > 22)
              ? gold
              : undefined,
          ),
          bit(rough(block([0, 88, -8], [106, 6, 44], 3), 2, 4), cut),
        ],
        1,
        2.4,
      ),
    },
    {
      meshes: [
        rounded(
          [0, 94, -4],
          [
            [0, 24, gold],
            [4, 22, gold],
            [7, 10, gold],
            [18, 7, gold],
            [26, 14, gold],
            [32, 26, gold],
            [36, 28, gold],
            [37, 24, gold],
          ],
          32,
        ),
        ...melt([bit(ball([0, 146, -4], 12), { color: '#ffcf7a', glow: 1.6 })], 1, 1.2),
      ],
    },
    { meshes: candles.flatMap(([at, tall]) => candle(at, tall)) },
  ],
  air(easel) {
    easel.glow([0, 146, -4], 90, '#ffb648', 0.5);
    // The flame is found from the foot of the candle plus its height, with 8 more to reach above
    // the wax.
    for (const [at, tall] of candles) easel.glow([at[0], at[1] + tall + 8, at[2]], 16, '#ff9a3a', 0.5);
    easel.dust([-300, 20, -100], [300, 300, 250], 110, '#ffb860', 0.8);
  },
};
