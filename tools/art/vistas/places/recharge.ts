/** A vault whose round door stands half open. */
import { bit, melt, rough, rounded } from '../../ground/props/build';
import { dice } from '../../paint/noise';
import type { Mesh, Stuff } from '../../solid/Mesh';
import { ball, block } from '../../solid/shapes';
import { box, surface } from '../../solid/surface';
import { turn, type Vec } from '../../solid/vec';
import type { Vista } from '../draw';
import { bronze, gold, ground, slabs } from '../parts';
import { STONE, type Thing } from '../world';

const wall: Stuff = { color: '#5a5048', gloss: 0.2 };
const joint: Stuff = { color: '#221c18' };
const TAU = Math.PI * 2;
/**
 * Height of the centre and radius of the round opening. The wall, the frame, the passage and the
 * door are all built from these two. The glow in air has the centre written out as 168 and must be
 * changed by hand.
 */
const [MIDDLE, RADIUS] = [168, 132];

/** A wall of large blocks with a round hole. */
const front = (): Mesh =>
  surface({
    counts: [420, 90],
    // Here u goes round the hole and v goes outwards, from radius 144 to 784. The power of 1.5
    // sets the rows closer together near the hole: v 0.5 gives about 370, not the halfway 464. The
    // wall's rim lies under the frame, which covers radius 126 to 156.
    at(u, v) {
      const a = u * TAU;
      const r = RADIUS + 12 + v ** 1.5 * 640;
      return [Math.sin(a) * r, MIDDLE + Math.cos(a) * r, -70];
    },
    // The radius repeats the formula in at, so that the joints are worked out for the very point
    // being coloured. Change one and the courses bend.
    stuff(u, v) {
      const r = RADIUS + 12 + v ** 1.5 * 640;
      // The added 900 keeps y positive down to the lowest point, 168 - 784 + 900 = 284, and the
      // 2000 below does the same for x. Without them the remainders would turn negative and the
      // joints would fail there. Odd rows shift by 55, half a block.
      const [x, y] = [Math.sin(u * TAU) * r, MIDDLE + Math.cos(u * TAU) * r + 900];
      const row = Math.floor(y / 62);
      return y % 62 < 3 || (x + 2000 + (row % 2) * 55) % 110 < 3 ? joint : wall;
    },
  });

/** The frame of the hole, and the way in. */
const frame = (): Mesh[] => [
  surface({
    counts: [300, 24],
    // A ring with a nearly round section: v turns around the section, u around the hole.
    at(u, v) {
      const b = v * TAU;
      const r = RADIUS + 9 + Math.cos(b) * 15;
      return [Math.sin(u * TAU) * r, MIDDLE + Math.cos(u * TAU) * r, -62 + Math.sin(b) * 14];
    },
    // The circle is cut into 48 parts, and the first 16 percent of each is a gold band.
    stuff: (u) => ((u * 48) % 1 < 0.16 ? gold : bronze),
  }),
  surface({
    counts: [160, 30],
    // The passage runs back from z -60 to -360, and the panel behind it at -380 closes the view.
    at: (u, v) => [Math.sin(u * TAU) * RADIUS, MIDDLE + Math.cos(u * TAU) * RADIUS, -60 - v * 300],
    stuff: { color: '#7a5a30', gloss: 0.4 },
  }),
  ...box([0, MIDDLE, -380], [400, 300, 4], { color: '#8a6a34' }, 30),
];

/** The door: a thick wheel with bolts and a star of bars. */
const door = (): Mesh[] => [
  rounded(
    [0, 0, 0],
    [
      [-16, 0.1, bronze],
      [-16, RADIUS - 10, bronze],
      [-10, RADIUS - 4, gold],
      [10, RADIUS - 4, bronze],
      [14, RADIUS - 12, gold],
      [14, RADIUS - 26, bronze],
      [8, RADIUS - 30, bronze],
      [8, 52, { color: '#4a3420', metal: 0.6, gloss: 0.5 }],
      [16, 46, gold],
      [18, 30, gold],
      [12, 26, bronze],
      [14, 0.1, bronze],
    ],
    72,
  ),
  ...melt(
    [
      ...Array.from({ length: 16 }, (_, i) => {
        // The balls sit at radius 113, the middle of the raised rim that runs from 106 to 120. The
        // door is built lying flat around an upright axis. The bars further down use the same
        // angle for their place and their turn, so their long side points outwards, from 47 to 97.
        const a = (i / 16) * TAU;
        return bit(ball([Math.sin(a) * (RADIUS - 19), 14, Math.cos(a) * (RADIUS - 19)], 5), gold);
      }),
      ...Array.from({ length: 8 }, (_, i) =>
        bit(
          block(
            [Math.sin((i / 8) * TAU) * 72, 11, Math.cos((i / 8) * TAU) * 72],
            [5, 5, 25],
            2,
            turn((i / 8) * 360),
          ),
          gold,
        ),
      ),
    ],
    1,
    2,
  ),
];

/** Ingots in the form of little boats. */
const ingot = (): Mesh[] =>
  melt(
    [
      bit(ball([0, 5, 0], [13, 5, 7]), gold),
      bit(ball([0, 9, 0], [6, 5.5, 5]), gold),
      bit(ball([-12, 9, 0], [4, 4, 5], turn(0, 0, 30)), gold),
      bit(ball([12, 9, 0], [4, 4, 5], turn(0, 0, -30)), gold),
    ],
    3,
    1.2,
  );

/**
 * The gold edge stands up to 1.6 and the face inside it dips slightly to 1.4, which gives the coin
 * a rim.
 */
const coin = (): Mesh[] => [
  rounded(
    [0, 0, 0],
    [
      [0, 0.1, gold],
      [0, 6, gold],
      [1.6, 6, gold],
      [1.6, 4.6, bronze],
      [1.4, 0.1, gold],
    ],
    16,
  ),
];

/**
 * A solid mound with 84 pieces laid over its upper half. The mound is 0.86 of the given height and
 * the pieces follow a dome of 0.9, so they lie close to its skin and hide it. One ingot and one
 * coin are built per heap and shared by its pieces.
 */
function heap(middle: Vec, wide: number, tall: number, seed: number): Thing[] {
  const roll = dice(seed);
  const [boat, round] = [ingot(), coin()];
  return [
    {
      meshes: melt(
        [
          bit(rough(ball([0, 0, 0], [wide, tall * 0.86, wide * 0.7]), 8, seed, 4), {
            color: '#b8862e',
            metal: 0.7,
            gloss: 0.6,
          }),
        ],
        1,
        4,
      ),
      at: middle,
    },
    ...Array.from({ length: 84 }, (_, i): Thing => {
      const a = roll() * TAU;
      // The root spreads the pieces evenly over the area; a plain roll would crowd them in the
      // middle. A roll of 0.25 gives r 0.5.
      const r = Math.sqrt(roll());
      // The height on the dome for that distance: with r 0.5 and a height of 90 it is about 70,
      // and at the rim it is zero.
      const y = Math.sqrt(Math.max(0, 1 - r * r)) * tall * 0.9;
      // One piece in three is an ingot, 28 of the 84. The roll angle grows to 26 degrees towards
      // the left and right ends, with opposite signs, so the pieces lean with the slope.
      return {
        meshes: i % 3 ? round : boat,
        at: [middle[0] + Math.cos(a) * r * wide, middle[1] + y, middle[2] + Math.sin(a) * r * wide * 0.7],
        scale: i % 3 ? 1.3 : 1.7,
        yaw: roll() * 360,
        pitch: (roll() - 0.5) * 26,
        roll: Math.cos(a) * r * -26,
      };
    }),
  ];
}

export const scene: Vista = {
  camera: { from: [30, 150, 520], to: [20, 150, 0], angle: 42 },
  light: {
    above: '#3a3a52',
    below: '#2a1c10',
    mirrored: '#c89a4a',
    fog: { color: '#1a120a', from: 700, to: 1800 },
    lamps: [
      { at: [0, 190, -240], color: '#ffc04a', power: 9, size: 110, haze: 0.22 },
      { at: [20, 130, 20], color: '#ffb040', power: 0.8, size: 90, haze: 0.06 },
      { at: [-380, 340, 300], color: '#ff9a4a', power: 4, size: 90, haze: 0 },
      { at: [420, 340, 240], color: '#6a7ac0', power: 2.6, size: 90, haze: 0 },
    ],
  },
  exposure: 0.8,
  // A pitch of 90 stands the flat-built door on its edge, and MIDDLE as its height keeps it level
  // with the hole. The first heap lies inside the passage, the other two in front of the wall.
  things: () => [
    { meshes: [front()], grain: STONE },
    { meshes: frame(), grain: STONE },
    {
      meshes: [
        ground({
          width: 1700,
          depth: 1300,
          at: [0, 0, 0],
          stuff: slabs(['#5a5046', '#665a4e', '#4c443c'], 90, 80),
          step: 6,
        }),
      ],
      grain: STONE,
    },
    // It hangs on its right edge and has swung out.
    { meshes: door(), at: [212, MIDDLE, 34], pitch: 90, yaw: 62, grain: STONE },
    ...heap([-30, 24, -190], 96, 90, 3),
    ...heap([-150, 0, 40], 66, 36, 5),
    ...heap([-40, 0, -20], 60, 26, 8),
  ],
  air(easel) {
    easel.glow([0, 168, -150], 230, '#ffb840', 0.32);
    // Shafts want a place in the picture, so the point in the doorway is first projected through
    // the eye. The light thus stays at the door if the camera moves.
    const [x, y] = easel.eye.see([0, 190, -80]);
    easel.shafts(x, y, {
      angle: 110,
      spread: 150,
      long: easel.width * 0.5,
      count: 12,
      color: '#ffd070',
      alpha: 0.12,
      seed: 3,
    });
    easel.dust([-220, 20, -80], [200, 300, 240], 90, '#ffd880', 0.8, 9);
  },
};
