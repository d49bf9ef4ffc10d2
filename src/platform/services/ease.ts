export type Easing = (t: number) => number;

const curves = {
  quad: (t) => t * t,
  cubic: (t) => t ** 3,
  quart: (t) => t ** 4,
  sine: (t) => 1 - Math.cos((t * Math.PI) / 2),
  /** Draws back a little first; its `Out` goes past the end and returns. */
  back: (t) => t * t * (2.70158 * t - 1.70158),
  bounce: (t) => {
    let rest = 1 - t;
    for (const [end, middle, height] of bounces) {
      if (rest < end / 2.75) {
        rest -= middle / 2.75;
        return 1 - (7.5625 * rest * rest + height);
      }
    }
    return 0;
  },
} satisfies Record<string, Easing>;

/** The arcs of a bouncing ball: where each ends, its middle and its lowest point. */
const bounces = [
  [1, 0, 0],
  [2, 1.5, 0.75],
  [2.5, 2.25, 0.9375],
  [2.76, 2.625, 0.984375],
] as const;

type Curve = keyof typeof curves;

/** How a movement spends its time: `linear`, and each curve as `cubicIn`, `cubicOut` and `cubicInOut`. */
export const Ease = { linear: (t: number) => t } as Record<
  'linear' | `${Curve}${'In' | 'Out' | 'InOut'}`,
  Easing
>;

for (const [name, curve] of Object.entries(curves) as [Curve, Easing][]) {
  Ease[`${name}In`] = curve;
  Ease[`${name}Out`] = (t) => 1 - curve(1 - t);
  Ease[`${name}InOut`] = (t) => (t < 0.5 ? curve(2 * t) / 2 : 1 - curve(2 - 2 * t) / 2);
}
