/** What effects are composed of: sparks, rising lights, fire, bolts, circles of signs. */
import { chance, smooth } from '../paint/noise';
import type { Brush, Point } from './brush';

export interface Colors {
  main: string;
  second: string;
}

export interface Effect {
  frames: number;
  rate: number;
  /** Windows show it, too, larger than the world does. */
  inWindows?: boolean;
  /** `t` runs from 0 to 1; a looping effect's end meets its start. */
  paint(b: Brush, t: number, colors: Colors): void;
}

export const TAU = Math.PI * 2;
export const BODY: Point = [0, 52];
export const fade = (t: number, peak = 0.25): number => smooth(0, peak, t) * smooth(1, peak + 0.1, t);

/** Sparks that fly out from a place and fall. */
export function sparks(
  b: Brush,
  at: Point,
  t: number,
  { count = 14, far = 60, size = 5, color = '#ffffff', fall = 26, seed = 1, flat = 0.8 },
): void {
  for (let i = 0; i < count; i++) {
    const a = chance(i, 1, seed) * TAU;
    const speed = 0.35 + chance(i, 2, seed) * 0.75;
    const way = far * speed * (1 - (1 - t) ** 2.2);
    const p: Point = [at[0] + Math.cos(a) * way, at[1] + Math.sin(a) * way * flat - fall * t * t];
    const q: Point = [p[0] - Math.cos(a) * 9 * (1 - t), p[1] - Math.sin(a) * 9 * flat * (1 - t)];
    const alpha = smooth(1, 0.45, t + chance(i, 3, seed) * 0.25);
    b.line([q, p], size * 0.32 * (1 - t * 0.5), color, alpha);
    b.glow(p, size * (1.3 - t * 0.6), color, { alpha: alpha * 0.8 });
  }
}

/** Bits of light that rise; they go round so that the effect can loop. */
export function rising(
  b: Brush,
  t: number,
  { count = 22, wide = 34, high = 110, size = 5, color = '#ffffff', seed = 2, spin = 0 },
): void {
  for (let i = 0; i < count; i++) {
    const u = (t + chance(i, 1, seed)) % 1;
    const a = chance(i, 2, seed) * TAU + u * spin;
    const r = wide * (0.4 + chance(i, 3, seed) * 0.6);
    b.glow(
      [Math.cos(a) * r, Math.sin(a) * r * 0.45 + u * high],
      size * (0.6 + chance(i, 4, seed) * 0.8),
      color,
      { alpha: Math.sin(u * Math.PI) },
    );
  }
}

/** Tongues of fire that lick upwards. */
export function fire(
  b: Brush,
  at: Point,
  t: number,
  {
    size = 26,
    count = 26,
    high = 46,
    seed = 3,
    colors,
  }: { size?: number; count?: number; high?: number; seed?: number; colors: Colors },
): void {
  for (let i = 0; i < count; i++) {
    const u = (t * 2 + chance(i, 1, seed)) % 1;
    const side = (chance(i, 2, seed) - 0.5) * 2;
    const p: Point = [at[0] + side * size * (1 - u * 0.75), at[1] + u * high * (1 - Math.abs(side) * 0.4)];
    b.glow(p, size * 0.62 * (1 - u * 0.7), u < 0.45 ? colors.second : colors.main, {
      alpha: 0.5 * (1 - u),
      core: u < 0.3 ? 0.7 : 0,
    });
  }
}

export function bolt(
  b: Brush,
  from: Point,
  to: Point,
  seed: number,
  width: number,
  color: string,
  alpha: number,
): void {
  const count = 13;
  const points = Array.from({ length: count + 1 }, (_, i): Point => {
    const t = i / count;
    const off = i === 0 || i === count ? 0 : (chance(i, 1, seed) - 0.5) * 44 * (1 - t * 0.4);
    return [from[0] + (to[0] - from[0]) * t + off, from[1] + (to[1] - from[1]) * t];
  });
  b.line(points, width, color, alpha);
  for (const i of [4, 7, 9]) {
    const p = points[i]!;
    const side = chance(i, 2, seed) > 0.5 ? 1 : -1;
    b.line(
      [p, [p[0] + side * 17, p[1] - 16], [p[0] + side * 26, p[1] - 40]],
      width * 0.45,
      color,
      alpha * 0.8,
    );
  }
}

/** A circle of signs on the ground, turning. */
export function seal(b: Brush, t: number, radius: number, color: string, alpha: number): void {
  b.ring([0, 0], radius, 1.6, color, { alpha });
  b.ring([0, 0], radius * 0.82, 0.9, color, { alpha: alpha * 0.8 });
  b.ring([0, 0], radius * 0.4, 1.1, color, { alpha: alpha * 0.8 });
  const at = (a: number, r: number): Point => [Math.cos(a) * r, Math.sin(a) * r * 0.62];
  for (let i = 0; i < 8; i++) {
    const a = ((i + t) / 8) * TAU;
    // Three strokes, whole or broken, as old books draw the eight signs.
    for (let row = 0; row < 3; row++) {
      const r = radius * (0.5 + row * 0.1);
      const broken = (i >> row) & 1;
      for (const [from, to] of broken
        ? ([
            [-0.2, -0.05],
            [0.05, 0.2],
          ] as const)
        : ([[-0.2, 0.2]] as const))
        b.line([at(a + from, r), at(a + to, r)], 1.2, color, alpha * 0.9);
    }
  }
  b.glow([0, 0], radius * 1.1, color, { alpha: alpha * 0.28, core: 0, flat: 0.62 });
}
