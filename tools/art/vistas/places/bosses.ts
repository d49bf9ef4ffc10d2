/** A broken gate in the fog; something behind it glows red. */
import { bit, melt, rough } from '../../ground/props/build';
import { deadTree } from '../../ground/props/plants';
import { boulder, skull } from '../../ground/props/stones';
import { clouds } from '../../paint/noise';
import type { Mesh, Stuff } from '../../solid/Mesh';
import { ball, block, carved, limb } from '../../solid/shapes';
import { turn } from '../../solid/vec';
import type { Vista } from '../draw';
import { ground, steel } from '../parts';
import { ROCK, STONE } from '../world';

const stone: Stuff = { color: '#5a5054', gloss: 0.15 };
const wood: Stuff = { color: '#3a2620' };

/**
 * Both pillars come from one recipe, but side varies them: the ball that bites off the upper outer
 * corner has a radius of 128 on the right and 74 on the left, and the seeds for shaft and foot
 * differ too. The shafts start at -30, below the ground, so uneven earth leaves no gap under them.
 */
const gate = (): Mesh[] =>
  melt(
    [
      ...[-1, 1].flatMap((side) => [
        bit(
          rough(
            carved(
              block([side * 184, 170, 0], [62, 200, 52], 6),
              ball([side * 240, 380, 30], side > 0 ? 128 : 74),
            ),
            14,
            3 + side,
            14,
          ),
          stone,
        ),
        bit(rough(block([side * 184, 14, 6], [82, 20, 70], 5), 9, 6 + side, 12), stone),
        bit(rough(block([side * 178, 236, 4], [70, 10, 60], 4), 6, 8, 12), stone),
      ]),
      // The lintel has broken in two; one half hangs, the other lies below.
      bit(rough(block([-96, 330, 0], [128, 34, 46], 5, turn(0, 0, 9)), 13, 11, 13), stone),
      bit(rough(block([92, 30, 64], [96, 30, 42], 5, turn(22, 6, -17)), 13, 12, 13), stone),
    ],
    2,
    5,
  );

/** One wing of the gate, torn from its hinges. */
const wing = (): Mesh[] => [
  ...melt(
    [-44, -15, 15, 44].map((x, i) =>
      bit(rough(block([x, 108 - (i % 2) * 12, 0], [14, 110 - (i % 2) * 14, 5], 2), 3, i + 3, 6), wood),
    ),
    1,
    3,
  ),
  ...melt(
    [56, 150].map((y) => bit(block([0, y, 6], [60, 7, 2], 1), steel)),
    1,
    2.4,
  ),
];

const spikes = (): Mesh[] =>
  melt(
    Array.from({ length: 9 }, (_, i) => {
      // Nine spikes stand 26 apart, from -104 to 104, so the row is centred on its own place.
      const x = (i - 4) * 26;
      // The lean repeats after three spikes and the height after four, so no two of the nine are
      // alike. The tips lean sideways by -6, 1 or 8, reach 84 to 126 and point 26 forward; the
      // feet are sunk by 4.
      return bit(limb([x, -4, 0], [x + (i % 3) * 7 - 6, 84 + (i % 4) * 14, 26], 5, 0.8), {
        color: '#2e2420',
      });
    }),
    1,
    2.4,
  );

/**
 * The strong red lamp stands behind the gate at z = -260, so the stones show dark against it. The
 * weak one in front and the cold one from the upper left keep the near side from going black.
 */
export const scene: Vista = {
  camera: { from: [0, 104, 620], to: [0, 176, 0], angle: 42 },
  light: {
    above: '#3a3444',
    below: '#1c1214',
    mirrored: '#a04a3a',
    fog: { color: '#4a1e1e', from: 500, to: 1500, most: 0.92 },
    lamps: [
      { at: [0, 190, -260], color: '#ff3a1e', power: 8, size: 120, haze: 0.2 },
      { at: [0, 60, 130], color: '#c85a4a', power: 0.7, size: 120, haze: 0 },
      { at: [-420, 420, 330], color: '#8a90c8', power: 7, size: 120, haze: 0 },
    ],
  },
  exposure: 0.85,
  backdrop({ g, width, height }) {
    // The bright middle lies at the centre of the picture, and the radius is taken from the width,
    // so the dark edge moves outwards in a wider picture.
    const sky = g.createRadialGradient(width / 2, height * 0.5, 0, width / 2, height * 0.5, width * 0.62);
    sky.addColorStop(0, '#b83a22');
    sky.addColorStop(0.4, '#5a1c18');
    sky.addColorStop(1, '#140a10');
    g.fillStyle = sky;
    g.fillRect(0, 0, width, height);
  },
  // The places of the things are set by hand and don't ask the ground for its height. Whoever
  // changes the hills has to check them again; the dead trees, out on the rising sides, are
  // already lifted by 10.
  things: () => [
    {
      grain: ROCK,
      meshes: [
        ground({
          width: 2400,
          depth: 1900,
          at: [0, 0, -300],
          step: 16,
          // Noise makes the earth uneven, and beyond 260 to either side it also climbs by 0.12 for
          // each unit: at x = 400 that adds 16.8. The way to the gate stays free of this slope.
          height: (x, z) =>
            (clouds(x / 80 + 40, z / 80 + 40, 5, 6) - 0.5) * 40 + Math.max(0, Math.abs(x) - 260) * 0.12,
          stuff: { color: '#3a3030' },
        }),
      ],
    },
    { meshes: gate(), grain: ROCK },
    { meshes: wing(), at: [-72, -6, 40], yaw: 24, pitch: -14, roll: 11, grain: STONE },
    { meshes: spikes(), at: [-290, 0, 130], yaw: 16 },
    { meshes: spikes(), at: [300, 0, 120], yaw: -20 },
    { meshes: deadTree('scorched', 2), at: [-400, 10, -60], scale: 2 },
    { meshes: deadTree('scorched', 3), at: [420, 10, -120], scale: 2.1 },
    { meshes: skull('scorched'), at: [206, 0, 150], scale: 0.62, yaw: -24 },
    { meshes: boulder('scorched', 3), at: [-190, 0, 190], scale: 1.5 },
    { meshes: boulder('scorched', 5), at: [30, -6, 190], scale: 0.9 },
  ],
  air(easel) {
    const { width, height } = easel;
    // Place and size are shares of the picture. The first bank is 1.2 wide and so runs past both
    // edges, and the other two thicken the fog in the lower corners, each with its own seed.
    for (const [x, y, w, h, color, alpha, seed] of [
      [0.5, 0.72, 1.2, 0.42, '#a85a50', 0.5, 3],
      [0.2, 0.82, 0.9, 0.4, '#7a5058', 0.5, 6],
      [0.82, 0.8, 0.9, 0.4, '#7a5058', 0.5, 9],
    ] as const)
      easel.smoke(width * x, height * y, width * w, height * h, color, alpha, seed);
    // Two eyes wait behind the gate.
    for (const x of [-20, 20]) easel.glow([x, 206, -230], 11, '#ffd070', 0.95);
    // The dust fills the space between these two corners, from behind the gate to well in front of
    // it.
    easel.dust([-300, 20, -200], [300, 330, 300], 110, '#ff7a4a', 0.9, 5);
  },
};
