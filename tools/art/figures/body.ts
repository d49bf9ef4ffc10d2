/** The bare bodies of people, and what all outfits share: head, face, hands. */
import { bit, type Bit, type Part } from '../solid/sculpt';
import { ball, limb } from '../solid/shapes';
import type { Stuff } from '../solid/Mesh';
import type { Vec } from '../solid/vec';
import { PEOPLE_BONES as B } from './people';

/**
 * Describes human bodies as parts made of balls and limbs, each tied to a bone, which are later
 * sculpted into meshes. In the space used here y runs up from the soles, z points forward and the
 * left side has positive x. `headPart` builds the head with a painted face, and `bodyPart` the
 * rest in three stuffs for clothes plus bare skin. Sex 2 is the woman, built from the same pieces
 * at smaller scales.
 */
export type Sex = 1 | 2;

/**
 * Only `sex` is required; `headPart` fills in skin and hair colours. `old` merely lengthens a
 * beard, down to 130 instead of 140, and does nothing without one.
 */
export interface Face {
  sex: Sex;
  skin?: string;
  hair?: string;
  beard?: boolean;
  old?: boolean;
  /** For portraits: a face with all its lines. */
  fine?: boolean;
}

export const SKIN = '#d6a07a';
/**
 * Calls `make` once for each side, so a shape is written once and mirrored by multiplying its x.
 * The sign and the letter belong together: 1 goes with L, -1 with R.
 */
export const both = (make: (x: 1 | -1, S: 'L' | 'R') => Bit[]): Bit[] => [...make(1, 'L'), ...make(-1, 'R')];
/** A face that reads at the size of the game: two eyes and a mouth. */
const plainFace =
  (lips: string): NonNullable<Bit['paint']> =>
  (x, y, z) => {
    const ax = Math.abs(x);
    // Points further back belong to the sides and back of the head; without this test the eyes and
    // mouth would be painted there too. Undefined leaves the bit's own stuff.
    if (z < 5) return undefined;
    if (Math.abs(y - 160.2) < 1.05 && ax > 2.2 && ax < 5.2) return EYE;
    if (Math.abs(y - 152.4) < 0.7 && ax < 2) return { color: lips };
    return undefined;
  };
/**
 * May stand below `plainFace`, since the painter reads it only when it runs.
 */
const EYE: Stuff = { color: '#35201a' };

/** The face of portraits. */
const fineFace = (lips: string, lock: Stuff, woman: boolean): NonNullable<Bit['paint']> => {
  const white: Stuff = { color: '#d8ccc0', gloss: 0.6 };
  const iris: Stuff = { color: '#2a1408', gloss: 0.9 };
  const line: Stuff = { color: '#140a08' };
  return (x, y, z) => {
    if (z < 4) return undefined;
    const ax = Math.abs(x);
    // Measures across the eye: -1 at the inner corner, x = 1.55, and 1 at the outer, 6.25. Both
    // lids are parabolas over it, and the added 0.35 lifts the outer corner. In the middle a
    // woman's eye is open from 158.68 to 160.45.
    const u = (ax - 3.9) / 2.35;
    const lid = 159.3 + (1 - u * u) * (woman ? 1.15 : 0.95) + u * 0.35;
    const under = 159.3 - (1 - u * u) * 0.62 + u * 0.35;
    // Tested before the white, so the lid line stays on top. It runs on to 1.12, a little past the
    // corners.
    if (Math.abs(u) < 1.12 && Math.abs(y - lid) < (woman ? 0.4 : 0.32)) return line;
    if (Math.abs(u) < 1 && y < lid && y > under) return Math.hypot(ax - 3.8, y - 159.5) < 1.02 ? iris : white;
    // The brow rises outwards up to 5.4 from the middle and then bends down. It is thickest at 4
    // and thins to both ends.
    const brow = 162.3 + (ax - 3.6) * 0.2 - Math.max(0, ax - 5.4) * 0.75;
    if (ax > 1.5 && ax < 6.9 && Math.abs(y - brow) < (woman ? 0.32 : 0.6) * (1 - Math.abs(ax - 4) / 5))
      return lock;
    const mouth = 152.2 + ax * 0.1;
    if (ax < (woman ? 1.95 : 2.4) && Math.abs(y - mouth) < (woman ? 0.72 : 0.5) * (1 - (ax / 3.1) ** 2))
      return { color: lips, gloss: 0.5 };
    return undefined;
  };
};

/**
 * The face painter goes on both skull and jaw, because the features lie across the two. The hair
 * cap is wider than the skull but sits further back: its front ends at 8.6 where the face reaches
 * 9.9, so the face comes through.
 */
export function headPart({ sex, skin = SKIN, hair = '#17120f', beard, old, fine }: Face): Part {
  const flesh: Stuff = { color: skin, gloss: 0.2 };
  const lock: Stuff = { color: hair, gloss: 0.45 };
  const small = sex === 2 ? 0.94 : 1;
  const lips = sex === 2 ? '#b8453c' : '#a5604a';
  const face = fine ? fineFace(lips, lock, sex === 2) : plainFace(lips);
  return {
    cell: fine ? 0.34 : 1.25,
    blend: 1.6,
    bits: [
      bit('head', ball([0, 160.5, 0.3], [8.6 * small, 10.6, 9.6 * small]), flesh, face),
      bit('head', ball([0, 154.5, 2.5], [6.2 * small, 6, 6.6]), flesh, face),
      bit('head', ball([0, 157.2, 9.6], fine ? [0.9, 1.5, 1.5] : [1.2, 1.8, 1.6]), flesh),
      bit('head', limb([0, 142, -1], [0, 152, 0], sex === 2 ? 4 : 5), flesh),
      // The hair lies as a cap about the skull and leaves the face free.
      bit('head', ball([0, 163.4, -1.6], [9.8 * small, 9.6, 10.2]), lock),
      bit('head', ball([0, 157, -4.4], [9.2 * small, 9, 7]), lock),
      ...both((x) => [
        bit('head', limb([x * 8.3 * small, 163, 2], [x * 8.2 * small, 155, 1.5], 1.9, 1.2), lock),
      ]),
      ...(beard
        ? [
            bit('head', ball([0, 150.4, 6], [4.6, 4, 3.6]), lock),
            bit('head', limb([0, 149, 7], [0, old ? 130 : 140, 8.5], 3.4, 0.8), lock),
          ]
        : []),
    ],
  };
}

/** Trunk, arms and legs in one stuff each, for whatever shows of them between the clothes. */
export function bodyPart(sex: Sex, skin: string, [sleeves, legs, shoes]: Stuff[], robed = false): Part {
  // The list's type doesn't tell its length, so a short one is stopped here, before any bit lacks
  // its stuff.
  if (!sleeves || !legs || !shoes) throw new Error('a body wears sleeves, trousers and shoes');
  const flesh: Stuff = { color: skin, gloss: 0.2 };
  const w = sex === 2 ? 0.84 : 1;
  const trunk: Bit[] = [
    bit('hip', ball([0, 94, 0], [14.2 * (sex === 2 ? 0.97 : 1), 10, 10]), legs),
    bit('waist', ball([0, 106, 0], [12.4 * w, 12, 8.6 * w]), sleeves),
    bit('chest', ball([0, 126, 0.5], [16.5 * w, 14, 10.4 * w]), sleeves),
  ];
  if (sex === 2)
    trunk.push(...both((x) => [bit('chest', ball([x * 5.8, 125, 7], [5.4, 5.2, 4.6]), sleeves)]));
  // The joints come from the resting skeleton, so the limbs meet where the bones turn. A robed
  // body has no thighs or shins, but keeps its feet, which can show below the hem. Shins wear the
  // stuff of the shoes, as boots do.
  const limbs = both((x, S) => {
    const hand = B[`hand${S}`] as Vec;
    const fore = B[`fore${S}`] as Vec;
    const k = sex === 2 ? 0.82 : 1;
    return [
      bit(`arm${S}`, limb([x * 14.5 * (sex === 2 ? 0.93 : 1), 137, 0], fore, 6.3 * k, 4.5 * k), sleeves),
      bit(`fore${S}`, limb(fore, hand, 4.6 * k, 3.2 * k), sleeves),
      bit(`hand${S}`, ball([hand[0] + x * 2.6, hand[1] - 3, 0.6], [4.4 * k, 4.8 * k, 4 * k]), flesh),
      ...(robed
        ? []
        : [
            bit(`thigh${S}`, limb(B[`thigh${S}`], B[`shin${S}`], 8.8, 5.8), legs),
            bit(`shin${S}`, limb(B[`shin${S}`], B[`foot${S}`], 5.7, 4), shoes),
          ]),
      bit(`foot${S}`, limb([x * 11, 4.4, -3], [x * 11.5, 3.6, 11], 4.4, 3.6), shoes),
    ];
  });
  return { cell: 1.6, blend: 2.6, bits: [...trunk, ...limbs] };
}
