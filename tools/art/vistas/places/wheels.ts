/** The wheel of constellations turns over a dark lake. */
import { bit, melt } from '../../ground/props/build';
import { chance, clouds } from '../../paint/noise';
import type { Mesh, Stuff } from '../../solid/Mesh';
import { ball } from '../../solid/shapes';
import { surface } from '../../solid/surface';
import { paintAir, WIDTH, HEIGHT } from '../../scenes/air';
import { createCanvas } from '@napi-rs/canvas';
import type { Vec } from '../../solid/vec';
import type { Vista } from '../draw';
import { gold } from '../parts';

/**
 * Builds a wheel of rings, spokes and balls around one middle, and draws constellations on it with
 * light. Meshes and lights get their places from the same helper, which turns an angle and a
 * distance into a point, so moving the middle moves both. The star figures are worked out once,
 * when the module loads, and serve the lines as well as the glows. The water is painted first in
 * the air, and the lights come over it.
 */
const MIDDLE: Vec = [0, 218, 0];
const TAU = Math.PI * 2;
/**
 * Angle 0 points up and grows towards positive x: a quarter turn at r = 100 gives [100, 218, 0].
 */
const on = (a: number, r: number, z = 0): Vec => [Math.sin(a) * r, MIDDLE[1] + Math.cos(a) * r, z];

/** A flat ring with raised edges. */
const hoop = (r: number, wide: number, stuff: (u: number, v: number) => Stuff, deep = 7): Mesh =>
  surface({
    counts: [360, 22],
    // Here u goes around the wheel and v around the ring's oval section. A hoop of 176 and 9
    // reaches from 167 to 185.
    at(u, v) {
      const a = v * TAU;
      return on(u * TAU, r + Math.cos(a) * wide, Math.sin(a) * deep);
    },
    stuff,
  });

const dark: Stuff = { color: '#28324e', metal: 0.6, gloss: 0.7 };
const light: Stuff = { color: '#8ab0ff', glow: 0.9 };

/** Twelve constellations: their stars by angle and distance from the middle. */
const figures: [a: number, r: number][][] = Array.from({ length: 12 }, (_, i) =>
  Array.from({ length: 4 + Math.floor(chance(i, 0, 4) * 3) }, (_, k) => [
    ((i + 0.18 + chance(i, k, 5) * 0.64) / 12) * TAU,
    104 + k * 10 + chance(i, k, 6) * 16,
  ]),
);

export const scene: Vista = {
  camera: { from: [0, 156, 620], to: [0, 176, 0], angle: 42 },
  light: {
    above: '#4a5a9a',
    below: '#1c2244',
    mirrored: '#c8a868',
    lamps: [
      { at: [0, 218, 130], color: '#8ab0ff', power: 1.8, size: 60, haze: 0.04 },
      { at: [-260, 420, 220], color: '#ffd890', power: 6, size: 60, haze: 0 },
      { at: [0, 218, -60], color: '#5a8aff', power: 2.5, size: 60, haze: 0.16 },
    ],
  },
  backdrop({ g, width, height }) {
    const far = createCanvas(WIDTH, HEIGHT);
    paintAir(far.getContext('2d'), {
      sky: ['#040818', '#10204c', '#2c4a86'],
      cloud: '#1c2c5a',
      moon: { x: 800, y: 240, radius: 4, color: '#6a90e0' },
      near: '#070c18',
      far: '#22345c',
      horizon: 560,
      seed: 45,
    });
    g.drawImage(far, 0, 0, width, height * 1.12);
  },
  // The lit marks take every fourth of 96 steps, so there are 24. Their range of v lies where the
  // sine is positive, on the side that faces the camera.
  things: () => [
    {
      meshes: [
        hoop(176, 9, () => gold),
        hoop(154, 13, (u, v) => (Math.floor(u * 96) % 4 === 0 && v > 0.1 && v < 0.4 ? light : dark), 5),
        hoop(134, 3, () => gold, 4),
        hoop(92, 4, () => gold, 5),
        hoop(58, 2.4, () => gold, 4),
        hoop(34, 5, (u) => (Math.floor(u * 24) % 2 ? gold : dark), 5),
        ...Array.from({ length: 12 }, (_, i) => {
          const a = (i / 12) * TAU;
          return surface({
            counts: [20, 8],
            at: (u, v) => {
              // Each spoke runs from 92 to 134, the radii of two gold hoops, so its ends sit in
              // them.
              const [x, y] = on(a, 92 + u * 42);
              const b = v * TAU;
              // The offset in x and y is at right angles to the spoke, which makes its section a
              // circle of radius 1.5.
              return [
                x + Math.cos(a) * Math.cos(b) * 1.5,
                y - Math.sin(a) * Math.cos(b) * 1.5,
                Math.sin(b) * 1.5,
              ];
            },
            stuff: gold,
          });
        }),
        ...melt(
          Array.from({ length: 12 }, (_, i) => bit(ball(on((i / 12) * TAU, 176, 6), 11), gold)),
          1,
          1.8,
        ),
      ],
    },
  ],
  air(easel) {
    easel.water(0.735, '#0a1636', { bright: 0.62, ripple: 5, seed: 3 });
    const { g, eye } = easel;
    const place = ([a, r]: [number, number]) => eye.see(on(a, r, 8));
    g.save();
    g.globalCompositeOperation = 'lighter';
    // Every figure keeps between 0.18 and 0.82 of its own twelfth, so neighbours never overlap.
    for (const stars of figures) {
      g.beginPath();
      // On an empty path the first lineTo only sets the starting point. The new path for each
      // figure keeps it from being joined to the last one.
      for (const star of stars) g.lineTo(...(place(star).slice(0, 2) as [number, number]));
      g.strokeStyle = 'rgba(150,190,255,0.55)';
      g.lineWidth = easel.width / 900;
      g.stroke();
    }
    // Ends the additive blending, which would otherwise carry over to what is painted next.
    g.restore();
    // The first star of each figure glows larger, 14 against 9.
    for (const stars of figures)
      for (const [i, star] of stars.entries())
        easel.glow(on(star[0], star[1], 8), i ? 9 : 14, '#cfe0ff', 0.95);
    easel.glow(MIDDLE, 150, '#4a7aff', 0.5);
    easel.glow(MIDDLE, 40, '#e8f0ff', 0.5);
    for (let i = 0; i < 70; i++)
      easel.spot(
        chance(i, 1, 8) * easel.width,
        easel.height * (0.02 + chance(i, 2, 8) * 0.62),
        2 + clouds(i, 3, 2, 8) ** 4 * 22,
        '#b8d0ff',
        0.7,
      );
  },
};
