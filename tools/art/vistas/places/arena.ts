/** A ring of banners round the fighting ground. */
import { brazier } from '../../ground/props/village';
import { bit, melt, rough, rounded } from '../../ground/props/build';
import { clouds } from '../../paint/noise';
import type { Mesh, Stuff } from '../../solid/Mesh';
import { block, limb } from '../../solid/shapes';
import { box, surface } from '../../solid/surface';
import { paintAir, WIDTH, HEIGHT } from '../../scenes/air';
import { createCanvas } from '@napi-rs/canvas';
import type { Vista } from '../draw';
import { drape, gold, ground, lacquer, steel } from '../parts';
import { STONE, type Thing } from '../world';

const TAU = Math.PI * 2;
const sand: Stuff[] = ['#7a6248', '#86704f', '#6e583f'].map((color) => ({ color }));
const wall: Stuff = { color: '#5a4a44' };
/**
 * The radius on which the ring is built: the stands begin 20 outside it and the banners stand 6
 * inside it, so both follow when it changes.
 */
const R = 470;

/** The wall round the ground, with steps for those who look on. */
const stands = (): Mesh =>
  surface({
    counts: [300, 48],
    at(u, v) {
      // Half a turn points straight away from the viewer. The wall covers 0.07 to 0.93 of a turn,
      // which leaves an opening of about 50 degrees towards positive z, where the camera stands.
      const a = (0.5 + (u - 0.5) * 0.86) * TAU;
      // The factor just below 6 keeps the last edge, v = 1, in row 5 instead of opening a seventh
      // row.
      const row = Math.floor(v * 5.999);
      const inner = v * 6 - row;
      // In the first half of a row the radius stands still, which makes the riser; in the second
      // half it grows by 56, which makes the tread and ends where the next row begins.
      const r = R + 20 + row * 56 + (inner > 0.5 ? (inner - 0.5) * 112 : 0);
      // A riser climbs 34 to the tread at 60 + row * 34. The first one has a further 30 to climb,
      // so it starts at -4, just under the sand.
      const y =
        60 +
        row * 34 -
        (inner < 0.5 ? (0.5 - inner) * 68 : 0) -
        (row === 0 && inner < 0.5 ? (0.5 - inner) * 60 : 0);
      return [Math.sin(a) * r, y, Math.cos(a) * r];
    },
    // Treads are lighter than risers, and 90 narrow dark gaps divide them into seats along the
    // ring.
    stuff: (u, v) => ((v * 6) % 1 > 0.5 && (u * 90) % 1 > 0.06 ? { color: '#6a5850' } : wall),
  });

/**
 * The layers are stacked in z: the pole at 0, the cloth at 10 and the gold ring at 20. The folds
 * swing by 6 at most, so the cloth stays behind the ring; deeper folds would need the ring further
 * out.
 */
const banner = (main: string): Mesh[] => [
  rounded(
    [0, 0, 0],
    [
      [0, 8, gold],
      [6, 5, lacquer],
      [330, 4.4, lacquer],
      [334, 8, gold],
      [350, 0.4, gold],
    ],
    10,
  ),
  ...box([0, 316, 6], [46, 3, 3], lacquer, 10),
  drape({
    from: [-42, 314, 10],
    to: [42, 314, 10],
    long: 210,
    stuff: { color: main, gloss: 0.3 },
    trim: gold,
    folds: 3,
    deep: 6,
  }),
  surface({
    counts: [60, 12],
    at: (u, v) => [Math.sin(u * TAU) * (20 + v * 7), 226 + Math.cos(u * TAU) * (20 + v * 7), 20],
    stuff: gold,
  }),
];

/** Spears and swords for whoever comes without. */
const rack = (): Mesh[] =>
  melt(
    [
      ...[-44, 44].map((x) => bit(limb([x, 0, 0], [x, 92, 0], 4), lacquer)),
      ...[46, 86].map((y) => bit(limb([-50, y, 0], [50, y, 0], 3), lacquer)),
      ...[-32, -12, 10, 31].flatMap((x, i) => [
        bit(limb([x, 2, 12], [x, 150 - i * 9, -2], 2), { color: '#4a3420' }),
        bit(block([x, 164 - i * 9, -3], [4.5, 16, 1.2], 1), steel),
      ]),
    ],
    0.8,
    2,
  );

/**
 * The two orange lamps hang above the braziers placed in things, and air paints a glow at the same
 * spots. These three sets of positions have to be moved together.
 */
export const scene: Vista = {
  camera: { from: [0, 170, 600], to: [0, 152, 0], angle: 44 },
  light: {
    above: '#4a4a70',
    below: '#2c1a18',
    mirrored: '#c87a5a',
    fog: { color: '#4a2430', from: 800, to: 2200, most: 0.8 },
    sun: { from: [-0.6, 0.5, -0.6], color: '#ff9a70', power: 0.9, soft: 0.08 },
    lamps: [
      { at: [-230, 92, 60], color: '#ff8a3a', power: 1.9, size: 30, haze: 0.08 },
      { at: [230, 92, 60], color: '#ff8a3a', power: 1.9, size: 30, haze: 0.08 },
      { at: [0, 340, 200], color: '#ff6a5a', power: 1.6, size: 90, haze: 0 },
    ],
  },
  exposure: 0.76,
  backdrop({ g, width, height }) {
    // The sky is painted at its own fixed size and then stretched to the picture, so the moon and
    // the horizon are given in the measures of WIDTH and HEIGHT.
    const far = createCanvas(WIDTH, HEIGHT);
    paintAir(far.getContext('2d'), {
      sky: ['#150c22', '#4a2040', '#c8583a'],
      cloud: '#5a2838',
      moon: { x: 300, y: 420, radius: 30, color: '#ff9a60' },
      near: '#1c1018',
      far: '#5a2e3a',
      horizon: 500,
      seed: 65,
    });
    g.drawImage(far, 0, 0, width, height);
  },
  things: () => [
    {
      grain: STONE,
      meshes: [
        ground({
          width: 1900,
          depth: 1700,
          step: 8,
          stuff: (x, z) => {
            const r = Math.hypot(x, z);
            // Two painted circles mark the ground, one 10 wide at radius 300 and one 8 wide at
            // radius 96.
            if (Math.abs(r - 300) < 5 || Math.abs(r - 96) < 4) return { color: '#a8402e' };
            // The factor 2.99 keeps the index at 2 even if the noise reaches 1, so it can't run
            // past the three sands.
            return sand[Math.floor(clouds(x / 34 + 60, z / 34 + 60, 4, 5) * 2.99)]!;
          },
        }),
      ],
    },
    { meshes: [stands()], grain: STONE },
    ...Array.from({ length: 11 }, (_, i): Thing => {
      // The sixth banner, i = 5, stands straight at the back, and the others follow about 24.5
      // degrees apart. The outermost are at 0.16 and 0.84 of a turn, inside the ends of the
      // stands.
      const a = (0.5 + (i - 5) * 0.068) * TAU;
      // The yaw turns each banner's front towards the middle: at the back a is 180 degrees, which
      // gives 360, so that banner keeps its own direction and faces the viewer.
      return {
        meshes: banner(i % 2 ? '#2a2430' : '#9a1c30'),
        at: [Math.sin(a) * (R - 6), 0, Math.cos(a) * (R - 6)],
        yaw: (a * 180) / Math.PI + 180,
      };
    }),
    { meshes: brazier('town', 1), at: [-230, 0, 60], scale: 1.2 },
    { meshes: brazier('town', 3), at: [230, 0, 60], scale: 1.2 },
    { meshes: rack(), at: [-320, 0, -70], yaw: 50 },
    { meshes: rack(), at: [320, 0, -70], yaw: -50 },
    {
      meshes: melt([bit(rough(block([0, 8, 0], [70, 9, 40], 4), 4, 3), { color: '#6a5a50' })], 1, 3),
      at: [0, 0, -330],
      grain: STONE,
    },
  ],
  air(easel) {
    for (const x of [-230, 230]) easel.glow([x, 84, 60], 90, '#ff8a3a', 0.35);
    // The smoke is placed in shares of the picture, while the glow and the dust are given as
    // points in the scene, so moving the camera doesn't move the smoke.
    easel.smoke(
      easel.width / 2,
      easel.height * 0.72,
      easel.width * 1.2,
      easel.height * 0.26,
      '#c88a6a',
      0.22,
      5,
    );
    easel.dust([-340, 20, -200], [340, 330, 300], 110, '#ffa070', 0.8, 6);
  },
};
