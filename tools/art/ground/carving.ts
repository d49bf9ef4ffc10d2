/** Tools for squares of ground that repeat without a seam. */
import { chance, dice } from '../paint/noise';
import { createCanvas, type SKRSContext2D } from '@napi-rs/canvas';

/**
 * Pixels along one edge of the square. Pixel (x, y) is number x + y * SIDE in the height field,
 * and its four bytes start at four times that.
 */
export const SIDE = 512;

export interface Texture {
  /** Red, green, blue and height of each pixel, 0 to 255. */
  data: Uint8ClampedArray;
}

export type Rgb = readonly [number, number, number];

/**
 * Mixes channel by channel; t is not clamped, so callers keep it within 0 to 1. From 100 to 200 at
 * t 0.25 gives 125.
 */
export const blend = (a: Rgb, b: Rgb, t: number): Rgb => [
  a[0] + (b[0] - a[0]) * t,
  a[1] + (b[1] - a[1]) * t,
  a[2] + (b[2] - a[2]) * t,
];

/** A texture from a height and a colour at each place, lit from the upper left. */
export function carve(
  height: (x: number, y: number) => number,
  color: (x: number, y: number, h: number) => Rgb,
  relief: number,
): Texture {
  // All heights are computed before any lighting, because the slope at a pixel needs neighbours on
  // both sides, also those across the border.
  const heights = new Float32Array(SIDE * SIDE);
  for (let y = 0; y < SIDE; y++) for (let x = 0; x < SIDE; x++) heights[x + y * SIDE] = height(x, y);
  const data = new Uint8ClampedArray(SIDE * SIDE * 4);
  for (let y = 0; y < SIDE; y++)
    for (let x = 0; x < SIDE; x++) {
      const at = x + y * SIDE;
      const h = heights[at]!;
      // The remainder wraps the neighbours: x = 0 reads column 511 on its left, and x = 511 reads
      // column 0 on its right. Without it the light would show a seam. Adding SIDE - 1 keeps the
      // index from going negative.
      const dx = heights[((x + 1) % SIDE) + y * SIDE]! - heights[((x + SIDE - 1) % SIDE) + y * SIDE]!;
      const dy = heights[x + ((y + 1) % SIDE) * SIDE]! - heights[x + ((y + SIDE - 1) % SIDE) * SIDE]!;
      // Ground that rises to the right or downwards faces the light and brightens. A dx of 0.2
      // with dy 0 and relief 1.5 gives 1.225. The bounds keep steep places from turning black or
      // burning out.
      const lit = Math.max(0.25, Math.min(1.75, 1 + (dx * 0.75 + dy * 0.65) * relief));
      const c = color(x, y, h);
      for (let i = 0; i < 3; i++) data[at * 4 + i] = c[i]! * lit;
      // The fourth byte holds height, not opacity, so the data must not go to a canvas as it is.
      data[at * 4 + 3] = h * 255;
    }
  return { data };
}

/** Strokes of a brush on top of a texture, going around its borders; each may also raise the height. */
export function brush(
  base: Texture,
  count: number,
  seed: number,
  draw: (g: SKRSContext2D, roll: () => number) => void,
): Texture {
  const canvas = createCanvas(SIDE, SIDE);
  const g = canvas.getContext('2d');
  const image = g.createImageData(SIDE, SIDE);
  image.data.set(base.data);
  // Heights would act as transparency here, so the working image is made opaque; the real heights
  // are still in base.data.
  for (let i = 3; i < image.data.length; i += 4) image.data[i] = 255;
  g.putImageData(image, 0, 0);
  for (let i = 0; i < count; i++) {
    const x = chance(i, 1, seed) * SIDE;
    const y = chance(i, 2, seed) * SIDE;
    // A stroke centred within 24 pixels of a border is drawn again one side further on, and near a
    // corner four times. At x = 10 it goes to 10 and 522. What draw paints must therefore reach no
    // further than 24 pixels from its origin.
    for (const ox of x < 24 ? [0, SIDE] : x > SIDE - 24 ? [0, -SIDE] : [0])
      for (const oy of y < 24 ? [0, SIDE] : y > SIDE - 24 ? [0, -SIDE] : [0]) {
        g.save();
        g.translate(x + ox, y + oy);
        // Each copy gets a new dice with the same seed, so that the parts on both sides of a
        // border match. One dice for all copies would give them different shapes.
        draw(g, dice(seed * 7919 + i));
        g.restore();
      }
  }
  const painted = g.getImageData(0, 0, SIDE, SIDE).data;
  const data = new Uint8ClampedArray(base.data);
  for (let i = 0; i < data.length; i += 4) {
    const bright = (painted[i]! + painted[i + 1]! + painted[i + 2]!) / 3;
    for (let c = 0; c < 3; c++) data[i + c] = painted[i + c]!;
    // The new height mixes the old one with the painted brightness, also where no stroke fell: 100
    // and 100 give 40 + 90 = 130. The clamped array stops it at 255.
    data[i + 3] = base.data[i + 3]! * 0.4 + bright * 0.9;
  }
  return { data };
}

export const css = (c: Rgb, k = 1, alpha = 1): string =>
  `rgba(${Math.round(c[0] * k)},${Math.round(c[1] * k)},${Math.round(c[2] * k)},${alpha})`;

export const P = 8;
/**
 * Turns a pixel into noise units: u(256) is 4 and u(SIDE) is P. Noise that repeats after P
 * therefore closes at the border, also when the result is multiplied by a whole number.
 */
export const u = (v: number): number => (v / SIDE) * P;
