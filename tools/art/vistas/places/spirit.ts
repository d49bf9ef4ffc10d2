/** A tree whose leaves are stars, on a hill at night. */
import { ALL, rounded } from '../../ground/props/build';
import { chance, clouds, dice, smooth } from '../../paint/noise';
import type { Mesh, Stuff } from '../../solid/Mesh';
import { loft } from '../../solid/loft';
import { add, mul, unit, type Vec } from '../../solid/vec';
import type { Vista } from '../draw';
import { ground } from '../parts';
import { ROCK } from '../world';

/**
 * Grows a tree by recursion and paints the night around it. Tree building clears the shared list
 * of star places, then each branch adds its mesh to the output and, once thin enough, leaves star
 * places behind. The step that paints the air reads that same list to set a glow on every leaf, so
 * the things of the scene must be built before the air is painted, or the tree stands bare. The
 * backdrop depends on neither.
 */
const bark: Stuff = { color: '#3a3a5c', gloss: 0.4 };
const stars: Vec[] = [];

/**
 * Each generation is 0.62 times as thick as its parent: 21, 13.0, 8.1, 5.0, 3.1, 1.9. The last is
 * below 2.4 and ends the recursion. A child starts as wide as its parent's last rib, so the joints
 * meet. All branches draw from one roll, so one more call changes everything that grows after it.
 */
function branch(from: Vec, way: Vec, long: number, r: number, roll: () => number, out: Mesh[]): void {
  const bend: Vec = unit(add(way, [(roll() - 0.5) * 0.7, 0.12, (roll() - 0.5) * 0.7]));
  const middle = add(from, mul(way, long * 0.5));
  const end = add(middle, mul(bend, long * 0.5));
  out.push(
    loft(
      {
        bone: 'all',
        sides: 9,
        ribs: [
          { at: from, width: r, depth: r, stuff: bark },
          { at: middle, width: r * 0.82, depth: r * 0.82, stuff: bark },
          { at: end, width: r * 0.62, depth: r * 0.62, stuff: bark },
        ],
      },
      ALL,
    ),
  );
  // This comes before the return, so that the thinnest twigs bear stars too.
  if (r < 6)
    for (let i = 0; i < 3; i++)
      stars.push(add(end, [(roll() - 0.5) * 52, (roll() - 0.35) * 44, (roll() - 0.5) * 52]));
  if (r < 2.4) return;
  // The first two generations, 21 and 13.0 thick, split in three; thinner ones split in two or
  // three.
  const count = r > 12 ? 3 : 2 + (roll() > 0.6 ? 1 : 0);
  const turnBy = roll() * 7;
  for (let i = 0; i < count; i++) {
    const a = turnBy + (i / count) * Math.PI * 2;
    const wide = 0.65 + roll() * 0.35;
    branch(
      end,
      unit(add(bend, [Math.cos(a) * wide, 0.06, Math.sin(a) * wide])),
      long * (0.7 + roll() * 0.14),
      r * 0.62,
      roll,
      out,
    );
  }
}

const tree = (): Mesh[] => {
  // Emptied in place, since a second build would otherwise double the leaves.
  stars.length = 0;
  const meshes: Mesh[] = [
    rounded(
      [0, -10, 0],
      [
        [0, 44, bark],
        [14, 30, bark],
        [40, 23, bark],
        [70, 21, bark],
      ],
      12,
    ),
  ];
  // The thickness of 21 carries on from the last width of the trunk.
  branch([0, 50, 0], [0.06, 1, 0], 120, 21, dice(21), meshes);
  return meshes;
};

export const scene: Vista = {
  camera: { from: [0, 130, 800], to: [0, 246, 0], angle: 42 },
  light: {
    above: '#3a4490',
    below: '#141230',
    mirrored: '#6a7ae0',
    fog: { color: '#141640', from: 700, to: 2600, most: 0.8 },
    lamps: [
      { at: [0, 300, 40], color: '#8a9cff', power: 5, size: 120, haze: 0.14 },
      { at: [0, 60, 160], color: '#6a6aff', power: 0.5, size: 60, haze: 0 },
    ],
  },
  backdrop(easel) {
    const { g, width, height } = easel;
    const image = g.createImageData(width, height);
    for (let y = 0; y < height; y++)
      for (let x = 0; x < width; x++) {
        const [u, v] = [x / width, y / height];
        // A river of stars from the lower left to the upper right.
        const off = v - 0.62 + (u - 0.5) * 0.62 + (clouds(u * 5, v * 5, 3, 2) - 0.5) * 0.2;
        const river = Math.exp(-((off / 0.17) ** 2)) * (0.35 + 0.9 * clouds(u * 9 + 4, v * 9, 5, 6));
        // Multiplied by the river, so the dark lanes stay within its band.
        const dust = smooth(0.5, 0.75, clouds(u * 11 + 9, v * 11 + 3, 5, 8)) * river;
        const low = smooth(0.4, 0.95, v);
        // The river lowers the threshold, so stars crowd there. Squaring leaves most of them
        // faint.
        const star = chance(x, y, 5) > 0.9988 - river * 0.004 ? chance(x, y, 6) ** 2 * 210 : 0;
        const to = (x + y * width) * 4;
        // Sums may pass 255, such as 9 + 26 + 62 + 210 = 307; the image data clamps them.
        image.data[to] = 9 + low * 26 + river * 62 - dust * 30 + star;
        image.data[to + 1] = 11 + low * 24 + river * 58 - dust * 34 + star;
        image.data[to + 2] = 34 + low * 60 + river * 112 - dust * 40 + star;
        image.data[to + 3] = 255;
      }
    // This replaces every pixel, so the larger stars have to follow it.
    g.putImageData(image, 0, 0);
    for (let i = 0; i < 40; i++)
      easel.spot(
        chance(i, 1, 9) * width,
        chance(i, 2, 9) * height * 0.8,
        4 + chance(i, 3, 9) ** 3 * 16,
        '#b8c8ff',
        0.7,
      );
  },
  things: () => [
    { meshes: tree() },
    {
      grain: ROCK,
      meshes: [
        ground({
          width: 3200,
          depth: 1800,
          at: [0, 0, -300],
          step: 20,
          // Beyond 200 to either side the ground sinks by 1 in 14, which makes 100 at the outer
          // edge, x = 1600.
          height: (x, z) =>
            34 * Math.exp(-((x / 300) ** 2) - (z / 260) ** 2) -
            40 -
            Math.max(0, Math.abs(x) - 200) / 14 +
            clouds(x / 90 + 40, z / 90 + 40, 4, 2) * 36,
          stuff: { color: '#2a3a4a' },
        }),
      ],
    },
  ],
  air(easel) {
    const colors = ['#c8d4ff', '#9ab0ff', '#e8e0ff', '#7a8aff', '#ffe8c0'];
    stars.forEach((place, i) => {
      easel.glow(place, 5 + chance(i, 1, 3) ** 2 * 13, colors[i % colors.length]!, 0.75);
    });
    easel.glow([0, 300, 0], 330, '#5a6aff', 0.28);
    easel.dust([-320, 0, -60], [320, 330, 220], 80, '#b8c4ff', 0.9, 6);
  },
};
