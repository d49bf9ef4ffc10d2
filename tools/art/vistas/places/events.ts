/** The town square on a feast day: lanterns, drums, and fireworks over the roofs. */
import { arch, hall, house } from '../../ground/props/houses';
import { tree } from '../../ground/props/plants';
import { lampion } from '../../ground/props/walls';
import { ALL, bit, melt, rounded } from '../../ground/props/build';
import { chance } from '../../paint/noise';
import type { Mesh } from '../../solid/Mesh';
import { limb } from '../../solid/shapes';
import { loft } from '../../solid/loft';
import { surface } from '../../solid/surface';
import type { Vec } from '../../solid/vec';
import { paintAir, skyLantern, WIDTH, HEIGHT } from '../../scenes/air';
import { createCanvas } from '@napi-rs/canvas';
import type { Easel } from '../Easel';
import type { Vista } from '../draw';
import { gold, ground, lacquer, slabs } from '../parts';
import { STONE, WOOD } from '../world';

/**
 * Filled by garland() and read by air(), so things() has to run before air() for the lanterns to
 * get their glow.
 */
const lanterns: Vec[] = [];
/**
 * Points on the rope run straight from one end to the other, less a sag of 54 at the middle that
 * shrinks to nothing at both ends. Halfway between [-520, 330, 180] and [0, 330, -150] lies [-260,
 * 276, 15].
 */
function garland(from: Vec, to: Vec, count: number): Mesh[] {
  const at = (t: number): Vec => [
    from[0] + (to[0] - from[0]) * t,
    from[1] + (to[1] - from[1]) * t - Math.sin(t * Math.PI) * 54,
    from[2] + (to[2] - from[2]) * t,
  ];
  // The half step keeps lanterns off the ends: 7 of them hang at 1/14, 3/14 and so on to 13/14.
  // The two ropes that meet above the arch therefore don't put two lanterns in one spot.
  const hung = Array.from({ length: count }, (_, i) => at((i + 0.5) / count));
  // The drop of 20 below the rope must match the one given to lampion() below, or the glow would
  // float away from its lantern.
  lanterns.push(...hung.map(([x, y, z]): Vec => [x, y - 20, z]));
  return [
    loft(
      {
        bone: 'all',
        sides: 6,
        ribs: Array.from({ length: 15 }, (_, i) => ({
          at: at(i / 14),
          width: 1,
          depth: 1,
          stuff: { color: '#2a1a10' },
        })),
      },
      ALL,
    ),
    ...hung.flatMap(([x, y, z]) => lampion([x, y - 20, z], 11)),
  ];
}

/** A great drum on its stand. */
const drum = (): Mesh[] => [
  ...melt(
    [-1, 1].flatMap((side) => [
      bit(limb([side * 40, 0, 24], [side * 30, 62, 0], 4), lacquer),
      bit(limb([side * 40, 0, -24], [side * 30, 62, 0], 4), lacquer),
    ]),
    1,
    2.4,
  ),
];
/**
 * The barrel together with its struck face, modelled upright about its own middle, from -34 to 34.
 * It is kept apart from the stand because things() pitches it by 90 degrees to lay its axis level,
 * while the legs stay upright.
 */
const skin = (): Mesh[] => [
  rounded(
    [0, -34, 0],
    [
      [0, 44, gold],
      [3, 48, gold],
      [8, 50, lacquer],
      [34, 56, lacquer],
      [60, 50, lacquer],
      [65, 48, gold],
      [68, 44, gold],
    ],
    32,
  ),
  surface({
    counts: [60, 24],
    // A disc of radius 44 at height 34, the same as the barrel's last row, so it closes that end
    // without a gap.
    at: (u, v) => [Math.sin(u * 6.283) * v * 44, 34, Math.cos(u * 6.283) * v * 44],
    // Painted by distance from the centre: a spot out to about 10.6 and a thin ring between 26.4
    // and 29.
    stuff: (_u, v) => (v < 0.24 || (v > 0.6 && v < 0.66) ? lacquer : { color: '#c8ac74', gloss: 0.2 }),
  }),
];

/**
 * u and v place the burst as fractions of the canvas and size is a fraction of its height, so it
 * scales with the picture. Each of the 46 rays is a row of 9 spots, and the seed sets their
 * directions and lengths.
 */
function firework(easel: Easel, u: number, v: number, size: number, color: string, seed: number): void {
  const { width, height } = easel;
  const r = size * height;
  for (let i = 0; i < 46; i++) {
    const a = chance(i, 1, seed) * 6.283;
    const out = 0.55 + chance(i, 2, seed) * 0.45;
    for (let k = 0; k < 9; k++) {
      // Starting at 0.4 of the ray leaves the heart of the burst open. The last spot, k = 8,
      // stands at about 0.93 of the ray's length.
      const t = out * (0.4 + (k / 9) * 0.6);
      // The term with t squared pulls the spots down more the farther out they are, so the rays
      // droop as if falling.
      const [x, y] = [u * width + Math.cos(a) * r * t, v * height + Math.sin(a) * r * t + t * t * r * 0.22];
      // Spots grow and strengthen outwards, from an alpha of 0.1 to about 0.46, so the tips look
      // brightest.
      easel.spot(x, y, (2 + k * 0.45) * (width / 1100), color, 0.1 + (k / 9) * 0.4);
    }
  }
  easel.spot(u * width, v * height, r * 1.2, color, 0.16);
}

export const scene: Vista = {
  camera: { from: [0, 160, 760], to: [0, 214, 0], angle: 42 },
  light: {
    above: '#3a4474',
    below: '#2c1a12',
    mirrored: '#c8844a',
    fog: { color: '#3a2838', from: 900, to: 2800, most: 0.8 },
    lamps: [
      { at: [0, 300, 300], color: '#ffa050', power: 5, size: 160, haze: 0.03 },
      { at: [-330, 230, 100], color: '#ff8a40', power: 3, size: 120, haze: 0.05 },
      { at: [330, 230, 100], color: '#ff8a40', power: 3, size: 120, haze: 0.05 },
      { at: [0, 190, -250], color: '#ffb060', power: 5, size: 160, haze: 0.08 },
    ],
  },
  exposure: 0.75,
  // The sky is painted on a canvas of its own at WIDTH by HEIGHT, because the moon, the horizon
  // and the lanterns are given in those pixels. It is then stretched to the easel's size.
  backdrop(easel) {
    const far = createCanvas(WIDTH, HEIGHT);
    const g = far.getContext('2d');
    paintAir(g, {
      sky: ['#0a1030', '#262c5c', '#8a4a4c'],
      cloud: '#3a3458',
      moon: { x: 1320, y: 190, radius: 4, color: '#8a6a80' },
      near: '#12121e',
      far: '#4a3a54',
      horizon: 600,
      seed: 75,
    });
    // Squaring the draw makes small lanterns the more common ones, which reads as distance. A draw
    // of 0.5 gives size 6, and the largest come close to 15.
    for (let i = 0; i < 34; i++)
      skyLantern(g, chance(i, 1, 6) * WIDTH, 40 + chance(i, 2, 6) * 360, 3 + chance(i, 3, 6) ** 2 * 12);
    // The fireworks have to follow this line, since the sky covers the whole canvas and would hide
    // them.
    easel.g.drawImage(far, 0, 0, easel.width, easel.height);
    firework(easel, 0.24, 0.2, 0.19, '#ffb860', 3);
    firework(easel, 0.73, 0.16, 0.22, '#ff7a8a', 5);
    firework(easel, 0.49, 0.1, 0.13, '#ffe0a0', 8);
  },
  things() {
    // Building the scene again would otherwise add the same places a second time, and air() would
    // lay two glows on each lantern. One pass leaves 7 + 7 + 11 = 25 entries.
    lanterns.length = 0;
    return [
      {
        meshes: [
          ground({
            width: 2200,
            depth: 2400,
            at: [0, 0, -300],
            step: 8,
            stuff: slabs(['#5a5450', '#665f58', '#4c4744'], 78, 60),
          }),
        ],
        grain: STONE,
      },
      { meshes: hall(), at: [0, 0, -560], scale: 0.98 },
      { meshes: house(), at: [-560, 0, -150], yaw: 62 },
      { meshes: house(), at: [560, 0, -150], yaw: -62 },
      { meshes: arch(), at: [0, 0, -160], scale: 1.05 },
      { meshes: tree('meadow', 2), at: [-410, 0, 130], scale: 1.5 },
      { meshes: tree('meadow', 3), at: [420, 0, 120], scale: 1.5 },
      { meshes: drum(), at: [-250, 0, 250] },
      { meshes: skin(), at: [-250, 92, 250], pitch: 90, yaw: 24, grain: WOOD },
      { meshes: drum(), at: [250, 0, 250] },
      { meshes: skin(), at: [250, 92, 250], pitch: 90, yaw: -24, grain: WOOD },
      {
        meshes: [
          ...garland([-520, 330, 180], [0, 330, -150], 7),
          ...garland([520, 330, 180], [0, 330, -150], 7),
          ...garland([-480, 300, -130], [480, 300, -130], 11),
        ],
      },
    ];
  },
  air(easel) {
    // With an empty list this draws nothing and raises no error, so a missing glow points to
    // things() not having run first.
    for (const place of lanterns) easel.glow(place, 40, '#ff6a2a', 0.3);
    easel.dust([-380, 40, -100], [380, 400, 400], 80, '#ffc070', 1, 6);
  },
};
