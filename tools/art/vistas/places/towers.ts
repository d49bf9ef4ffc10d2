/** A tower on a rock above the clouds. */
import { pagoda } from '../../ground/props/houses';
import { pine } from '../../ground/props/plants';
import { boulder } from '../../ground/props/stones';
import { clouds, smooth } from '../../paint/noise';
import type { Mesh, Stuff } from '../../solid/Mesh';
import { surface } from '../../solid/surface';
import { paintAir, WIDTH, HEIGHT } from '../../scenes/air';
import { createCanvas } from '@napi-rs/canvas';
import type { Vista } from '../draw';
import { ROCK } from '../world';

/**
 * Sets a pagoda on a column of rock, with smaller rocks and pines around it, between a painted sky
 * and a sea of clouds. The column is one surface bent from a flat head into a cliff. The sky is
 * painted on a canvas of its own and stretched over the backdrop. The air then lays clouds over
 * the picture and darkens its lower part last, so that the shade falls on the clouds as well.
 */
const rock: Stuff = { color: '#66707c' };
const moss: Stuff = { color: '#4a5a50' };

/** A column of rock with a flat head. */
const column = (r: number, long: number, seed: number): Mesh[] => [
  surface({
    counts: [120, 110],
    // Here u runs around the column, and v from the middle of the head outwards and down the
    // cliff. The radius grows to r at v = 0.16, where both formulas give 1, then narrows to about
    // 0.76 r at the foot.
    at(u, v) {
      const a = u * Math.PI * 2;
      // Fades in the lumps and the drop, so the head stays even and the cliff gets rough.
      const cliff = smooth(0, 0.16, v);
      const wide = r * (v < 0.16 ? Math.sqrt(v / 0.16) : 1 - (v - 0.16) * 0.28);
      // The noise takes the sine and cosine of the angle instead of u, so the lumps match where
      // the surface closes.
      const lump =
        1 + (clouds(Math.sin(a) * 2.2 + 9, Math.cos(a) * 2.2 + v * 5 + seed, 5, seed) - 0.5) * 0.8 * cliff;
      // The drop starts at v = 0.1 and reaches 0.9 of the length: 810 for a column of 900.
      return [
        Math.sin(a) * wide * lump,
        -long * Math.max(0, v - 0.1) * cliff - clouds(u * 20, v * 20, 2, 3) * 6,
        Math.cos(a) * wide * lump,
      ];
    },
    stuff: (u, v) => (v < 0.2 && clouds(u * 26, v * 60, 3, 5) > 0.4 ? moss : rock),
  }),
];

export const scene: Vista = {
  camera: { from: [0, 170, 900], to: [0, 218, 0], angle: 42 },
  light: {
    above: '#7a8ab0',
    below: '#3a4258',
    mirrored: '#b0c0d8',
    fog: { color: '#8c9cb8', from: 1000, to: 3600, most: 0.9 },
    sun: { from: [-0.75, 0.55, 0.45], color: '#e8ecff', power: 1.3, soft: 0.06 },
    lamps: [{ at: [0, 150, 200], color: '#ffc070', power: 0.9, size: 40, haze: 0.02 }],
  },
  exposure: 0.55,
  // The moon and the horizon are measured on the canvas of WIDTH by HEIGHT, not on the picture.
  // Stretching to 1.1 times the height pushes the lowest eleventh out of view.
  backdrop({ g, width, height }) {
    const far = createCanvas(WIDTH, HEIGHT);
    paintAir(far.getContext('2d'), {
      sky: ['#101c34', '#3a5070', '#8a9cb4'],
      cloud: '#8a98b0',
      moon: { x: 420, y: 190, radius: 84, color: '#e8f0ff' },
      near: '#3a485e',
      far: '#76869e',
      horizon: 640,
      seed: 55,
    });
    g.drawImage(far, 0, 0, width, height * 1.1);
  },
  // Two pines share x and z with the snowy boulders that carry them, so each such pair must be
  // moved together.
  things: () => [
    { meshes: column(250, 900, 4), grain: ROCK },
    { meshes: pagoda(), at: [0, -6, -20], scale: 1.06 },
    { meshes: boulder('snow', 2), at: [-520, -110, -160], scale: 4.6, grain: ROCK },
    { meshes: boulder('snow', 3), at: [470, -120, -330], scale: 4.6, grain: ROCK },
    { meshes: column(150, 800, 9), at: [690, -160, 40], grain: ROCK },
    { meshes: pine('meadow', 4), at: [470, -66, -330], scale: 0.9 },
    { meshes: pine('meadow', 2), at: [-520, -62, -160], scale: 0.9 },
    { meshes: pine('meadow', 1), at: [-180, -10, 50], scale: 0.7 },
    { meshes: pine('meadow', 3), at: [190, -12, 30], scale: 0.62 },
  ],
  air(easel) {
    const { width, height } = easel;
    for (const [x, y, w, h, color, alpha, seed] of [
      [0.5, 0.92, 1.5, 0.42, '#dfe6f4', 0.9, 3],
      [0.12, 0.84, 0.8, 0.36, '#cbd6ea', 0.85, 6],
      [0.88, 0.86, 0.9, 0.4, '#cbd6ea', 0.85, 9],
      [0.5, 1, 1.6, 0.34, '#eef2fb', 0.95, 12],
    ] as const)
      easel.smoke(width * x, height * y, width * w, height * h, color, alpha, seed);
    g(easel);
  },
};

/** The sea of clouds lies in the evening's shade, so that texts stand out on it. */
const g = ({ g: canvas, width, height }: Parameters<NonNullable<Vista['air']>>[0]): void => {
  // Above the first stop the gradient stays transparent, so filling the whole picture leaves the
  // upper 60% as it was.
  const shade = canvas.createLinearGradient(0, height * 0.6, 0, height);
  shade.addColorStop(0, 'rgba(20,30,52,0)');
  shade.addColorStop(1, 'rgba(20,30,52,0.62)');
  canvas.fillStyle = shade;
  canvas.fillRect(0, 0, width, height);
};
