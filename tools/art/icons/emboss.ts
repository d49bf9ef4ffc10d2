/** Turns the flat signs of the icon set into things with a body: rounded, lit, and made of something. */
import { createCanvas, Path2D } from '@napi-rs/canvas';
import { readFileSync } from 'node:fs';
import { clouds } from '../paint/noise';
import type { Picture } from '../solid/scene';
import { rgb } from '../paint/colors';

let set: Record<string, { body: string }> | undefined;
let own: Record<string, string> | undefined;

const read = <T>(file: string): T => JSON.parse(readFileSync(file, 'utf8')) as T;

/** The lines of a sign. Our own go before those of the set, which come from other worlds here and there. */
function linesOf(name: string): string[] {
  own ??= read<Record<string, string>>('content/art/signs.json');
  set ??= read<{ icons: NonNullable<typeof set> }>('node_modules/@iconify-json/game-icons/icons.json').icons;
  const line = own[name];
  return line ? [line] : Array.from((set[name]?.body ?? '').matchAll(/ d="([^"]+)"/g), ([, d]) => d!);
}

export const hasSign = (name: string): boolean => linesOf(name).length > 0;

/** The outline of a sign, on a square of 512 points. */
function outline(name: string): Path2D {
  const path = new Path2D();
  for (const line of linesOf(name)) path.addPath(new Path2D(line));
  return path;
}

/** Colours from the shadow to the light, and how much it shines. */
export interface Material {
  colors: [string, string, string];
  shine: number;
  /** The colour of what lies deeper, for example the lining between plates. */
  inner?: string;
  glow?: string;
}

const SIDE = 180;

/** Distance in pixels to the nearest place outside the mask. */
function depths(inside: (i: number) => boolean, reach: number): Float32Array {
  const d = new Float32Array(SIDE * SIDE);
  for (let i = 0; i < d.length; i++) d[i] = inside(i) ? 1e3 : 0;
  const pass = (order: number, step: number[], costs: number[]) => {
    for (let k = 0; k < d.length; k++) {
      const i = order > 0 ? k : d.length - 1 - k;
      if (!d[i]) continue;
      step.forEach((s, n) => {
        const v = (d[i + s] ?? 0) + costs[n]!;
        if (v < d[i]!) d[i] = v;
      });
    }
  };
  pass(1, [-1, -SIDE, -SIDE - 1, -SIDE + 1], [1, 1, 1.414, 1.414]);
  pass(-1, [1, SIDE, SIDE + 1, SIDE - 1], [1, 1, 1.414, 1.414]);
  return d.map((v) => Math.min(v, reach));
}

/** Places that can't be reached from the picture's border: the sign with its gaps filled. */
function filled(mask: Uint8Array): Uint8Array {
  const out = new Uint8Array(mask.length).fill(1);
  const queue = [0];
  out[0] = 0;
  for (const i of queue)
    for (const next of [i - 1, i + 1, i - SIDE, i + SIDE]) {
      if (next < 0 || next >= mask.length || !out[next] || mask[next]! > 100) continue;
      if (Math.abs((next % SIDE) - (i % SIDE)) > 1) continue;
      out[next] = 0;
      queue.push(next);
    }
  return out;
}

const LIGHT = [-0.55, -0.62, 0.56] as const;

/** The sign as a body of the material, without a background. */
export function emboss(name: string, { colors, shine, inner, glow }: Material, margin = 12): Picture {
  const canvas = createCanvas(SIDE, SIDE);
  const g = canvas.getContext('2d');
  const scale = (SIDE - margin * 2) / 512;
  g.setTransform(scale, 0, 0, scale, margin, margin);
  g.fill(outline(name));
  const alpha = g.getImageData(0, 0, SIDE, SIDE).data;
  const mask = new Uint8Array(SIDE * SIDE);
  for (let i = 0; i < mask.length; i++) mask[i] = alpha[i * 4 + 3]!;
  const whole = filled(mask);
  const fine = depths((i) => mask[i]! > 127, 9);
  const broad = depths((i) => whole[i]! > 0, 34);
  const height = new Float32Array(mask.length);
  for (let i = 0; i < height.length; i++) {
    const own = mask[i]! > 127 ? 3.4 + Math.sqrt(fine[i]! / 9) * 7 : 0;
    height[i] = own + Math.sqrt(broad[i]! / 34) * 19;
  }
  const soft = blur(blur(height));
  const [low, middle, high] = colors.map(rgb) as [Rgb, Rgb, Rgb];
  const deep = rgb(inner ?? colors[0]);
  const shimmer = glow ? rgb(glow) : undefined;
  const data = new Uint8ClampedArray(SIDE * SIDE * 4);
  for (let y = 1; y < SIDE - 1; y++)
    for (let x = 1; x < SIDE - 1; x++) {
      const i = x + y * SIDE;
      if (!whole[i] && mask[i]! < 8) continue;
      const nx = soft[i - 1]! - soft[i + 1]!;
      const ny = soft[i - SIDE]! - soft[i + SIDE]!;
      const l = Math.hypot(nx, ny, 1.7);
      const lit = (nx * LIGHT[0] + ny * LIGHT[1] + 1.7 * LIGHT[2]) / l;
      const cover = mask[i]! / 255;
      const worn = 0.88 + 0.24 * clouds(x / 22, y / 22, 3, 5);
      const t = Math.max(0, Math.min(1, 0.12 + lit * 0.95)) * worn;
      const spark =
        shine * Math.max(0, lit) ** 14 * 0.9 +
        shine * 0.25 * Math.max(0, Math.sin((ny / l) * 5 + nx / l)) ** 4;
      const to = i * 4;
      for (let c = 0; c < 3; c++) {
        const tone =
          t < 0.5
            ? low[c]! + (middle[c]! - low[c]!) * t * 2
            : middle[c]! + (high[c]! - middle[c]!) * (t * 2 - 1);
        const under = deep[c]! * (0.34 + t * 0.4);
        let value = under + (tone - under) * cover + spark * 255 * cover;
        if (shimmer) value += shimmer[c]! * (1 - fine[i]! / 9) * cover * 0.5;
        data[to + c] = value;
      }
      data[to + 3] = whole[i] ? 255 : mask[i]!;
    }
  return { width: SIDE, height: SIDE, data };
}

type Rgb = readonly [number, number, number];

function blur(from: Float32Array): Float32Array {
  const out = new Float32Array(from.length);
  for (let y = 1; y < SIDE - 1; y++)
    for (let x = 1; x < SIDE - 1; x++) {
      const i = x + y * SIDE;
      let sum = 0;
      for (const row of [-SIDE, 0, SIDE]) sum += from[i + row - 1]! + from[i + row]! * 2 + from[i + row + 1]!;
      out[i] = sum / 12;
    }
  return out;
}
