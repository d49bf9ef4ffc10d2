/** Pieces that several outfits are sewn from: skirts, capes, sleeves, collars. */
import type { Stuff } from '../solid/Mesh';
import { bit, type Bit, type Hold, type Part } from '../solid/sculpt';
import { block, carved, cloth, limb, type Hem } from '../solid/shapes';
import type { Vec } from '../solid/vec';
import { both, type Sex } from './body';
import { PEOPLE_BONES as B } from './people';

/**
 * Builds the cloth that outfits share and decides which bones carry it. Skirts and capes pass a
 * function that spreads a point's weight over several bones, so they bend softly, whereas sleeves
 * hang on a single bone per piece. `smooth` gives the soft steps for those weights, and its edges
 * may be given in falling order. Trim is no separate shape: painters choose it by position.
 */
const smooth = (a: number, b: number, v: number): number => {
  const t = Math.min(1, Math.max(0, (v - a) / (b - a)));
  return t * t * (3 - 2 * t);
};

/** A skirt follows the hip above and the four hanging corners below. */
const skirtHold = (x: number, y: number, z: number): Hold => {
  // The weights always add up to 1. Above 102 the hip holds everything, below 78 the corners do.
  // At y = 90, in the middle of x and z, the hip has 0.5 and each corner 0.125.
  const low = smooth(102, 78, y);
  const left = smooth(-7, 7, x);
  const front = smooth(-7, 7, z);
  return [
    ['hip', 1 - low],
    ['skirtFL', low * left * front],
    ['skirtFR', low * (1 - left) * front],
    ['skirtBL', low * left * (1 - front)],
    ['skirtBR', low * (1 - left) * (1 - front)],
  ];
};

const capeHold = (_x: number, y: number): Hold => {
  // From 140 up the chest holds the cape, between 126 and 118 `cape` alone, and from 66 down
  // `capeEnd`. These weights add up to 1 as well.
  const low = smooth(118, 66, y);
  const top = smooth(126, 140, y);
  return [
    ['chest', top],
    ['cape', (1 - top) * (1 - low)],
    ['capeEnd', (1 - top) * low],
  ];
};

export function cape(color: string, trim: string, end = 34): Part {
  const stuff: Stuff = { color, gloss: 0.18 };
  const wall = cloth(
    [
      [141, 13, 10.5, -1],
      [132, 18, 13, -1],
      [96, 22, 15.5, -2],
      [end, 30, 21, -4],
    ],
    2.4,
    9,
    1.5,
  );
  // The wall runs round the whole body; cutting the block from its front leaves the back to hang
  // as a cape.
  const shape = carved(wall, block([0, 90, 44], [60, 80, 46], 0.5));
  return {
    cell: 1.7,
    blend: 0.5,
    bits: [
      bit(capeHold, shape, stuff, (_x, y) =>
        y < end + 4 ? { color: trim, metal: 0.5, gloss: 0.5 } : undefined,
      ),
    ],
  };
}

export function skirt(hems: Hem[], stuff: Stuff, paint?: Bit['paint'], folds = 1.4): Bit {
  return bit(skirtHold, cloth(hems, folds, 12), stuff, paint);
}

/** Wide sleeves widen towards the hands and hang. */
export const sleeves = (stuff: Stuff, trim: Stuff, wide: number, sex: Sex): Bit[] =>
  both((x, S) => {
    const [arm, fore, hand] = [B[`arm${S}`], B[`fore${S}`], B[`hand${S}`]] as [Vec, Vec, Vec];
    const k = sex === 2 ? 0.88 : 1;
    const end: Vec = [hand[0] - x * 1.5, hand[1] + 1.5, -1];
    // The lowest point of the hanging bag, below and behind the wrist; a larger `wide` drops it
    // further.
    const low: Vec = [end[0] - x * 2, end[1] - wide * 0.4, -wide * 0.55];
    return [
      bit(`arm${S}`, limb([arm[0] - x * 1.5, arm[1], 0], fore, 7.4 * k, 6.2 * k), stuff),
      bit(`fore${S}`, limb(fore, end, 6.4 * k, wide * 0.62), stuff, (px, py) => {
        // Distance from the elbow, so the trim lands on the cuff alone.
        const t = Math.hypot(px - fore[0], py - fore[1]);
        return t > 20.5 ? trim : undefined;
      }),
      bit(
        `fore${S}`,
        limb([(fore[0] + end[0]) / 2, (fore[1] + end[1]) / 2, -3], low, 4.5 * k, wide * 0.6),
        stuff,
        (px, py) => (Math.hypot(px - fore[0], py - fore[1]) > 21.5 ? trim : undefined),
      ),
    ];
  });

/** The collar crosses over the chest, left over right, as robes are worn. */
export const collar =
  (trim: Stuff, inner: Stuff): NonNullable<Bit['paint']> =>
  (x, y, z) => {
    // Behind the chest only a band at the neck is painted.
    if (z < 1) return y > 136.5 ? trim : undefined;
    // Two slanting edges mirror each other. `over` is zero at x = 7.4 when y = 136, and at -1 when
    // y = 116. Its edge is painted in full, the other only where the upper fold doesn't hide it.
    // Where both are negative the robe is open: at x = 0, y = 136 the inner stuff shows.
    const over = x - (y - 116) * 0.42 + 1;
    const below = -x - (y - 116) * 0.42 + 1;
    if (Math.abs(over) < 1.9) return trim;
    if (over < 0 && Math.abs(below) < 1.9) return trim;
    if (over < 0 && below < 0) return inner;
    return undefined;
  };
