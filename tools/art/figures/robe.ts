/** Long robes with wide sleeves. */
import type { Stuff } from '../solid/Mesh';
import { bit, type Part } from '../solid/sculpt';
import { ball, limb } from '../solid/shapes';
import { turn, type Vec } from '../solid/vec';
import { bodyPart, both, SKIN } from './body';
import { skirt, sleeves, collar } from './cloth';
import type { Dress } from './outfits';
import { PEOPLE_BONES as B } from './people';

export function robe(d: Dress): Part[] {
  // Without a plate colour the sash, front panel and shoulder pads take the under colour.
  const { main, under, trim: rim, plate: second = under, leather = '#241a18' } = d.colors;
  const w = d.sex === 2 ? 0.86 : 1;
  const stuff: Stuff = { color: main, gloss: 0.22 };
  const trim: Stuff = { color: rim, gloss: 0.5, metal: 0.45 };
  const inner: Stuff = { color: under };
  const sash: Stuff = { color: second, gloss: 0.3 };
  // Only an explicit false shortens the robe; leaving long unset gives the full length, down to y
  // 7. The body below is told the same by its last argument.
  const end = d.long === false ? 34 : 7;
  // The sash's loose end hangs on skirtFL, so it swings with the left front corner of the skirt
  // instead of sinking into it when the thigh lifts. The knot stays on the hip, and the sash
  // itself has trim along its upper and lower borders.
  return [
    bodyPart(d.sex, d.skin ?? SKIN, [inner, inner, { color: leather, gloss: 0.3 }], d.long !== false),
    {
      cell: 1.5,
      blend: 2.4,
      bits: [
        bit('chest', ball([0, 126, 0.5], [18 * w, 14.6, 12 * w]), stuff, collar(trim, inner)),
        ...(d.sex === 2
          ? both((x) => [
              bit('chest', ball([x * 5.8, 125.5, 7.6], [5.8, 5.6, 4.9]), stuff, collar(trim, inner)),
            ])
          : []),
        bit('waist', ball([0, 108, 0], [13.8 * w, 11, 10 * w]), stuff, collar(trim, inner)),
        ...sleeves(stuff, trim, d.sex === 2 ? 11 : 12.5, d.sex),
      ],
    },
    {
      cell: 1.4,
      blend: 1,
      bits: [
        bit('waist', limb([0, 99.5, 0], [0, 106.5, 0], 13.9 * w, 13.3 * w, 0.76), sash, (_x, y) =>
          y > 106 || y < 98.6 ? trim : undefined,
        ),
        bit('hip', ball([0, 102, 11], [3.2, 3.6, 2]), trim),
        bit('skirtFL', limb([2.4, 100, 12.5], [4, 66, 19], 1.8, 2.6), sash, (_x, y) =>
          y < 69 ? trim : undefined,
        ),
      ],
    },
    {
      cell: 1.7,
      blend: 0.6,
      bits: [
        skirt(
          [
            [104, 14 * w, 10.8 * w],
            [88, 17.5, 14],
            [50, 22.5, 19.5],
            [end, 27, 24.5],
          ],
          stuff,
          (x, y, z) => {
            // Comes first so that the hem runs on across the front panel.
            if (y < end + 5) return trim;
            // A panel down the front in the sash colour: x 3 lies inside it, x 7 on its border of
            // trim, and beyond 8.2 the main cloth goes on.
            if (z > 0 && Math.abs(x) < 8.2) return Math.abs(x) > 6.4 ? trim : sash;
            return undefined;
          },
          1.9,
        ),
      ],
    },
    ...(d.shoulders && d.shoulders !== 'none'
      ? [
          {
            cell: 1.4,
            blend: 1.2,
            bits: both((x, S) => {
              // Pads appear only when shoulders are set and not 'none', so unlike with plate, an
              // unset value means bare shoulders.
              const arm = B[`arm${S}`];
              // The pad's paint measures from this point across x and z, leaving height out, so
              // everything beyond 7.6 forms an even rim.
              const at: Vec = [arm[0] + x * 2.5 * w, arm[1] + 1.5, 0];
              // The three wing feathers fan out: with each step the tip goes 2 inwards, 5 up and 4
              // back, from 8 above the pad's middle for the first to 18 for the last.
              return [
                bit(`arm${S}`, ball(at, [10, 5.4, 10], turn(0, 0, x * -24)), sash, (px, _y, pz) =>
                  Math.hypot(px - at[0], pz) > 7.6 ? trim : undefined,
                ),
                ...(d.shoulders === 'winged'
                  ? [0, 1, 2].map((i) =>
                      bit(
                        `arm${S}`,
                        limb(
                          [at[0] + x * 5, at[1] + 2, -i * 3],
                          [at[0] + x * (15 - i * 2), at[1] + 8 + i * 5, -i * 4 - 2],
                          2.2,
                          0.8,
                        ),
                        trim,
                      ),
                    )
                  : []),
              ];
            }),
          } satisfies Part,
        ]
      : []),
  ];
}
