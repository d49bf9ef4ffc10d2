/** Repeatable chance, and clouds of smooth noise that can repeat without a seam. */

/** A number from 0 to 1 for a place: always the same one. */
export function chance(x: number, y: number, seed = 0): number {
  let h = Math.imul(x | 0, 374761393) ^ Math.imul(y | 0, 668265263) ^ Math.imul(seed | 0, 2246822519);
  h = Math.imul(h ^ (h >>> 13), 1274126177);
  h = Math.imul(h ^ (h >>> 15), 2246822519);
  return ((h ^ (h >>> 16)) >>> 0) / 4294967296;
}

/** A row of numbers from 0 to 1, the same for the same seed. */
export function dice(seed: number): () => number {
  let i = 0;
  return () => chance(i++, seed, 77);
}

/** Smooth noise from 0 to 1 with one bump a unit; a period makes it repeat. */
export function noise(x: number, y: number, seed = 0, period = 0): number {
  const x0 = Math.floor(x);
  const y0 = Math.floor(y);
  const fx = x - x0;
  const fy = y - y0;
  const u = fx * fx * (3 - 2 * fx);
  const v = fy * fy * (3 - 2 * fy);
  let xa = x0;
  let ya = y0;
  let xb = x0 + 1;
  let yb = y0 + 1;
  if (period) {
    xa = ((xa % period) + period) % period;
    ya = ((ya % period) + period) % period;
    xb = ((xb % period) + period) % period;
    yb = ((yb % period) + period) % period;
  }
  const a = chance(xa, ya, seed);
  const b = chance(xb, ya, seed);
  const c = chance(xa, yb, seed);
  const d = chance(xb, yb, seed);
  return a + (b - a) * u + (c - a) * v + (a - b - c + d) * u * v;
}

/** Several layers of noise, each finer and fainter. */
export function clouds(x: number, y: number, layers: number, seed = 0, period = 0): number {
  let sum = 0;
  let all = 0;
  let strength = 1;
  let k = 1;
  for (let i = 0; i < layers; i++) {
    sum += noise(x * k, y * k, seed + i, period * k) * strength;
    all += strength;
    strength *= 0.5;
    k *= 2;
  }
  return sum / all;
}

export const smooth = (from: number, to: number, v: number): number => {
  const t = Math.min(1, Math.max(0, (v - from) / (to - from)));
  return t * t * (3 - 2 * t);
};
