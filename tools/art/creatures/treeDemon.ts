/** A withered tree that walks. */
import { both } from '../figures/body';
import { BONE_NAMES, PEOPLE_BONES as B } from '../figures/people';
import { clouds, dice } from '../paint/noise';
import type { Stuff } from '../solid/Mesh';
import { bit, type Bit, type Part } from '../solid/sculpt';
import { ball, chain, limb } from '../solid/shapes';
import { leaves } from '../solid/surface';
import { turn, type Vec } from '../solid/vec';
import type { Creature, Look } from './Creature';
import { upright } from './upright';

/** Bark all over, roots for feet, a crown of withered leaves. */
export function treeDemon({ colors }: Look): Creature {
  const wood: Stuff = { color: colors.main! };
  const deep: Stuff = { color: colors.deep! };
  const eye: Stuff = { color: colors.glow!, glow: 1.7 };
  // Height is scaled by 0.07 and the sideways axes by 0.35, so the noise changes five times more
  // slowly going up and the dark patches stretch into streaks along the trunk.
  const grain: Bit['paint'] = (x, y, z) =>
    clouds(x * 0.35 + z * 0.35 + 90, y * 0.07 + 20, 3, 7) > 0.54 ? deep : undefined;
  // Twigs and crown draw from this one roll in turn, so an extra draw in the twigs also changes
  // each leaf after it.
  const roll = dice(8);
  // Nine twigs stand evenly around the head on an oval of 9 by 8. Each moves outward as it climbs,
  // and the rolls vary its height and the x of its tip.
  const twigs: Bit[] = Array.from({ length: 9 }, (_, i) => {
    const a = (i / 9) * 6.28;
    const [x, z] = [Math.cos(a) * 9, Math.sin(a) * 8];
    return bit(
      'head',
      chain(
        [
          [x * 0.6, 166, z * 0.6],
          [x * 1.8, 182 + roll() * 6, z * 1.7],
          [x * 2.6 + roll() * 8, 196 + roll() * 16, z * 2.4],
        ],
        3,
        0.8,
      ),
      wood,
      grain,
    );
  });
  const parts: Part[] = [
    {
      cell: 1.7,
      blend: 5,
      bits: [
        bit('hip', limb([0, 84, 0], [0, 104, 0], 15, 14), wood, grain),
        bit('chest', ball([0, 126, 0], [21, 21, 15]), wood, grain),
        bit('head', limb([0, 140, 2], [0, 168, 0], 13, 11), wood, (x, y, z) => {
          // Cuts the mouth into the front of the trunk. It opens wider towards the corners: half
          // its height is 2.4 in the middle and 3.9 at x 5. It has to come before the grain, which
          // would otherwise paint over it.
          if (z > 4 && Math.abs(y - 149) < 2.4 + Math.abs(x) * 0.3 && Math.abs(x) < 8)
            return { color: '#150d08' };
          return grain(x, y, z);
        }),
        ...both((x, S) => [
          bit(`arm${S}`, limb([x * 17, 138, 0], B[`fore${S}`], 8.5, 6), wood, grain),
          bit(`fore${S}`, limb(B[`fore${S}`], B[`hand${S}`], 6.5, 7.5), wood, grain),
          ...[-1, 0, 1].map((k) => {
            // Three fingers start at the hand joint and spread in z by k, bending down and outward
            // to a thin tip.
            const h = B[`hand${S}`];
            return bit(
              `hand${S}`,
              chain([h, [h[0] + x * 7, h[1] - 8, k * 6], [h[0] + x * 9, h[1] - 18, k * 9 + 3]], 3.6, 0.9),
              wood,
              grain,
            );
          }),
          bit(`thigh${S}`, limb(B[`thigh${S}`], B[`shin${S}`], 10, 7.5), wood, grain),
          bit(`shin${S}`, limb(B[`shin${S}`], B[`foot${S}`], 7.5, 9), wood, grain),
          ...[-0.8, 0.2, 1.2].map((a) =>
            bit(
              `foot${S}`,
              chain(
                [
                  [x * 11, 8, 0],
                  [x * 11 + Math.sin(a * x) * 11, 4, Math.cos(a) * 11],
                  [x * 11 + Math.sin(a * x) * 18, 1.5, Math.cos(a) * 18],
                ],
                5,
                1.6,
              ),
              wood,
              grain,
            ),
          ),
        ]),
        ...twigs,
      ],
    },
    {
      cell: 1.1,
      blend: 0.3,
      bits: both((x) => [bit('head', ball([x * 5.4, 158, 10.4], [3, 2, 2], turn(0, 0, x * 18)), eye)]),
    },
  ];
  const head = BONE_NAMES.indexOf('head');
  // Leaves fill a ring from 10 to 32 around the head axis, between y 182 and 210, and point
  // outward and down. The last roll picks one of three colours, of which only the first comes from
  // the look.
  const crown = leaves(
    Array.from({ length: 240 }, () => {
      const a = roll() * 6.28;
      const r = 10 + roll() * 22;
      return {
        at: [Math.cos(a) * r, 182 + roll() * 28, Math.sin(a) * r] as Vec,
        way: [Math.cos(a) * 7, -5 - roll() * 5, Math.sin(a) * 7] as Vec,
        width: 5,
        face: [Math.cos(a) * 0.5, 0.8, Math.sin(a) * 0.5] as Vec,
        stuff: { color: [colors.leaf!, '#a5642a', '#6a3a1a'][Math.floor(roll() * 3)]! },
      };
    }),
  );
  // All leaves are bound to the head bone so that the crown moves with it. The empty lofts and the
  // callback without changes are there to reach the options argument.
  return upright(parts, [], () => ({}), { more: [{ ...crown, bones: crown.bones.fill(head) }], reach: 34 });
}
