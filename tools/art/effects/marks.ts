/** Signs of events and places: levels, gates, glints, titles. */
import { smooth } from '../paint/noise';
import type { Point } from './brush';
import { type Effect, TAU, fade, rising, fire, seal } from './pieces';

/**
 * Paints signs for a single moment: a painter takes the brush, a time `t` and two colours, and
 * keeps nothing between calls, so frames can't lean on earlier ones. Heights count upwards from
 * the ground at 0, and a head sits a little above 100. The shared pieces bring the drifting lights
 * and flames, and the code here adds the shapes peculiar to a sign. The table is spread into
 * `effects`, where its keys become the kinds that a list may name.
 */
export const marks = {
  seal: {
    frames: 12,
    rate: 10,
    inWindows: true,
    paint(b, t, { main, second }) {
      seal(b, t, 78, main, 0.9);
      // Width 74 keeps the lights inside the seal's outer ring of 78.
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
        // In one loop a star moves a quarter turn, to where the next one began, so four equal
        // stars join end to start without a jump.
        const a = ((i + t) / 4) * TAU;
        const at: Point = [Math.cos(a) * 22, 104 + Math.sin(a) * 8];
        // The low side of the orbit is the near one: a star there grows to 1.3 times its size, and
        // at the far side it shrinks to 0.7.
        const near = 1 - Math.sin(a) * 0.3;
        b.glow(at, 8 * near, main, { alpha: 0.9 });
        // The first pass draws the level stroke of the cross, the second the upright one.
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
      // Three rings climb one after another. The first is gone at about t = 0.77, when 1.3t
      // reaches 1, and the last sets out at about 0.28. The test on `u` also keeps width and
      // opacity from going below zero.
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
          // Along an arm the radius grows from 10 to 62, just inside the ring of 66, while the
          // angle gains 2.6 radians, which bends the arm into a spiral.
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
    inWindows: true,
    paint(b, t, { main, second }) {
      rising(b, t, { count: 12, wide: 22, high: 56, size: 4, color: second, seed: 3 });
      // The square makes two pulses in a loop: 0.45 at t = 0, full at 0.25, 0.45 again at 0.5.
      // Both strokes take their length and opacity from it.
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
  /** A great fire in a bowl. */
  blaze: {
    frames: 10,
    rate: 12,
    paint(b, t, colors) {
      // `fire` runs its flames twice while its time goes from 0 to 1, so half the time gives one
      // whole round and the loop still closes. The second, smaller fire has its own seed, or its
      // tongues would follow the same pattern.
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
          // Two lights run half a turn apart. Steps of `k` lag 0.085 radians behind the head, so
          // the tail covers about 1.1 radians and thins from 11 to 3.2.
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
    inWindows: true,
    paint(b, t, { main, second }) {
      b.glow([0, 126], 30, main, { alpha: 0.35 + 0.1 * Math.sin(t * TAU), core: 0, flat: 0.7 });
      for (const x of [-1, 1])
        for (let i = 0; i < 7; i++) {
          // Seven leaves climb from -1.3 to 0.86 radians, and `x` mirrors them to the other side.
          // They stand still; only the glow and the small fire move.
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
