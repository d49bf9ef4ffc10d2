/** The body of a four-legged beast, and what is sharp on it. */
import { noise } from '../../paint/noise';
import type { Mesh, Stuff } from '../../solid/Mesh';
import { bit, type Bit, sculpt } from '../../solid/sculpt';
import { ball, chain, limb } from '../../solid/shapes';
import type { Frame } from './frame';

/**
 * Shapes a beast out of simple solids, each tied to a bone by name, and sculpts them in two
 * passes. The first joins trunk, legs and tail with a wide blend; the second keeps eyes, ears and
 * tusks crisp with a narrow one. Measures, bones and furs come from the frame, so a bone renamed
 * there must be renamed in the bits as well.
 */
const dark: Stuff = { color: '#16100e', gloss: 0.5 };
const tusk: Stuff = { color: '#d8cdb0', gloss: 0.5 };

/** Fur is darker on the back and lighter below; striped beasts have waves of it. */
function coatOf({ shape: s, colors, back }: Frame): Bit['paint'] {
  // The look must carry a belly colour: the exclamation mark only quiets the type check.
  const light: Stuff = { color: colors.belly! };
  return (x, y, z) => {
    // For a wolf the light fur starts below 60 - 19 * 0.5 = 50.5 and the back's colour above 60 +
    // 19 * 0.45 = 68.55. Between them the paint returns undefined, which leaves the bit its own
    // stuff.
    const low = y < s.high - s.chest[1] * 0.5;
    if (!s.stripes) return y > s.high + s.chest[1] * 0.45 ? back : low ? light : undefined;
    // Math.abs(x) slants the stripes alike on both flanks, and the noise bends them so that they
    // don't run as even bands.
    const wave = Math.sin(z * 0.45 + Math.abs(x) * 0.18 + noise(x / 9 + 50, z / 9 + 50) * 3);
    return wave > 0.45 ? back : low ? light : undefined;
  };
}

export function bodyOf(frame: Frame): Mesh {
  const { shape: s, colors, legs, nose, fur, back } = frame;
  const { high, long } = s;
  const [, hy, hz] = s.head;
  const r = s.skull;
  const light: Stuff = { color: colors.belly! };
  const coat = coatOf(frame);
  // The two tail bits meet at the tail's second point with the same thickness, so the joint has no
  // step although each follows its own bone.
  const bits: Bit[] = [
    bit('chest', ball([0, high + 2, long * 0.75], s.chest), fur, coat),
    bit('chest', ball([0, high, 0], s.belly), fur, coat),
    bit('rump', ball([0, high + 1, -long * 0.9], s.rump), fur, coat),
    bit('neck', limb([0, high + 4, long], s.neck, s.chest[0] * 0.82, r * 0.95), fur, coat),
    bit(
      'head',
      ball(s.head, [r, r * 0.95, r * 1.1]),
      fur,
      s.stripes ? coat : (_x, y) => (y > hy + r * 0.3 ? back : undefined),
    ),
    bit('head', limb([0, hy - r * 0.25, hz + r * 0.4], nose, r * 0.62, r * 0.42), fur),
    bit('head', ball([0, nose[1] + r * 0.16, nose[2] + r * 0.25], r * 0.26), dark),
    bit(
      'jaw',
      limb([0, hy - r * 0.75, hz + r * 0.2], [0, nose[1] - r * 0.45, nose[2] - r * 0.4], r * 0.42, r * 0.26),
      light,
    ),
    bit(
      'tail',
      limb(s.tail[0]!, s.tail[1]!, s.tailThick[0]),
      s.stripes ? fur : back,
      s.stripes ? coat : undefined,
    ),
    bit('tailEnd', chain(s.tail.slice(1), s.tailThick[0], s.tailThick[1]), back, (_x, y, z) =>
      Math.hypot(y - s.tail.at(-1)![1], z - s.tail.at(-1)![2]) < 9 ? light : undefined,
    ),
    ...legs.flatMap(({ name, x, z, front, knee, foot }) => [
      bit(`up${name}`, limb([x, high - 2, z], knee, s.leg * (front ? 1.55 : 1.9), s.leg), fur),
      bit(`low${name}`, limb(knee, foot, s.leg, s.leg * 0.72), fur),
      bit(
        `foot${name}`,
        ball([foot[0], 3, foot[2] + 2.4], [s.leg * 0.95, 3.4, s.leg * 1.4]),
        s.tusks ? dark : light,
      ),
    ]),
  ];
  // The blend grows with the beast, 60 * 0.07 = 4.2 for a wolf, and a beast lower than 30 gets
  // smaller cells.
  return sculpt({ bits, blend: high * 0.07, cell: high < 30 ? 1.2 : 1.7 }, frame.rig.names);
}

/** Eyes, ears and tusks: their edges don't melt into the body. */
export function edgesOf({ shape: s, colors, rig, nose, back }: Frame): Mesh {
  const [, hy, hz] = s.head;
  const r = s.skull;
  const eye: Stuff = { color: colors.eye ?? '#ffb02e', glow: 0.9 };
  // One pass for each side, mirrored through x. Ears or tusks of 0 count as absent, just like
  // missing ones. A boar's tusk ends 15 above its nose point, at 48.7 + 15 = 63.7.
  const sharp: Bit[] = [1, -1].flatMap((x) => [
    bit('head', ball([x * r * 0.62, hy + r * 0.16, hz + r * 0.72], r * 0.2), eye),
    ...(s.ears
      ? [
          bit(
            'head',
            limb(
              [x * r * 0.55, hy + r * 0.6, hz - r * 0.2],
              [x * r * 0.95, hy + r * 0.5 + s.ears, hz - r * 0.5],
              r * 0.3,
              0.8,
            ),
            back,
          ),
        ]
      : []),
    ...(s.tusks
      ? [
          bit(
            'head',
            chain(
              [
                [x * r * 0.4, nose[1] - 2, nose[2] - 4],
                [x * r * 0.95, nose[1] + 1, nose[2] + 2],
                [x * r * 1.05, nose[1] + s.tusks, nose[2] + 3],
              ],
              2.3,
              0.5,
            ),
            tusk,
          ),
        ]
      : []),
  ]);
  return sculpt({ bits: sharp, blend: 0.4, cell: s.high < 30 ? 0.9 : 1.2 }, rig.names);
}
