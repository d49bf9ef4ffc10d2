/** A golem of molten rock. */
import { both } from '../figures/body';
import { PEOPLE_BONES as B } from '../figures/people';
import { clouds } from '../paint/noise';
import type { Stuff } from '../solid/Mesh';
import { bit, type Bit, type Part } from '../solid/sculpt';
import { ball, block, limb, type Shape } from '../solid/shapes';
import { turn } from '../solid/vec';
import type { Creature, Look } from './Creature';
import { upright } from './upright';

/** Boulders held together by fire. */
export function golem({ colors }: Look): Creature {
  const rock: Stuff = { color: colors.main! };
  const glow: Stuff = { color: colors.glow!, glow: 1.5 };
  // The narrow test must come first, since it lies within the wider one. Noise of 0.51 gives a
  // glowing crack, 0.53 its dark scorched rim, and 0.6 plain rock.
  const skin: NonNullable<Bit['paint']> = (x, y, z) => {
    const crack = Math.abs(clouds(x / 14 + z / 17 + 70, y / 14 + 40, 2, 5) - 0.5);
    return crack < 0.022 ? glow : crack < 0.05 ? { color: '#3a130a', glow: 0.3 } : undefined;
  };
  // Copies the shape and replaces its distance with one shifted by noise, which dents or swells
  // the surface. Noise of 0.7 adds 1.8 and pulls the surface in; 0.3 pushes it out as far. The
  // noise depends on position alone, so overlapping boulders share the same bumps where they meet.
  const lump = (shape: Shape): Shape => ({
    ...shape,
    distance: (x, y, z) =>
      shape.distance(x, y, z) + (clouds((x + z) / 13 + 60, (y - z * 0.5) / 13 + 60, 2, 3) - 0.5) * 9,
  });
  // The rock and the eyes are separate parts so that the small eyes get a finer cell and hardly
  // blend into the head. Limbs end at joints taken from the shared people skeleton, but shoulders,
  // hips and feet use fixed numbers, so a change to those bones needs a matching change here.
  const parts: Part[] = [
    {
      cell: 2,
      blend: 1.4,
      bits: [
        bit('hip', lump(ball([0, 90, 0], [20, 15, 17])), rock, skin),
        bit('waist', lump(ball([0, 106, 0], [19, 14, 16])), rock, skin),
        bit('chest', lump(block([0, 130, -2], [33, 22, 21], 11)), rock, skin),
        bit('head', lump(ball([0, 155, 9], [12, 11, 12])), rock),
        ...both((x, S) => [
          bit(`arm${S}`, lump(ball([x * 29, 139, 0], [19, 17, 18])), rock, skin),
          bit(`arm${S}`, lump(limb([x * 24, 132, 0], B[`fore${S}`], 11, 10)), rock),
          bit(
            `fore${S}`,
            lump(limb([B[`fore${S}`][0] + x * 2, B[`fore${S}`][1] - 2, 0], B[`hand${S}`], 13, 17)),
            rock,
            skin,
          ),
          bit(
            `hand${S}`,
            lump(ball([B[`hand${S}`][0] + x * 5, B[`hand${S}`][1] - 7, 2], [14, 13, 14])),
            rock,
          ),
          bit(`thigh${S}`, lump(limb([x * 12, 86, 0], B[`shin${S}`], 13, 11)), rock),
          bit(`shin${S}`, lump(limb([x * 11, 44, 0], B[`foot${S}`], 12, 14)), rock, skin),
          bit(`foot${S}`, lump(block([x * 12, 6, 4], [13, 7, 17], 4)), rock),
        ]),
      ],
    },
    {
      cell: 1.1,
      blend: 0.3,
      bits: both((x) => [bit('head', ball([x * 5, 156, 20], [3, 2, 2.4], turn(0, 0, x * 20)), glow)]),
    },
  ];
  // Widens the stance to make space for the bulky limbs. Both hands get 16 whatever the pose
  // asked, while each foot keeps its own value plus 4, so 6 becomes 10. The other two components
  // pass through.
  return upright(parts, [], (s) => ({
    handR: [16, s.handR[1], s.handR[2]],
    handL: [16, s.handL[1], s.handL[2]],
    footR: [s.footR[0] + 4, s.footR[1], s.footR[2]],
    footL: [s.footL[0] + 4, s.footL[1], s.footL[2]],
  }));
}
