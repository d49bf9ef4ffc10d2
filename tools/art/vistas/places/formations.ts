/** A courtyard from above, with eight stones that light up round a ring of signs. */
import { bit, melt, rough, rounded } from '../../ground/props/build';
import { clouds } from '../../paint/noise';
import type { Mesh, Stuff } from '../../solid/Mesh';
import { block } from '../../solid/shapes';
import { surface } from '../../solid/surface';
import { turn, type Vec } from '../../solid/vec';
import type { Vista } from '../draw';
import { ground, slabs } from '../parts';
import { STONE, type Thing } from '../world';

const TAU = Math.PI * 2;
const stone: Stuff = { color: '#6a7068', gloss: 0.2 };
const light: Stuff = { color: '#4af0a8', glow: 1.1 };
const faint: Stuff = { color: '#3ad090', glow: 0.4 };
/**
 * Eight places on a circle of radius 236, starting at [0, 0, 236] on the camera's side. The
 * pillars, their lamps and the lines of light in air() all read this list, so a change to the
 * radius moves them together.
 */
const ring = Array.from({ length: 8 }, (_, i): Vec => {
  const a = (i / 8) * TAU;
  return [Math.sin(a) * 236, 0, Math.cos(a) * 236];
});
/** The eight signs: three lines each, whole or broken. */
const signs = [7, 3, 5, 1, 0, 4, 2, 6];

/** The floor's middle: dark and light turn about each other, with the signs around them. */
function dial(): Mesh {
  const dark: Stuff = { color: '#2a302c', gloss: 0.5 };
  const pale: Stuff = { color: '#8a9488', gloss: 0.5 };
  const trim: Stuff = { color: '#7a6a3a', metal: 0.6, gloss: 0.5 };
  return surface({
    counts: [560, 230],
    // A disc of radius 200, raised by 1.6 so that it doesn't share the plane of the paving.
    at: (u, v) => [Math.sin(u * TAU) * v * 200, 1.6, Math.cos(u * TAU) * v * 200],
    stuff(u, v) {
      const r = v * 200;
      const [x, z] = [Math.sin(u * TAU) * r, Math.cos(u * TAU) * r];
      if (r < 74) {
        // Distances to the centres of two circles of radius 35 that touch in the middle, one on
        // the far side and one on the near side.
        const up = Math.hypot(x, z + 35);
        const down = Math.hypot(x, z - 35);
        // The two small dots come first, because they lie inside the larger circles tested next.
        if (up < 10) return light;
        if (down < 10) return dark;
        // The far circle is wholly dark and the near one wholly pale, and outside both the sign of
        // x decides. So [0, 50] is pale, being 15 from the near centre, while [50, 0] is in
        // neither circle and dark.
        return up < 35 || (down >= 35 && x > 0) ? dark : pale;
      }
      if (Math.abs(r - 78) < 4 || Math.abs(r - 190) < 4) return trim;
      if (Math.abs(r - 166) < 2 || Math.abs(r - 92) < 1.6) return faint;
      // The added half centres sign 0 on u = 0, in line with the first pillar, and the others on
      // theirs. The remainder brings the last sixteenth of the turn back to sign 0.
      const place = (u * 8 + 0.5) % 8;
      // Lines are 16 apart from radius 106 outwards. Only the first 8 of each step are drawn, for
      // example 106 to 114, and the rest is the gap.
      const line = Math.floor((r - 106) / 16);
      const across = (place % 1) - 0.5;
      if (line >= 0 && line < 3 && (r - 106) % 16 < 8 && Math.abs(across) < 0.26) {
        const isWhole = (signs[Math.floor(place)]! >> line) & 1;
        // A broken line leaves out its middle, within 0.04 of the centre. Those points fall
        // through to the plain stone below.
        if (isWhole || Math.abs(across) > 0.04) return light;
      }
      return stone;
    },
  });
}

/**
 * The seed roughens the stone and also turns the shaft by 20 degrees for each step, so the eight
 * pillars don't look alike. The shining cap starts at 98, just inside the shaft's top at 100,
 * which leaves no gap.
 */
const pillar = (seed: number): Mesh[] => [
  ...melt(
    [
      bit(rough(block([0, 8, 0], [32, 9, 32], 4, turn(45)), 3, seed), stone),
      bit(rough(block([0, 54, 0], [17, 46, 17], 4, turn(seed * 20)), 5, seed, 7), stone),
    ],
    2,
    2.4,
  ),
  rounded(
    [0, 98, 0],
    [
      [0, 6, { color: '#7a6a3a', metal: 0.6, gloss: 0.5 }],
      [3, 13, light],
      [14, 15, light],
      [27, 7, light],
      [34, 0.3, light],
    ],
    8,
  ),
];

/**
 * The ring's lamps hang at 122, within the shining caps that reach from 98 to 132, so the light
 * seems to come from the pillars.
 */
export const scene: Vista = {
  camera: { from: [0, 590, 430], to: [0, 0, 16], angle: 42 },
  light: {
    above: '#2c4a58',
    below: '#101c1a',
    mirrored: '#6ad0a8',
    sun: { from: [-0.6, 0.7, -0.3], color: '#8ab0e0', power: 0.55, soft: 0.05 },
    lamps: [
      { at: [0, 60, 0], color: '#5af0b0', power: 1, size: 40, haze: 0.04 },
      ...ring.map(([x, , z]) => ({
        at: [x, 122, z] as Vec,
        color: '#4ae8a0',
        power: 0.75,
        size: 14,
        haze: 0.05,
      })),
    ],
  },
  exposure: 0.9,
  things: () => [
    {
      grain: STONE,
      meshes: [
        ground({
          width: 2000,
          depth: 1600,
          step: 5,
          stuff: (x, z) => {
            const paved = slabs(['#4a524c', '#545c55', '#424a45'], 74, 74)(x, z);
            // Distance from the centre is added to the noise, so grass takes over towards the
            // edges. At x = 650 and z = 0 it adds 0.25, and noise above 0.47 is already enough
            // there, against 0.72 in the middle.
            const wild = clouds(x / 90 + 20, z / 90 + 20, 4, 3) + Math.hypot(x, z * 1.2) / 2600;
            return wild > 0.72 ? { color: '#34482a' } : paved;
          },
        }),
      ],
    },
    { meshes: [dial()], grain: STONE },
    ...ring.map((at, i): Thing => ({ meshes: pillar(i + 1), at, grain: STONE })),
  ],
  air(easel) {
    const { g, eye, width } = easel;
    // Light runs from stone to stone.
    g.save();
    // Overlapping strokes add their light, so crossings shine brighter. The restore() below ends
    // this mode before the glow and the dust are drawn.
    g.globalCompositeOperation = 'lighter';
    // Step 1 joins neighbours at the height of the caps. Step 3 joins each pillar to the third one
    // on, close to the ground, and draws an eight-pointed star.
    for (const step of [1, 3])
      for (const [i, [x, , z]] of ring.entries()) {
        // The remainder closes the round: from pillar 6, a step of 3 leads to pillar 1.
        const [tx, , tz] = ring[(i + step) % 8]!;
        const [ax, ay] = eye.see([x, step === 1 ? 112 : 4, z]);
        const [bx, by] = eye.see([tx, step === 1 ? 112 : 4, tz]);
        // Each line is drawn twice, first wide and very faint as a halo, then thin and stronger as
        // its core.
        for (const [wide, alpha] of [
          [7, 0.05],
          [2.4, step === 1 ? 0.22 : 0.1],
        ] as const) {
          g.strokeStyle = `rgba(90,255,180,${alpha})`;
          g.lineWidth = (wide * width) / 1100;
          g.beginPath();
          g.moveTo(ax, ay);
          g.lineTo(bx, by);
          g.stroke();
        }
      }
    g.restore();
    for (const [x, , z] of ring) easel.glow([x, 116, z], 46, '#4af0a8', 0.42);
    easel.dust([-340, 10, -300], [340, 200, 300], 90, '#8affc8', 0.9, 5);
  },
};
