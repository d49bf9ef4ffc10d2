/** A road over a mountain pass at dawn. */
import { box } from '../../solid/surface';
import { rounded } from '../../ground/props/build';
import { pine } from '../../ground/props/plants';
import { boulder } from '../../ground/props/stones';
import { clouds, dice, smooth } from '../../paint/noise';
import { drape, ground, plank } from '../parts';
import { paintAir, WIDTH, HEIGHT } from '../../scenes/air';
import { createCanvas } from '@napi-rs/canvas';
import type { Stuff } from '../../solid/Mesh';
import type { Vista } from '../draw';
import { ROCK, type Thing } from '../world';

const rock: Stuff = { color: '#6a6a78' };
const grass: Stuff = { color: '#4a5a44' };
const road: Stuff = { color: '#8a7f74' };

/**
 * The middle of the road as an x for a given z. The second term starts from zero at z -300, so the
 * line has no break there, and then carries the road to the right: at z -600 it adds 48. The
 * ground, its colours and the pines all measure from this line.
 */
const bend = (z: number): number => Math.sin(z / 330 + 0.6) * 130 + (z < -300 ? (-300 - z) * 0.16 : 0);
/**
 * Used both for the ground mesh and for setting things on it, so pines and flags follow a change
 * here.
 */
const height = (x: number, z: number): number => {
  const off = Math.abs(x - bend(z));
  // The left bank rises to 250 and the right one to 120. The switch between them falls on the
  // middle of the road, where the ramp is still zero, so the two sides meet without a step.
  const bank = smooth(70, 420, off) * (x < bend(z) ? 250 : 120);
  // The noise is centred by taking off 0.5 and fades out towards the road, which keeps the way
  // even while the slopes stay rough. The last term lets the land sink by up to 70 in the
  // distance.
  return (
    bank +
    (clouds(x / 170 + 30, z / 170 + 30, 5, 7) - 0.5) * 130 * smooth(40, 260, off) -
    smooth(-300, -1100, z) * 70
  );
};

function pines(): Thing[] {
  const roll = dice(14);
  // Three trees are built once and shared by the 22 things, which differ only in place, scale and
  // turn.
  const kinds = [1, 2, 3].map((seed) => pine('meadow', seed));
  return Array.from({ length: 22 }, (_, i): Thing => {
    const z = 180 - i * 56;
    // One tree in three stands on the right, the others on the left, between 190 and 490 from the
    // middle of the road. The rolls are taken in a fixed order (place, scale, turn), so one more
    // roll here would change the trees after it.
    const x = bend(z) + (i % 3 ? -1 : 1) * (190 + roll() * 300);
    // The foot is sunk by 6 so that the trunk does not hang free on sloping ground.
    return {
      meshes: kinds[i % 3]!,
      at: [x, height(x, z) - 6, z],
      scale: 0.8 + roll() * 0.6,
      yaw: roll() * 360,
    };
  });
}

/** A pole with a long flag, as they mark the way for riders. */
const flag = (x: number, z: number, color: string): Thing => ({
  at: [x, height(x, z) - 4, z],
  meshes: [
    rounded(
      [0, 0, 0],
      [
        [0, 4, plank],
        [250, 3, plank],
        [256, 0.5, plank],
      ],
      8,
    ),
    ...box([20, 244, 0], [24, 2, 2], plank),
    drape({
      from: [4, 240, 0],
      to: [42, 240, 0],
      long: 130,
      stuff: { color },
      trim: { color: '#d8b060' },
      folds: 2,
      deep: 5,
    }),
  ],
});

/**
 * Fog starts at 620, which is about the distance from the camera to the origin, so the road pales
 * from there on. The sun has a negative z and thus stands beyond the scene, to the right.
 */
export const scene: Vista = {
  camera: { from: [30, 170, 620], to: [10, 176, 0], angle: 42 },
  light: {
    above: '#7a94c0',
    below: '#3a3440',
    fog: { color: '#a8b4cc', from: 620, to: 2600, most: 0.95 },
    sun: { from: [0.75, 0.42, -0.35], color: '#ffd0a0', power: 2.2, soft: 0.05 },
  },
  exposure: 0.55,
  backdrop({ g, width, height: tall }) {
    // The sky is painted at its own fixed size, since the moon and horizon are given in those
    // units, and is then stretched to the picture.
    const far = createCanvas(WIDTH, HEIGHT);
    paintAir(far.getContext('2d'), {
      sky: ['#1c3560', '#6a8cb8', '#f0b890'],
      cloud: '#c8b0b8',
      moon: { x: 1190, y: 430, radius: 46, color: '#ffe8c0' },
      near: '#3a4a66',
      far: '#93a2bf',
      horizon: 560,
      seed: 35,
    });
    // Starting a tenth above the picture with 1.1 of its height still ends exactly at the lower
    // edge. It lifts the horizon a little and cuts off the top of the sky.
    g.drawImage(far, 0, -tall * 0.1, width, tall * 1.1);
    // This dark veil has to follow drawImage, which would otherwise cover it.
    g.fillStyle = 'rgba(14,20,40,0.32)';
    g.fillRect(0, 0, width, tall);
  },
  // The two boulders carry heights set by hand, 20 and 26, and do not follow the height function
  // as the pines and flags do.
  things: () => [
    {
      grain: ROCK,
      meshes: [
        ground({
          width: 2600,
          depth: 2400,
          at: [0, 0, -560],
          height,
          step: 15,
          // The noise shifts the distance by up to 23 either way, so the edge of the road wanders
          // between 31 and 77 from its middle instead of running as a clean line.
          stuff: (x, z) => {
            const off = Math.abs(x - bend(z)) + (clouds(x / 22, z / 22, 3, 5) - 0.5) * 46;
            if (off < 54) return road;
            return clouds(x / 70 + 9, z / 70 + 9, 3, 4) > 0.47 ? grass : rock;
          },
        }),
      ],
    },
    ...pines(),
    flag(-95, 60, '#3a6aa8'),
    flag(235, -130, '#3a6aa8'),
    flag(20, -420, '#3a6aa8'),
    { meshes: boulder('meadow', 2), at: [250, 20, 170], scale: 2.2 },
    { meshes: boulder('meadow', 3), at: [-210, 26, 210], scale: 1.8 },
  ],
  air(easel) {
    easel.smoke(
      easel.width * 0.62,
      easel.height * 0.56,
      easel.width * 1.1,
      easel.height * 0.3,
      '#e8d0cc',
      0.45,
      6,
    );
    easel.smoke(
      easel.width * 0.2,
      easel.height * 0.5,
      easel.width * 0.8,
      easel.height * 0.25,
      '#c8d0e4',
      0.35,
      9,
    );
    // The warm spot lies on the right of the picture, the side the sun comes from.
    easel.spot(easel.width * 0.74, easel.height * 0.42, easel.width * 0.34, '#ffc890', 0.3);
  },
};
