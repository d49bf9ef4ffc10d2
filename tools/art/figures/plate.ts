/** Armour of small plates. */
import type { Stuff } from '../solid/Mesh';
import { bit, type Bit, type Part } from '../solid/sculpt';
import { ball, carved, limb, ring } from '../solid/shapes';
import { turn, type Vec } from '../solid/vec';
import { bodyPart, both, SKIN } from './body';
import { skirt } from './cloth';
import type { Dress } from './outfits';
import { PEOPLE_BONES as B } from './people';

/** Rows of small plates: dark gaps between rows, a bright edge below each. */
const lamellar =
  (plate: Stuff, trim: Stuff, row = 5): NonNullable<Bit['paint']> =>
  (_x, y) => {
    // Place within the row, from 0 up to but not including 1; the second remainder keeps it so for
    // negative heights. With rows of 5, y 105.5 gives 0.1, a gap, y 108 gives 0.6, plate, and y
    // 109.5 gives 0.9, the bright edge just under the next gap.
    const f = (((y % row) + row) % row) / row;
    if (f < 0.2) return GAP;
    return f > 0.86 ? trim : plate;
  };

/**
 * Stands after the function that reads it, which works because the paint runs only once the module
 * has loaded.
 */
const GAP: Stuff = { color: '#1c1614' };

export function plate(d: Dress): Part[] {
  // Here steel and gold are colour strings, not the makers of the same name used for weapons and
  // helmets.
  const { main, under, plate: steel = '#565c68', trim: gold, leather = '#2c1c14' } = d.colors;
  const w = d.sex === 2 ? 0.86 : 1;
  const iron: Stuff = { color: steel, gloss: 0.6, metal: 0.75 };
  const edge: Stuff = { color: gold, gloss: 0.7, metal: 0.85 };
  const red: Stuff = { color: main };
  // The edge of the rows has a fixed pale colour, so the dress's trim doesn't change it.
  const rows = lamellar(iron, { color: '#9aa0a8', gloss: 0.8, metal: 0.8 });
  const parts: Part[] = [
    bodyPart(d.sex, d.skin ?? SKIN, [red, { color: under }, { color: leather, gloss: 0.35 }]),
    {
      cell: 1.5,
      blend: 1.2,
      bits: [
        bit('chest', ball([0, 126, 0.6], [17.6 * w, 13.5, 12 * w]), iron, (x, y, z) => {
          // A round disc of radius 4.2 around y 127; z > 3 keeps it off the back.
          if (z > 3 && Math.hypot(x, y - 127) < 4.2) return edge;
          // A collar above y 135, and two bands on the front that part from the middle at y 139
          // downwards: at y 129 they run at x 5.5 on either side.
          if (y > 135 || (z > 3 && Math.abs(Math.abs(x) - (139 - y) * 0.55) < 1.3)) return edge;
          return undefined;
        }),
        ...(d.sex === 2
          ? both((x) => [bit('chest', ball([x * 5.9, 125.5, 8.2], [5.9, 5.6, 4.9]), iron)])
          : []),
        bit('waist', ball([0, 108, 0], [14 * w, 9, 10 * w]), iron, rows),
        bit('hip', ring([0, 101, 0], 14.4 * w, 2.3, undefined, 0.76), { color: leather, gloss: 0.4 }),
        bit('hip', ball([0, 101, 11], [4.4, 4, 2.4]), edge),
      ],
    },
    {
      cell: 1.6,
      blend: 0.6,
      bits: [
        skirt(
          [
            [102, 14.5, 11],
            [86, 19, 16],
            [62, 23.5, 20],
          ],
          iron,
          (x, y, z) => {
            // Cuts the skirt into eight panels with cloth showing between them. The angle times 4
            // meets a multiple of pi every 45 degrees, and 0.3 to either side makes each strip
            // about 8.6 degrees wide.
            const gap = Math.abs(Math.atan2(z, x) * 4) % Math.PI;
            if (gap < 0.3 || gap > Math.PI - 0.3) return { color: main };
            return rows(x, y, z);
          },
          0.6,
        ),
        skirt(
          [
            [96, 14, 11],
            [74, 18, 16],
            [50, 20, 18],
          ],
          { color: main },
          (_x, y) => (y < 54 ? edge : undefined),
        ),
      ],
    },
    {
      cell: 1.4,
      blend: 0.8,
      bits: both((x, S) => {
        const [arm, fore, hand] = [B[`arm${S}`], B[`fore${S}`], B[`hand${S}`]] as [Vec, Vec, Vec];
        // Middle of the shoulder piece, a little outside the joint. All its shapes are measured
        // from here, and x mirrors them for the other arm.
        const at: Vec = [arm[0] + x * 4.5 * w, arm[1] - 0.5, 0];
        const lean = turn(0, 0, x * -42);
        // The ball taken away lies further in and lower, which leaves a shell that is open towards
        // the arm.
        const cap = carved(
          ball(at, [9.6, 8.2, 9.8], lean),
          ball([at[0] - x * 4, at[1] - 8, 0], [9, 8, 9], lean),
        );
        // A second, smaller shell further out and down, so that the two overlap like plates.
        const low = carved(
          ball([at[0] + x * 5.5, at[1] - 6, 0], [8.8, 7.2, 8.8], lean),
          ball([at[0] + x * 1, at[1] - 13.5, 0], [8.6, 7.6, 8.6], lean),
        );
        // Distance from a point 3 inwards of and 4 below the middle, so the gold band from 11.4 to
        // 13 falls near the shell's outer border.
        const shell: Bit['paint'] = (px, py, pz) => {
          const across = Math.hypot(px - at[0] + x * 3, py - at[1] + 4, pz);
          return across > 11.4 && across < 13 ? edge : undefined;
        };
        const knee = B[`shin${S}`];
        const foot = B[`foot${S}`];
        // Unset shoulders still get both shells; only 'none' leaves them out. The forearm plate
        // ends two thirds of the way to the wrist and leaves the rest to the sleeve below.
        return [
          ...(d.shoulders === 'none'
            ? []
            : [bit(`arm${S}`, cap, iron, shell), bit(`arm${S}`, low, iron, () => undefined)]),
          ...(d.shoulders === 'horned'
            ? [
                bit(`arm${S}`, limb([at[0], at[1] + 6, 0], [at[0] + x * 9, at[1] + 17, -2], 3, 0.7), edge),
                bit(
                  `arm${S}`,
                  limb([at[0] + x * 5, at[1] + 3, 0], [at[0] + x * 16, at[1] + 9, -2], 2.6, 0.7),
                  edge,
                ),
              ]
            : []),
          bit(
            `fore${S}`,
            limb(fore, [(fore[0] + hand[0] * 2) / 3, (fore[1] + hand[1] * 2) / 3, 0], 6, 5.2),
            iron,
            rows,
          ),
          bit(`shin${S}`, ball([knee[0], knee[1], 4], [5.2, 6.6, 5]), edge),
          bit(`shin${S}`, limb([knee[0], knee[1] - 6, 1.8], [foot[0], foot[1] + 8, 1.5], 6.4, 5), iron),
        ];
      }),
    },
  ];
  return parts;
}
