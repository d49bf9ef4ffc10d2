/** A pool under a waterfall, by moonlight. */
import { boulder } from '../../ground/props/stones';
import { pine } from '../../ground/props/plants';
import { clouds, smooth } from '../../paint/noise';
import type { Stuff } from '../../solid/Mesh';
import { surface } from '../../solid/surface';
import type { Vista } from '../draw';
import { rockWall } from '../parts';
import { rounded } from '../../ground/props/build';
import { ROCK, STONE } from '../world';

const rock: Stuff = { color: '#56626e', gloss: 0.5 };
/**
 * Ordered from dim to bright, because fall picks a strand's stuff by its index.
 */
const water: Stuff[] = [0.05, 0.12, 0.22, 0.36].map((glow) => ({ color: '#b8e0f0', gloss: 0.8, glow }));

/** A sheet of falling water, in strands. */
const fall = (x: number, wide: number, top: number, z: number, seed: number) =>
  surface({
    counts: [130, 170],
    // The sheet is 35 percent wider at the foot than at the top. It bows forward by 34 within the
    // first quarter of its drop, as water does when it shoots over an edge, and then falls
    // straight. The seed shifts both sway and noise, so the three falls differ.
    at: (u, v) => [
      x + (u - 0.5) * wide * (1 + v * 0.35) + Math.sin(v * 5 + seed) * 5,
      top * (1 - v),
      z + Math.sin(Math.min(1, v * 4) * 1.57) * 34 + clouds(u * 14, v * 1.6 + seed, 3, seed) * 22,
    ],
    stuff(u, v) {
      // The noise changes quickly across and slowly downwards, which draws it out into long
      // strands. The lowest part gets up to 0.24 more, so the water whitens towards the pool.
      const strand = clouds(u * 26 + seed * 9, v * 2.2, 4, seed) + smooth(0.78, 1, v) * 0.24;
      // The steps are 0.125 wide: 0.5 gives 1.6 and so stuff 1, and from 0.675 it is the
      // brightest. The clamp is needed because noise below 0.3 would give a negative index and the
      // addition at the foot can push it past 3.
      return water[Math.min(3, Math.max(0, Math.floor((strand - 0.3) * 8)))]!;
    },
  });

export const scene: Vista = {
  camera: { from: [0, 126, 600], to: [0, 172, 0], angle: 42 },
  light: {
    above: '#3a5a7a',
    below: '#182a38',
    mirrored: '#a0d8f0',
    fog: { color: '#1e3648', from: 620, to: 1700, most: 0.85 },
    sun: { from: [-0.5, 0.8, 0.55], color: '#a8d0ff', power: 0.9, soft: 0.1 },
    lamps: [
      { at: [0, 130, -60], color: '#8ad8ff', power: 2.6, size: 120, haze: 0.1 },
      { at: [0, 40, 60], color: '#6ae0ff', power: 0.9, size: 90, haze: 0.03 },
    ],
  },
  exposure: 0.8,
  backdrop({ g, width, height }) {
    const sky = g.createLinearGradient(0, 0, 0, height);
    sky.addColorStop(0, '#0a1830');
    sky.addColorStop(1, '#2a5068');
    g.fillStyle = sky;
    g.fillRect(0, 0, width, height);
  },
  // There is no ground among these things, since the pool is painted later in air. The boulders
  // and the flat stone reach below y = 0 so that they stand in the water and not on it. The falls
  // are set some 65 in front of the middle of the rock wall.
  things: () => [
    { meshes: [rockWall(1700, 620, -260, rock, 5)], grain: ROCK },
    { meshes: [fall(0, 120, 520, -190, 2), fall(-96, 22, 470, -196, 5), fall(88, 16, 450, -196, 7)] },
    { meshes: boulder('cave', 2), at: [-250, -8, 120], scale: 3.2, grain: ROCK },
    { meshes: boulder('cave', 5), at: [-330, -6, 30], scale: 4.4, yaw: 60, grain: ROCK },
    { meshes: boulder('cave', 3), at: [280, -8, 90], scale: 3.8, yaw: 20, grain: ROCK },
    { meshes: boulder('cave', 4), at: [190, -10, 190], scale: 1.6, grain: ROCK },
    { meshes: boulder('cave', 6), at: [-130, -10, -90], scale: 1.9, grain: ROCK },
    { meshes: boulder('cave', 7), at: [146, -10, -80], scale: 2.2, grain: ROCK },
    { meshes: pine('snow', 2), at: [-350, 90, -40], scale: 1.1 },
    { meshes: pine('snow', 3), at: [372, 80, -20], scale: 1.2 },
    // The flat stone on which one sits under the water.
    {
      meshes: [
        rounded(
          [0, -6, -20],
          [
            [0, 66, rock],
            [12, 70, rock],
            [18, 64, rock],
            [20, 0.1, { color: '#74808a', gloss: 0.5 }],
          ],
          22,
        ),
      ],
      grain: STONE,
    },
  ],
  air(easel) {
    // The waterline is found by looking at a point on the floor near the foot of the falls, so it
    // follows the camera. see gives a place in the picture, and the division turns it into the
    // share of the height that water is given.
    const [, line] = easel.eye.see([0, 0, -150]);
    easel.water(line / easel.height, '#12303e', { bright: 0.75, ripple: 4, seed: 6 });
    const [x, y] = easel.eye.see([0, 20, -140]);
    // Two clouds of mist rise where the falls meet the pool, a broad one and a narrower one higher
    // up. They come after the water so that they veil its far edge.
    easel.smoke(x, y, easel.width * 0.7, easel.height * 0.34, '#d8f0f8', 0.75, 4);
    easel.smoke(x, y - easel.height * 0.08, easel.width * 0.36, easel.height * 0.4, '#e8f8ff', 0.5, 8);
    easel.dust([-200, 10, -140], [200, 260, 160], 120, '#d0f0ff', 0.8, 6);
  },
};
