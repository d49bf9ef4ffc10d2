/** Puts models into a painted scene, in its light. */
import type { Gear } from '../figures/gear';
import type { Dress } from '../figures/outfits';
import type { Stance } from '../figures/people';
import { toCanvas } from '../paint/canvas';
import { clouds, smooth } from '../paint/noise';
import { personMeshes, shootPerson } from '../portraits/people';
import type { Mesh } from '../solid/Mesh';
import { render } from '../solid/render';
import type { Picture } from '../solid/scene';
import { still } from '../solid/vec';
import { HEIGHT, WIDTH } from './air';
import type { SKRSContext2D } from '@napi-rs/canvas';

/** How day-lit models look in another light. */
export interface Grade {
  /** Share of red, green and blue that is left. */
  tint: [number, number, number];
  /** Dark things get darker still. */
  contrast?: number;
  /** How much brighter lit windows stay. */
  lamps?: number;
}

/**
 * Works on a copy of the pixels, so the picture passed in stays as it was and can be graded again.
 * Alpha is not changed.
 */
export function graded(picture: Picture, { tint, contrast = 1.25, lamps = 1 }: Grade): Picture {
  const data = new Uint8ClampedArray(picture.data);
  for (let i = 0; i < data.length; i += 4) {
    // Brightness and warmth are taken before the loop below overwrites the colours they are read
    // from.
    const bright = (data[i]! * 0.35 + data[i + 1]! * 0.5 + data[i + 2]! * 0.15) / 255;
    // Strong red with little blue counts as lamp light: red 220 with blue 100 passes, red 220 with
    // blue 120 does not.
    const warm = data[i]! > 190 && data[i]! > data[i + 2]! * 1.9 ? lamps : 1;
    // With a contrast of 1.5, a brightness of 0.13 gives the root of 0.25, so half is left, while
    // 0.88 keeps its full value. A contrast of 1 switches this off.
    const k = (bright + 0.12) ** (contrast - 1) * warm;
    for (let c = 0; c < 3; c++) data[i + c] = data[i + c]! * tint[c]! * k;
  }
  return { ...picture, data };
}

/**
 * Sets alpha back to 1 afterwards, so later drawing is not faded. A picture without `left` and
 * `top` lands at the canvas corner.
 */
export function place(g: SKRSContext2D, picture: Picture, alpha = 1): void {
  g.globalAlpha = alpha;
  g.drawImage(toCanvas(picture), picture.left ?? 0, picture.top ?? 0);
  g.globalAlpha = 1;
}

/**
 * `x` and `y` are the pixel where the model's origin lands, `scale` is pixels per model unit, and
 * the angles are in degrees.
 */
interface Spot {
  x: number;
  y: number;
  scale: number;
  pitch?: number;
  yaw?: number;
}

/**
 * For things that do not bend: rest and pose hold a single bone, so the meshes may refer to bone 0
 * only.
 */
export const model = (meshes: Mesh[], { x, y, scale, pitch = 7, yaw = 0 }: Spot): Picture =>
  render(
    {
      drawn: meshes.map((mesh) => ({ mesh })),
      rest: [[0, 0, 0]],
      pose: { turns: [still], places: [[0, 0, 0]] },
    },
    { yaw, pitch, scale, width: WIDTH, height: HEIGHT, originX: x, originY: y },
  );

/**
 * The stance is spread after the default edge, so one with its own `edgeR`, as for the mage in
 * `loading`, wins.
 */
export const person = (
  dress: Dress,
  gear: Gear[],
  stance: Partial<Stance>,
  { x, y, scale, pitch = 7, yaw = 0 }: Spot,
): Picture =>
  // People of scenes look past the viewer: so the flat of a blade shows.
  shootPerson(
    personMeshes({ dress, gear }),
    { edgeR: [0, -1, -0.6], ...stance },
    {
      yaw,
      pitch,
      scale,
      width: WIDTH,
      height: HEIGHT,
      originX: x,
      originY: y,
    },
  );

/** A dark bank of rock along the lower edge. */
export function cliff(
  g: SKRSContext2D,
  height: (x: number) => number,
  light: [number, number, number],
): void {
  const image = g.getImageData(0, 0, WIDTH, HEIGHT);
  for (let x = 0; x < WIDTH; x++) {
    // The noise roughens the edge that the caller asked for, column by column.
    const from = height(x) + (clouds(x / 40, 2, 5, 9) - 0.5) * 44;
    for (let y = Math.max(0, Math.floor(from)); y < HEIGHT; y++) {
      const under = y - from;
      const stone = clouds(x / 26, y / 15, 5, 11);
      // The rock darkens downwards and keeps 0.35 of its light from 150 pixels below the edge; the
      // next line adds a bright rim that is gone after 7 pixels.
      const lit = (0.16 + stone * 0.4) * (0.35 + 0.65 * smooth(150, 0, under));
      const edge = smooth(7, 0, under) * 0.5;
      const to = (x + y * WIDTH) * 4;
      // Overwrites the colour without blending and leaves alpha alone, so the background must be
      // painted before.
      for (let c = 0; c < 3; c++) image.data[to + c] = light[c]! * (lit + edge);
    }
  }
  g.putImageData(image, 0, 0);
}

export function vignette(g: SKRSContext2D): void {
  // Clear up to 0.42 of the height from the middle; beyond 0.62 of the width the last colour
  // simply goes on.
  const dark = g.createRadialGradient(
    WIDTH / 2,
    HEIGHT / 2,
    HEIGHT * 0.42,
    WIDTH / 2,
    HEIGHT / 2,
    WIDTH * 0.62,
  );
  dark.addColorStop(0, 'rgba(4,5,12,0)');
  dark.addColorStop(1, 'rgba(4,5,12,0.72)');
  g.fillStyle = dark;
  g.fillRect(0, 0, WIDTH, HEIGHT);
}
