/** The effects of skills and events: each paints one moment of itself. */
import { chance, smooth } from '../paint/noise';
import type { Brush, Point } from './brush';

export interface Colors {
  main: string;
  second: string;
}

export interface Effect {
  frames: number;
  rate: number;
  /** `t` runs from 0 to 1; a looping effect's end meets its start. */
  paint(b: Brush, t: number, colors: Colors): void;
}

const TAU = Math.PI * 2;
const BODY: Point = [0, 52];
const fade = (t: number, peak = 0.25): number => smooth(0, peak, t) * smooth(1, peak + 0.1, t);

/** Sparks that fly out from a place and fall. */
function sparks(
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
function rising(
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
function fire(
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

function bolt(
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
function seal(b: Brush, t: number, radius: number, color: string, alpha: number): void {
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

export const effects = {
  /** A cut that lands. */
  hit: {
    frames: 6,
    rate: 18,
    paint(b, t, { main, second }) {
      const alpha = 1 - t * t;
      b.crescent([-14, 40], [48, 40], [2.5 - t * 0.4, 0.3], 15 * (1 - t * 0.6), main, alpha);
      b.glow(BODY, 30 * (1 - t) + 9, second, { alpha });
      sparks(b, BODY, t, { count: 12, far: 54, color: second, size: 4 });
    },
  },
  burst: {
    frames: 9,
    rate: 16,
    paint(b, t, colors) {
      b.glow(BODY, 20 + 46 * smooth(0, 0.4, t), colors.main, { alpha: smooth(1, 0.25, t) });
      b.ring(BODY, 12 + 60 * smooth(0, 0.8, t), 3.4 * (1 - t), colors.second, { alpha: 1 - t, flat: 0.9 });
      fire(b, [0, 36 + t * 16], t * 0.6, {
        size: 34 * (1 - t * 0.3),
        high: 60,
        colors,
        count: t < 0.8 ? 24 : 8,
      });
      sparks(b, BODY, t, { count: 20, far: 84, color: colors.second, size: 5, fall: 44 });
    },
  },
  /** Straight ahead, through whoever stands there. */
  thrust: {
    frames: 8,
    rate: 18,
    paint(b, t, { main, second }) {
      for (let i = 0; i < 6; i++) {
        const a = (i / 6) * TAU + 0.3;
        const from = 24 + 70 * smooth(0, 0.6, t);
        const to = from + 46 * fade(t, 0.3);
        b.line(
          [
            [Math.cos(a) * from, 42 + Math.sin(a) * from * 0.6],
            [Math.cos(a) * to, 42 + Math.sin(a) * to * 0.6],
          ],
          4.4 * (1 - t),
          i % 2 ? main : second,
          1 - t,
        );
      }
      b.glow([0, 46], 34 * (1 - t), main, { alpha: 1 - t });
      b.ring([0, 34], 18 + 56 * t, 2.4 * (1 - t), second, { alpha: 1 - t });
    },
  },
  /** A blade that goes all the way round. */
  spin: {
    frames: 9,
    rate: 18,
    paint(b, t, { main, second }) {
      const head = -1.2 - t * TAU * 1.5;
      const alpha = smooth(1, 0.7, t) * smooth(0, 0.1, t);
      b.crescent([0, 38], [92, 54], [head + 3.6, head], 26, main, alpha);
      b.crescent([0, 46], [76, 42], [head + 5.6, head + 2.8], 16, second, alpha * 0.8);
      b.glow([Math.cos(head) * 88, 38 + Math.sin(head) * 51], 16, second, { alpha });
      b.ring([0, 4], 60 + t * 46, 2 * (1 - t), main, { alpha: (1 - t) * 0.7 });
    },
  },
  charge: {
    frames: 9,
    rate: 16,
    paint(b, t, { main, second }) {
      for (const k of [0, 0.22, 0.44]) {
        const u = t - k;
        if (u > 0) b.ring([0, 4], 16 + u * 118, 5 * (1 - u), k ? main : second, { alpha: 1 - u * 1.3 });
      }
      for (let i = 0; i < 14; i++) {
        const a = (i / 14) * TAU;
        const r = 22 + 66 * smooth(0, 1, t) * (0.7 + chance(i, 1, 9) * 0.5);
        b.glow([Math.cos(a) * r, 6 + Math.sin(a) * r * 0.6 + t * 16], 13 + 9 * t, second, {
          alpha: (1 - t) * 0.4,
          core: 0,
        });
      }
      b.glow([0, 30], 40 * (1 - t), second, { alpha: 1 - t });
    },
  },
  /** A burning cut. */
  fireSlash: {
    frames: 10,
    rate: 17,
    paint(b, t, colors) {
      const head = 2.9 - smooth(0, 0.5, t) * 3.7;
      const alpha = smooth(1, 0.55, t);
      b.crescent([0, 44], [104, 74], [2.9, head], 38 * smooth(0, 0.2, t), colors.main, alpha);
      b.crescent([0, 46], [90, 62], [2.8, head + 0.1], 20, colors.second, alpha);
      for (let i = 0; i < 12; i++) {
        const a = 2.8 + ((head - 2.8) * i) / 11;
        fire(b, [Math.cos(a) * 92, 40 + Math.sin(a) * 64], t, {
          size: 10,
          count: 4,
          high: 30 * t + 8,
          seed: i + 5,
          colors,
        });
      }
      sparks(b, [0, 50], t, { count: 16, far: 110, color: colors.second, size: 4, fall: 30, seed: 4 });
    },
  },
  /** A cut that splits the ground. */
  greatSlash: {
    frames: 11,
    rate: 16,
    paint(b, t, { main, second }) {
      const down = smooth(0, 0.28, t);
      const alpha = smooth(1, 0.5, t);
      b.crescent([-10, 66], [78, 132], [2.3, 2.3 - down * 4.1], 44, main, alpha);
      b.crescent([-10, 66], [64, 116], [2.2, 2.2 - down * 3.9], 22, second, alpha);
      if (t > 0.25) {
        const u = (t - 0.25) / 0.75;
        b.ring([0, 0], 22 + 96 * smooth(0, 1, u), 6 * (1 - u), main, { alpha: 1 - u });
        for (let i = 0; i < 9; i++) {
          const a = (i / 9) * TAU + 0.2;
          const r = 100 * smooth(0, 0.5, u) * (0.6 + chance(i, 1, 6) * 0.6);
          const mid: Point = [Math.cos(a + 0.13) * r * 0.5, Math.sin(a + 0.13) * r * 0.31];
          b.line([[0, 0], mid, [Math.cos(a) * r, Math.sin(a) * r * 0.62]], 3.2 * (1 - u), second, 1 - u);
        }
        sparks(b, [0, 6], u, { count: 22, far: 96, color: second, size: 5, fall: -26, seed: 8, flat: 0.7 });
      }
    },
  },
  orb: {
    frames: 6,
    rate: 14,
    paint(b, t, colors) {
      fire(b, [0, 46], t / 2, { size: 20, high: 32, count: 26, colors });
      b.glow([0, 50], 27 + Math.sin(t * TAU) * 2, colors.main, { alpha: 0.9 });
      b.glow([0, 50], 13, colors.second);
    },
  },
  lightning: {
    frames: 9,
    rate: 16,
    paint(b, t, { main, second }) {
      const i = Math.round(t * 9);
      const flash = [0.5, 1, 0.75, 1, 0.6, 0.35, 0.2, 0.1, 0.04][i] ?? 0;
      if (i < 6) bolt(b, [(chance(i, 1, 3) - 0.5) * 60, 250], [0, 6], i + 20, 5 * flash + 1, main, flash);
      if (i === 1 || i === 3) bolt(b, [60, 250], [8, 6], i + 40, 2.4, second, 0.7);
      b.glow([0, 8], 76 * flash + 16, main, { alpha: flash, flat: 0.6 });
      b.ring([0, 4], 14 + 64 * t, 3 * (1 - t), second, { alpha: 1 - t });
      sparks(b, [0, 8], t, { count: 16, far: 66, color: second, size: 4, fall: 10, flat: 0.6, seed: 12 });
    },
  },
  ice: {
    frames: 12,
    rate: 14,
    paint(b, t, { main, second }) {
      const grown = smooth(0, 0.3, t);
      const alpha = smooth(1, 0.7, t);
      seal(b, t * 0.6, 84 * grown, main, alpha * 0.5);
      for (let i = 0; i < 15; i++) {
        const a = (i / 15) * TAU + chance(i, 1, 5);
        const r = i < 5 ? 22 : 58 + chance(i, 2, 5) * 18;
        const tall =
          (i < 5 ? 78 : 46) * (0.7 + chance(i, 3, 5) * 0.5) * smooth(0, 0.22, t - chance(i, 4, 5) * 0.12);
        const [x, y] = [Math.cos(a) * r, Math.sin(a) * r * 0.62];
        const lean = Math.cos(a) * tall * 0.22;
        const w = 6 + tall * 0.07;
        const { g } = b;
        const shard = (k: number, c: string, o: number) => {
          g.globalAlpha = o * alpha;
          g.fillStyle = c;
          g.beginPath();
          b.to(x - w * k, y, true);
          b.to(x + lean, y + tall);
          b.to(x + w * (k > 0.5 ? k : -0.1), y);
          g.fill();
        };
        shard(1, main, 0.42);
        shard(0.5, second, 0.5);
        g.globalAlpha = 1;
      }
      rising(b, t, { count: 16, wide: 76, high: 60, size: 4, color: second });
    },
  },
  /** A round of light that holds blows off. */
  shield: {
    frames: 10,
    rate: 10,
    paint(b, t, { main, second }) {
      const { g } = b;
      b.glow([0, 52], 66, main, { alpha: 0.34, core: 0, flat: 1.1 });
      for (let i = 0; i < 3; i++) {
        const k = (i + t) / 3;
        const h = Math.cos(k * Math.PI);
        b.ring([0, 52 + h * 60], 54 * Math.sqrt(1 - h * h) + 1, 1.1, second, {
          alpha: 0.55 * Math.sin(k * Math.PI),
          flat: 0.36,
        });
      }
      b.ring([0, 52], 56, 1.8, main, { alpha: 0.75, flat: 1.14 });
      g.globalAlpha = 1;
      b.crescent([0, 52], [54, 62], [2.2 + Math.sin(t * TAU) * 0.15, 1.2], 6, second, 0.6);
      rising(b, t, { count: 10, wide: 46, high: 104, size: 3.4, color: second, seed: 9 });
    },
  },
  heal: {
    frames: 12,
    rate: 13,
    paint(b, t, { main, second }) {
      const alpha = fade(t, 0.25);
      b.ring([0, 2], 20 + 34 * smooth(0, 0.7, t), 3 * (1 - t * 0.6), main, { alpha });
      b.glow([0, 46], 50, main, { alpha: alpha * 0.5, core: 0, flat: 1.4 });
      for (let i = 0; i < 3; i++) {
        const points = Array.from({ length: 16 }, (_, k): Point => {
          const u = Math.max(0, t * 1.2 - k * 0.022);
          const a = i * 2.09 + u * 8;
          return [Math.cos(a) * 32 * (1 - u * 0.3), 4 + Math.sin(a) * 13 + u * 112];
        });
        b.line(points, 2.2, second, alpha);
      }
      rising(b, t * 0.8, { count: 24, wide: 38, high: 120, size: 5, color: second, seed: 4 });
    },
  },
  /** Smoke that creeps around whoever breathes it. */
  smoke: {
    frames: 10,
    rate: 8,
    paint(b, t, { main, second }) {
      b.g.globalCompositeOperation = 'source-over';
      for (let i = 0; i < 30; i++) {
        const u = (t + chance(i, 1, 7)) % 1;
        const a = chance(i, 2, 7) * TAU + u;
        const r = 18 + chance(i, 3, 7) * 30;
        b.glow([Math.cos(a) * r, 12 + Math.sin(a) * r * 0.5 + u * 66], 13 + u * 18, i % 3 ? main : second, {
          alpha: 0.42 * Math.sin(u * Math.PI),
          core: 0,
        });
      }
    },
  },
  seal: {
    frames: 12,
    rate: 10,
    paint(b, t, { main, second }) {
      seal(b, t, 78, main, 0.9);
      rising(b, t, { count: 14, wide: 74, high: 46, size: 3.6, color: second, seed: 5 });
    },
  },
  /** Stars that circle a head. */
  dizzy: {
    frames: 8,
    rate: 10,
    paint(b, t, { main, second }) {
      b.ring([0, 104], 22, 0.8, main, { alpha: 0.5, flat: 0.36 });
      for (let i = 0; i < 4; i++) {
        const a = ((i + t) / 4) * TAU;
        const at: Point = [Math.cos(a) * 22, 104 + Math.sin(a) * 8];
        const near = 1 - Math.sin(a) * 0.3;
        b.glow(at, 8 * near, main, { alpha: 0.9 });
        for (const k of [0, 1])
          b.line(
            [
              [at[0] - 6 * near * (1 - k), at[1] - 6 * near * k],
              [at[0] + 6 * near * (1 - k), at[1] + 6 * near * k],
            ],
            1,
            second,
            0.9,
          );
      }
    },
  },
  /** A pillar of light with rings and a rain of sparks. */
  levelUp: {
    frames: 16,
    rate: 14,
    paint(b, t, { main, second }) {
      const alpha = fade(t, 0.2);
      const { g } = b;
      for (const [w, a, c] of [
        [46, 0.2, main],
        [28, 0.3, main],
        [11, 0.5, second],
      ] as const)
        for (let k = 0; k < 12; k++)
          b.glow([0, k * 21], w * (1 + k * 0.02), c, { alpha: a * alpha * (1 - k / 13), core: 0, flat: 0.9 });
      for (const k of [0, 0.18, 0.36]) {
        const u = t * 1.3 - k;
        if (u > 0 && u < 1)
          b.ring([0, u * 124], 46 - u * 12, 3 * (1 - u), second, { alpha: 1 - u, flat: 0.42 });
      }
      g.globalAlpha = 1;
      b.ring([0, 0], 18 + 70 * smooth(0, 0.6, t), 4 * (1 - t), main, { alpha: 1 - t });
      rising(b, t, { count: 34, wide: 48, high: 190, size: 5.4, color: second, seed: 6, spin: 3 });
    },
  },
  /** A whirl on the ground that leads elsewhere. */
  portal: {
    frames: 12,
    rate: 11,
    paint(b, t, { main, second }) {
      b.glow([0, 4], 74, main, { alpha: 0.5, core: 0, flat: 0.6 });
      for (let arm = 0; arm < 5; arm++) {
        const points = Array.from({ length: 18 }, (_, k): Point => {
          const u = k / 17;
          const a = ((arm + t) / 5) * TAU + u * 2.6;
          return [Math.cos(a) * (10 + u * 52), 4 + Math.sin(a) * (10 + u * 52) * 0.6];
        });
        b.line(points, 2.6, arm % 2 ? main : second, 0.62);
      }
      b.ring([0, 4], 66, 2, main, { alpha: 0.8, flat: 0.6 });
      for (let k = 0; k < 9; k++)
        b.glow([0, 8 + k * 13], 42 - k * 2.4, main, { alpha: 0.13 * (1 - k / 9), core: 0, flat: 0.8 });
      rising(b, t, { count: 26, wide: 58, high: 116, size: 4.4, color: second, seed: 8, spin: 2 });
    },
  },
  /** Something here is worth a look. */
  glint: {
    frames: 10,
    rate: 9,
    paint(b, t, { main, second }) {
      rising(b, t, { count: 12, wide: 22, high: 56, size: 4, color: second, seed: 3 });
      const a = 0.45 + 0.55 * Math.sin(t * TAU) ** 2;
      const at: Point = [7, 34];
      b.glow(at, 14, main, { alpha: a });
      b.line(
        [
          [at[0] - 15 * a, at[1]],
          [at[0] + 15 * a, at[1]],
        ],
        1.4,
        second,
        a,
      );
      b.line(
        [
          [at[0], at[1] - 19 * a],
          [at[0], at[1] + 19 * a],
        ],
        1.4,
        second,
        a,
      );
    },
  },
  /** A strip of yellow paper with a sign in red, turning as it flies. */
  talisman: {
    frames: 8,
    rate: 14,
    paint(b, t, { main, second }) {
      const { g } = b;
      b.glow([0, 50], 26, main, { alpha: 0.6, core: 0 });
      g.globalCompositeOperation = 'source-over';
      const wide = Math.cos(t * TAU) * 9;
      const quad = (x: number, y: number, w: number, h: number, color: string) => {
        g.fillStyle = color;
        g.beginPath();
        b.to(x - w, y - h, true);
        b.to(x + w, y - h + wide * 0.2);
        b.to(x + w, y + h + wide * 0.2);
        b.to(x - w, y + h);
        g.fill();
      };
      quad(0, 50, Math.abs(wide) + 1.6, 19, '#6a4410');
      quad(0, 50, Math.abs(wide) + 0.6, 18, wide > 0 ? '#e8c258' : '#b8913a');
      if (wide > 2) {
        quad(0, 61, wide * 0.5, 1.4, second);
        quad(0, 50, wide * 0.16, 11, second);
        quad(0, 53, wide * 0.55, 1.3, second);
        quad(0, 45, wide * 0.42, 1.3, second);
        quad(0, 39, wide * 0.6, 1.3, second);
      }
    },
  },
  /** A great fire in a bowl. */
  blaze: {
    frames: 10,
    rate: 12,
    paint(b, t, colors) {
      fire(b, [0, 10], t / 2, { size: 46, count: 80, high: 190, colors });
      fire(b, [0, 10], t / 2, { size: 26, count: 50, high: 120, seed: 13, colors });
      rising(b, t, { count: 16, wide: 40, high: 230, size: 3, color: colors.second, seed: 17 });
    },
  },
  /** Lights that run round a button. */
  gleam: {
    frames: 12,
    rate: 12,
    paint(b, t, { main, second }) {
      b.glow([0, 0], 148, main, { alpha: 0.3 + 0.1 * Math.sin(t * TAU), core: 0, flat: 0.4 });
      for (let i = 0; i < 2; i++)
        for (let k = 0; k < 14; k++) {
          const a = (i / 2 + t) * TAU - k * 0.085;
          b.glow([Math.cos(a) * 138, Math.sin(a) * 46], 11 - k * 0.6, k < 3 ? second : main, {
            alpha: 1 - k / 14,
          });
        }
    },
  },
  /** A name of honour over a head. */
  laurel: {
    frames: 10,
    rate: 9,
    paint(b, t, { main, second }) {
      b.glow([0, 126], 30, main, { alpha: 0.35 + 0.1 * Math.sin(t * TAU), core: 0, flat: 0.7 });
      for (const x of [-1, 1])
        for (let i = 0; i < 7; i++) {
          const a = -1.3 + i * 0.36;
          const p: Point = [x * Math.cos(a) * 24, 128 + Math.sin(a) * 17];
          b.line(
            [p, [p[0] + x * Math.cos(a + 1) * 7, p[1] + Math.sin(a + 1) * 7 + 2]],
            2,
            i % 2 ? main : second,
            0.9,
          );
        }
      fire(b, [0, 122], t / 2, { size: 8, high: 17, count: 12, colors: { main, second } });
    },
  },
} satisfies Record<string, Effect>;
