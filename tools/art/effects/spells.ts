/** Spells: what flies, strikes, heals and poisons. */
import { chance, smooth } from '../paint/noise';
import type { Point } from './brush';
import { type Effect, TAU, fade, sparks, rising, fire, bolt, seal } from './pieces';

/**
 * Paints spells for a given moment `t`, with no memory between frames. The orb, shield, smoke and
 * talisman go round and can repeat, while lightning, ice and healing swell and die away within one
 * run. What flies is centred about 50 above the ground, and what strikes or grows starts near the
 * ground at 0. Scatter comes from `chance` with fixed seeds, so a shard or puff is given the same
 * numbers in frame after frame and doesn't jump about.
 */
export const spells = {
  orb: {
    frames: 6,
    rate: 14,
    paint(b, t, colors) {
      // Half the time, because `fire` doubles it: the flames then go round exactly once in a loop.
      fire(b, [0, 46], t / 2, { size: 20, high: 32, count: 26, colors });
      b.glow([0, 50], 27 + Math.sin(t * TAU) * 2, colors.main, { alpha: 0.9 });
      b.glow([0, 50], 13, colors.second);
    },
  },
  lightning: {
    frames: 9,
    rate: 16,
    paint(b, t, { main, second }) {
      // Turns the time into a step of the flash table. At t = 1 the step is 9, one past its last
      // value, and the fallback makes the flash 0.
      const i = Math.round(t * 9);
      const flash = [0.5, 1, 0.75, 1, 0.6, 0.35, 0.2, 0.1, 0.04][i] ?? 0;
      // The step is part of the seed, so the bolt takes a new shape at every step. It is drawn up
      // to step 5, and afterwards only the glow, ring and sparks remain. Width follows the flash:
      // 6 at full strength, 2.75 at 0.35.
      if (i < 6) bolt(b, [(chance(i, 1, 3) - 0.5) * 60, 250], [0, 6], i + 20, 5 * flash + 1, main, flash);
      // A thinner second bolt joins at the two steps where the flash is at its full 1.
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
        // The five inner shards reach about 55 to 94, the ten outer ones 32 to 55. Each starts up
        // to 0.12 late, so they don't all shoot up together; until then the height is 0 and the
        // triangle has no area.
        const tall =
          (i < 5 ? 78 : 46) * (0.7 + chance(i, 3, 5) * 0.5) * smooth(0, 0.22, t - chance(i, 4, 5) * 0.12);
        const [x, y] = [Math.cos(a) * r, Math.sin(a) * r * 0.62];
        const lean = Math.cos(a) * tall * 0.22;
        const w = 6 + tall * 0.07;
        const { g } = b;
        // With `k` at 1 this is the whole shard. With 0.5 the right foot moves to the left of the
        // middle, which leaves a narrow lit face on one side.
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
        // `shard` sets the opacity of the shared canvas, so it must be put back before others draw
        // on it.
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
        // Rings slide down the ball from top to bottom, each ending where the next one began. With
        // i = 1 and t = 0.5, `k` is 0.5 and `h` is 0: the ring lies at the middle, 55 wide from
        // its centre. At both poles the opacity is 0, which hides the jump from bottom to top.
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
          // Later points lag behind the head of the ribbon. At t = 0.1 the head is at 0.12, and
          // points from the sixth step on are held at 0, so the ribbon unrolls out of the ground.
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
      // Smoke has to cover what is behind it; light added to light could not look dark.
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
  /** A strip of yellow paper with a sign in red, turning as it flies. */
  talisman: {
    frames: 8,
    rate: 14,
    paint(b, t, { main, second }) {
      const { g } = b;
      b.glow([0, 50], 26, main, { alpha: 0.6, core: 0 });
      g.globalCompositeOperation = 'source-over';
      // The sign of the width tells which side faces us: above 0 the front, otherwise the darker
      // back. The paper adds a little to its size, so a sliver stays visible when seen edge on.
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
      // The writing belongs to the front and is left out when the strip is nearly edge on. Its
      // strokes scale with `wide`, so they narrow along with the paper.
      if (wide > 2) {
        quad(0, 61, wide * 0.5, 1.4, second);
        quad(0, 50, wide * 0.16, 11, second);
        quad(0, 53, wide * 0.55, 1.3, second);
        quad(0, 45, wide * 0.42, 1.3, second);
        quad(0, 39, wide * 0.6, 1.3, second);
      }
    },
  },
} satisfies Record<string, Effect>;
