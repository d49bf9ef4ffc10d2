/** Plain clothes. */
import type { Stuff } from '../solid/Mesh';
import { bit, type Part } from '../solid/sculpt';
import { ball, limb } from '../solid/shapes';
import type { Vec } from '../solid/vec';
import { bodyPart, both, SKIN } from './body';
import { skirt, collar } from './cloth';
import type { Dress } from './outfits';
import { PEOPLE_BONES as B } from './people';

/** Short jacket, trousers and cloth shoes: beginners, villagers. */
export function plain(d: Dress): Part[] {
  const { main, under, trim: rim, leather = '#3a281b' } = d.colors;
  // Narrows the trunk, belt and top of the skirt only: the chest's 17.4 becomes about 15. Arms and
  // the lower skirt keep their size.
  const w = d.sex === 2 ? 0.86 : 1;
  const stuff: Stuff = { color: main };
  const trim: Stuff = { color: rim };
  const inner: Stuff = { color: under };
  // Height of the hem. Short unless long is set, the reverse of the robe, which is long unless
  // told otherwise.
  const end = d.long ? 20 : 70;
  // The skirt's trim marks the lowest 3 units and a front stripe from x 1.6 to 4.4, set off the
  // middle like the edge of a wrapped jacket. Both follow end, so another length needs no new
  // paint.
  return [
    bodyPart(d.sex, d.skin ?? SKIN, [stuff, inner, { color: leather }], d.long),
    {
      cell: 1.5,
      blend: 2.4,
      bits: [
        bit('chest', ball([0, 126, 0.5], [17.4 * w, 14.4, 11.4 * w]), stuff, collar(trim, inner)),
        ...(d.sex === 2 ? both((x) => [bit('chest', ball([x * 5.8, 125, 7], [5.6, 5.4, 4.7]), stuff)]) : []),
        bit('waist', ball([0, 108, 0], [13.4 * w, 11, 9.6 * w]), stuff, collar(trim, inner)),
        ...both((x, S) => {
          // Each forearm is split halfway between elbow and wrist: cloth above, a thinner leather
          // cuff below. Both pieces share that midpoint, so they meet without a gap.
          const [arm, fore, hand] = [B[`arm${S}`], B[`fore${S}`], B[`hand${S}`]] as [Vec, Vec, Vec];
          return [
            bit(`arm${S}`, limb([arm[0] - x * 1.5, arm[1], 0], fore, 7.1, 6), stuff),
            bit(`fore${S}`, limb(fore, [(fore[0] + hand[0]) / 2, (fore[1] + hand[1]) / 2, 0], 6, 5.8), stuff),
            bit(`fore${S}`, limb([(fore[0] + hand[0]) / 2, (fore[1] + hand[1]) / 2, 0], hand, 4.4, 4), {
              color: leather,
            }),
          ];
        }),
      ],
    },
    {
      cell: 1.6,
      blend: 0.6,
      bits: [
        bit('waist', limb([0, 100, 0], [0, 104, 0], 13.9 * w, 13.5 * w, 0.76), {
          color: leather,
          gloss: 0.3,
        }),
        skirt(
          [
            [103, 13.6 * w, 10.4 * w],
            [88, 17, 13.6],
            [end, d.long ? 24 : 19.5, d.long ? 21 : 16.5],
          ],
          stuff,
          (x, y, z) => (y < end + 3 || (z > 0 && Math.abs(x - 3) < 1.4) ? trim : undefined),
          1.2,
        ),
      ],
    },
  ];
}
