/** A clearing in a bamboo wood, with light falling in from above. */
import { boulder } from '../../ground/props/stones';
import { bamboo, bush } from '../../ground/props/plants';
import { lantern } from '../../ground/props/village';
import { clouds, dice, smooth } from '../../paint/noise';
import type { Stuff } from '../../solid/Mesh';
import type { Vista } from '../draw';
import { ground } from '../parts';
import { STONE, type Thing } from '../world';

/**
 * The ground picks from these by number, and its factor of 3.99 is tied to there being four.
 */
const greens: Stuff[] = ['#3a5420', '#4a6426', '#5a7430', '#6a7a3a'].map((color) => ({ color }));
const path: Stuff = { color: '#8a7a58' };

/**
 * Gentle bumps of up to 17 either way, plus a rise at the sides that begins 180 from the middle
 * and reaches 50 at 520. The bamboo reads its height here too, so it stays on the ground if this
 * changes.
 */
const height = (x: number, z: number): number =>
  (clouds(x / 130 + 30, z / 130 + 30, 4, 3) - 0.5) * 34 + smooth(180, 520, Math.abs(x)) * 50;

function wood(): Thing[] {
  const roll = dice(33);
  const clumps = [1, 2, 3].map((seed) => bamboo('town', seed));
  return Array.from({ length: 46 }, (_, i): Thing => {
    const z = 120 - i * 24;
    // Sides alternate by two and clumps by three, so the pattern repeats only after six and both
    // sides get all three kinds.
    const side = i % 2 ? 1 : -1;
    // The clearing is open towards the viewer and closes behind.
    const inner = z > -260 ? 250 + (120 - z) * 0.1 : 250 - (-260 - z) * 0.38;
    // Down to z -240 the inner edge opens from 250 to 286. Beyond -260 it starts again at 250 and
    // closes by 0.38 for each unit of depth, so at z -600 it is about 121. For the last two clumps
    // it would fall below zero, and the clamp keeps them from starting across the middle line.
    const x = side * (Math.max(0, inner) + roll() * 210);
    return {
      meshes: clumps[i % 3]!,
      at: [x, height(x, z) - 4, z],
      scale: 1.5 + roll() * 0.7,
      yaw: roll() * 360,
    };
  });
}

/**
 * The small lamp stands 30 to the right of the stone lantern placed in things and should move with
 * it. The strong green one at z -420 lights the back of the wood.
 */
export const scene: Vista = {
  camera: { from: [0, 120, 560], to: [0, 142, 0], angle: 42 },
  light: {
    above: '#5a7a48',
    below: '#2a3a18',
    fog: { color: '#4f7440', from: 560, to: 1900, most: 0.94 },
    sun: { from: [0.35, 1, -0.45], color: '#f4ffb0', power: 1.5, soft: 0.1 },
    lamps: [
      { at: [-150, 112, -20], color: '#ffb04a', power: 0.4, size: 20, haze: 0.1 },
      { at: [0, 300, -420], color: '#d8ff9a', power: 5, size: 90, haze: 0.08 },
    ],
  },
  exposure: 0.62,
  backdrop({ g, width, height: tall }) {
    // The light is centred above the middle of the picture. Its radius of 0.6 of the width goes
    // past the left and right edges, and corners outside the circle take the last, darkest colour.
    const light = g.createRadialGradient(width / 2, tall * 0.4, 0, width / 2, tall * 0.4, width * 0.6);
    light.addColorStop(0, '#a8c878');
    light.addColorStop(0.5, '#5a8048');
    light.addColorStop(1, '#1c3018');
    g.fillStyle = light;
    g.fillRect(0, 0, width, tall);
  },
  things: () => [
    {
      grain: STONE,
      meshes: [
        ground({
          width: 1900,
          depth: 1900,
          at: [0, 0, -300],
          height,
          stuff: (x, z) => {
            // The way swings 60 to each side of the middle, and the noise moves its edge by up to
            // 30, so half its width varies between 18 and 78.
            const way = Math.abs(x - Math.sin(z / 190) * 60) + (clouds(x / 20, z / 20, 3, 5) - 0.5) * 60;
            // A noise value of 1 gives 3.99, which floors to 3, the last green. With a factor of 4
            // it would give an index past the end. The shift of 70 takes this pattern from another
            // part of the noise than the edge of the path.
            return way < 48 ? path : greens[Math.floor(clouds(x / 26 + 70, z / 26 + 70, 3, 6) * 3.99)]!;
          },
        }),
      ],
    },
    ...wood(),
    { meshes: boulder('town', 2), at: [220, 6, 90], scale: 1.7 },
    { meshes: boulder('town', 4), at: [285, 10, 130], scale: 1.1, yaw: 80 },
    { meshes: boulder('town', 3), at: [-260, 8, 110], scale: 1.3, yaw: 30 },
    { meshes: bush('town', 2), at: [-215, 4, 60], scale: 1.2 },
    { meshes: bush('town', 4), at: [186, 2, -60], scale: 1.2 },
    { meshes: lantern(), at: [-180, 0, -20] },
  ],
  air(easel) {
    // The source lies above the picture and right of its middle, and the shafts lean to the left,
    // in keeping with a sun whose x is positive.
    easel.shafts(easel.width * 0.66, -easel.height * 0.2, {
      angle: 112,
      spread: 46,
      long: easel.height * 1.35,
      count: 15,
      color: '#e8ffb0',
      alpha: 0.13,
      seed: 4,
    });
    easel.smoke(
      easel.width / 2,
      easel.height * 0.66,
      easel.width * 1.2,
      easel.height * 0.34,
      '#b8d8a0',
      0.26,
      3,
    );
    easel.dust([-320, 10, -150], [320, 260, 300], 110, '#e8ff9a', 0.9, 5);
  },
};
