/** Blows that land, and the trails of blades. */
import { chance, smooth } from '../paint/noise';
import type { Point } from './brush';
import { type Effect, TAU, BODY, fade, sparks, fire } from './pieces';

/**
 * Each paint gets t as frame / frames, so it starts at 0 and stops short of 1: the last of 6
 * frames has t = 0.83. What must be gone by the end has to fade before that.
 */
export const blows = {
  /** A cut that lands. */
  hit: {
    frames: 6,
    rate: 18,
    paint(b, t, { main, second }) {
      // The square holds the light long and drops it late: halfway through it is still at 0.75.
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
      // Edges given in falling order make smooth go down: this alpha is full until 0.25 and
      // reaches 0 at 1.
      b.glow(BODY, 20 + 46 * smooth(0, 0.4, t), colors.main, { alpha: smooth(1, 0.25, t) });
      b.ring(BODY, 12 + 60 * smooth(0, 0.8, t), 3.4 * (1 - t), colors.second, { alpha: 1 - t, flat: 0.9 });
      // The fire gets only 0.6 of the time, so it is still burning when the clip ends. Of the 9
      // frames just the last, at t = 0.89, drops to 8 flames.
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
        // The near end of each streak runs from 24 out to 94 by t = 0.6, and the far end keeps
        // ahead of it by a length that fade sets.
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
      // The angle falls by one and a half turns, which is clockwise because Brush measures y
      // upwards. The trail therefore lies at larger angles than the head.
      const head = -1.2 - t * TAU * 1.5;
      const alpha = smooth(1, 0.7, t) * smooth(0, 0.1, t);
      b.crescent([0, 38], [92, 54], [head + 3.6, head], 26, main, alpha);
      // A second, smaller trail follows where the first is about to end, from 2.8 to 5.6 behind
      // the head.
      b.crescent([0, 46], [76, 42], [head + 5.6, head + 2.8], 16, second, alpha * 0.8);
      // Sits just inside the tip of the outer crescent, 88 by 51 against 92 by 54, and must use
      // the same head to stay on it.
      b.glow([Math.cos(head) * 88, 38 + Math.sin(head) * 51], 16, second, { alpha });
      b.ring([0, 4], 60 + t * 46, 2 * (1 - t), main, { alpha: (1 - t) * 0.7 });
    },
  },
  charge: {
    frames: 9,
    rate: 16,
    paint(b, t, { main, second }) {
      for (const k of [0, 0.22, 0.44]) {
        // Each ring has its own clock that starts k later. Past u = 0.77 the alpha goes below 0,
        // and Brush.line then draws nothing.
        const u = t - k;
        if (u > 0) b.ring([0, 4], 16 + u * 118, 5 * (1 - u), k ? main : second, { alpha: 1 - u * 1.3 });
      }
      for (let i = 0; i < 14; i++) {
        const a = (i / 14) * TAU;
        // The chance hangs on the index and not on t, so a puff keeps its own reach from frame to
        // frame instead of jumping about.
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
      // The cut sweeps from 2.9 to -0.8 by t = 0.5 and then stands still while it fades.
      const head = 2.9 - smooth(0, 0.5, t) * 3.7;
      const alpha = smooth(1, 0.55, t);
      b.crescent([0, 44], [104, 74], [2.9, head], 38 * smooth(0, 0.2, t), colors.main, alpha);
      b.crescent([0, 46], [90, 62], [2.8, head + 0.1], 20, colors.second, alpha);
      for (let i = 0; i < 12; i++) {
        // Twelve fires over 11 gaps: the first stays at 2.8 and the last sits right on the head.
        // Their seeds differ so that they don't flicker alike.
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
      // The blade is down at t = 0.28. The ground breaks from 0.25 on, so both run together for a
      // moment and the blow seems to cause the cracks.
      const down = smooth(0, 0.28, t);
      const alpha = smooth(1, 0.5, t);
      b.crescent([-10, 66], [78, 132], [2.3, 2.3 - down * 4.1], 44, main, alpha);
      b.crescent([-10, 66], [64, 116], [2.2, 2.2 - down * 3.9], 22, second, alpha);
      if (t > 0.25) {
        // Stretches the remaining time to a clock from 0: t = 0.25 gives 0 and t = 0.625 gives
        // 0.5.
        const u = (t - 0.25) / 0.75;
        b.ring([0, 0], 22 + 96 * smooth(0, 1, u), 6 * (1 - u), main, { alpha: 1 - u });
        for (let i = 0; i < 9; i++) {
          const a = (i / 9) * TAU + 0.2;
          const r = 100 * smooth(0, 0.5, u) * (0.6 + chance(i, 1, 6) * 0.6);
          // The middle of a crack is turned by 0.13 to give it a kink. Its 0.31 is half of the
          // 0.62 that flattens the far end, so both lie on the same ground.
          const mid: Point = [Math.cos(a + 0.13) * r * 0.5, Math.sin(a + 0.13) * r * 0.31];
          b.line([[0, 0], mid, [Math.cos(a) * r, Math.sin(a) * r * 0.62]], 3.2 * (1 - u), second, 1 - u);
        }
        sparks(b, [0, 6], u, { count: 22, far: 96, color: second, size: 5, fall: -26, seed: 8, flat: 0.7 });
      }
    },
  },
} satisfies Record<string, Effect>;
