/** A skeleton with a lantern. */
import { both } from '../figures/body';
import { PEOPLE_BONES as B } from '../figures/people';
import type { Stuff } from '../solid/Mesh';
import { bit, type Part } from '../solid/sculpt';
import { ball, limb, ring } from '../solid/shapes';
import { turn } from '../solid/vec';
import type { Creature, Look } from './Creature';
import { upright, gearOf, lantern } from './upright';

/**
 * Builds a body of bare bones with hanging rags, a lantern and a sword, and hands it to upright to
 * be made into a creature. Arm and leg bones are drawn between the joints of the shared people
 * table, so they follow that table if it changes, while skull, spine, ribs and rags have fixed
 * positions that must be kept in line with it by hand.
 */
export function skeleton({ colors }: Look): Creature {
  const bone: Stuff = { color: colors.main!, gloss: 0.2 };
  // Serves both the eye sockets and the gaps between the teeth.
  const dark: Stuff = { color: '#0d0a09' };
  const eye: Stuff = { color: colors.glow!, glow: 1.6 };
  const rag: Stuff = { color: colors.cloth! };
  // Bones, rags and lantern are separate parts, each with its own cell and blend. The jaw paint
  // makes teeth: on the front, below y 153, it darkens the first 0.8 of each 2.2 units out from
  // the middle, so x 2.5 is a gap and x 1.5 is bone. The five ribs step down by 5.4 from y 137 and
  // shrink from 12.6 to 9.8.
  const parts: Part[] = [
    {
      cell: 1.2,
      blend: 0.9,
      bits: [
        bit('head', ball([0, 162, 0], [8.6, 9.4, 10]), bone),
        bit('head', ball([0, 154, 4], [6, 5.4, 5.4]), bone, (x, y, z) =>
          z > 7 && y < 153 && Math.abs(x) % 2.2 < 0.8 ? dark : undefined,
        ),
        ...both((x) => [
          bit('head', ball([x * 3.6, 159.5, 7.4], [2.8, 2.8, 2.4]), dark),
          bit('head', ball([x * 3.6, 159.5, 9.4], 1.5), eye),
        ]),
        bit('chest', limb([0, 118, -4], [0, 147, -2], 2.4), bone),
        bit('waist', limb([0, 94, -2], [0, 118, -4], 2.4), bone),
        ...[0, 1, 2, 3, 4].map((i) =>
          bit('chest', ring([0, 137 - i * 5.4, 1], 12.6 - i * 0.7, 1.25, turn(0, 12), 0.68), bone),
        ),
        ...both((x, S) => [
          bit('chest', limb([0, 139, 6], [x * 16, 139, 0], 1.6), bone),
          bit('hip', ball([x * 6, 93, 0], [7, 6.4, 5]), bone),
          bit(`arm${S}`, limb(B[`arm${S}`], B[`fore${S}`], 2.5, 2.1), bone),
          bit(`fore${S}`, limb(B[`fore${S}`], B[`hand${S}`], 2, 1.8), bone),
          bit(`hand${S}`, ball([B[`hand${S}`][0] + x * 2, B[`hand${S}`][1] - 3, 1], 3.2), bone),
          bit(`thigh${S}`, limb(B[`thigh${S}`], B[`shin${S}`], 3, 2.4), bone),
          bit(`shin${S}`, limb(B[`shin${S}`], B[`foot${S}`], 2.5, 1.9), bone),
          bit(`foot${S}`, limb([x * 11, 3, -3], [x * 11.5, 2.6, 9], 2.8, 2.2), bone),
        ]),
      ],
    },
    {
      cell: 1.5,
      blend: 1,
      bits: [
        bit('hip', ring([0, 98, 0], 10, 3, undefined, 0.75), rag),
        bit('skirtFL', limb([4, 96, 7], [6, 66, 9], 4, 2), rag),
        bit('skirtFR', limb([-4, 96, 7], [-5, 74, 9], 4, 2), rag),
        bit('skirtBL', limb([3, 96, -7], [3, 62, -9], 5, 2), rag),
        bit('skirtBR', limb([-5, 96, -7], [-6, 70, -9], 4, 2), rag),
        bit('chest', ring([0, 141, 0], 9, 4.4, undefined, 0.9), rag),
      ],
    },
    lantern([B.handL[0] + 2, B.handL[1] - 5, 2], 'handL', colors.glow!),
  ];
  const { parts: p, lofts } = gearOf([{ kind: 'sword', colors: { main: '#5d5a50', trim: '#4a3a26' } }]);
  // The left arm is held at a fixed place to carry the lantern, whatever stance comes in.
  return upright([...parts, ...p], lofts, () => ({ handL: [8, -26, 30], elbowL: [0.8, -0.6, -0.4] }));
}
