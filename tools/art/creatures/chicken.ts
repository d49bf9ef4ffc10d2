/** A rooster that pecks and flutters. */
import type { Stuff } from '../solid/Mesh';
import { type Loft, loft } from '../solid/loft';
import { bit, sculpt } from '../solid/sculpt';
import { ball, chain, limb } from '../solid/shapes';
import { turn, type Vec } from '../solid/vec';
import { type Creature, type Look, round, TAU } from './Creature';
import { type Bone, type Leg, Rig, type Stand } from './Rig';
import { SIDES, S } from './bits';

/**
 * Builds the bird in its rest pose and then bends that same rig into each motion. Bones come
 * first, because the solids, the tail lofts and the face all refer to them by name. Soft parts are
 * sculpted with a wide blend, while beak, comb, wattle and eyes go through a finer pass, and the
 * tail feathers stay separate meshes. The feet are placed as targets while the other parts are
 * turned, with small helpers giving the values for a stride and a wing beat.
 */
export function chicken({ colors }: Look): Creature {
  const plume: Stuff = { color: colors.main! };
  const back: Stuff = { color: colors.back! };
  const red: Stuff = { color: '#b8241a' };
  const horn: Stuff = { color: '#c8922a', gloss: 0.4 };
  // The pole points backwards, matching the lower leg bones, which rest at z -2.5 behind hip and
  // foot.
  const legs: Leg[] = SIDES.map((x) => ({
    upper: `up${S(x)}`,
    lower: `low${S(x)}`,
    foot: `foot${S(x)}`,
    pole: [0, 0, -1],
  }));
  const rig = new Rig(
    {
      body: { at: [0, 26, 0] },
      neck: { at: [0, 33, 9], parent: 'body' },
      head: { at: [0, 48, 13], parent: 'neck' },
      tail: { at: [0, 31, -12], parent: 'body' },
      wingL: { at: [8, 31, 3], parent: 'body' },
      wingR: { at: [-8, 31, 3], parent: 'body' },
      ...Object.fromEntries(
        SIDES.flatMap((x): [string, Bone][] => [
          [`up${S(x)}`, { at: [x * 4.5, 20, 0], parent: 'body' }],
          [`low${S(x)}`, { at: [x * 4.5, 11, -2.5], parent: `up${S(x)}` }],
          [`foot${S(x)}`, { at: [x * 4.5, 2, 0], parent: `low${S(x)}` }],
        ]),
      ),
    },
    legs,
  );
  // Toes spread by half a radian to each side: at a = 0.5 one ends 2.9 sideways and 5.3 forwards
  // of the foot.
  const bits = [
    bit('body', ball([0, 27, 0], [10.5, 10.5, 14]), plume, (_x, y) => (y > 32 ? back : undefined)),
    bit('neck', limb([0, 31, 9], [0, 48, 13], 7, 4.4), plume, (_x, y) => (y < 42 ? back : undefined)),
    bit('head', ball([0, 50, 14], [4.6, 4.8, 5.2]), plume),
    ...SIDES.flatMap((x) => [
      bit(`wing${S(x)}`, ball([x * 10, 28, -2], [3, 7, 11], turn(0, 12)), back),
      bit(`up${S(x)}`, limb([x * 4.5, 20, 0], [x * 4.5, 11, -2.5], 3.4, 1.8), plume),
      bit(`low${S(x)}`, limb([x * 4.5, 11, -2.5], [x * 4.5, 2, 0], 1.4), horn),
      ...[-0.5, 0, 0.5].map((a) =>
        bit(
          `foot${S(x)}`,
          limb([x * 4.5, 1.4, 0], [x * 4.5 + Math.sin(a) * 6, 1, Math.cos(a) * 6], 1, 0.7),
          horn,
        ),
      ),
    ]),
  ];
  // Kept out of the first sculpt, because its blend of 2 would swallow parts as small as these.
  const sharp = [
    bit('head', limb([0, 49, 18], [0, 48, 23], 1.8, 0.5), horn),
    bit(
      'head',
      chain(
        [
          [0, 54, 17],
          [0, 57.5, 13],
          [0, 54, 9],
        ],
        1.7,
        1.2,
      ),
      red,
    ),
    bit('head', ball([0, 45, 18], [1.5, 3, 1.5]), red),
    ...SIDES.map((x) => bit('head', ball([x * 4, 51, 16], 1), { color: '#140c08', gloss: 0.9 })),
  ];
  // The feathers fan out from a narrow root. For i = 2 the tip lies at x 12 and y 36, for the
  // middle one at x 0 and y 44.
  const tails: Loft[] = [-2, -1, 0, 1, 2].map((i) => ({
    bone: 'tail',
    sides: 4,
    across: [1, 0, 0],
    ribs: [
      { at: [i * 1.5, 32, -11], width: 1.6, depth: 1, stuff: back },
      {
        at: [i * 4, 46 - Math.abs(i) * 2, -19],
        width: 2.6,
        depth: 0.8,
        stuff: { color: '#1d3a34', gloss: 0.6 },
      },
      {
        at: [i * 6, 44 - Math.abs(i) * 4, -30],
        width: 0.6,
        depth: 0.4,
        stuff: { color: '#24504a', gloss: 0.6 },
      },
    ],
  }));
  const step = (t: number): Record<string, Vec> =>
    Object.fromEntries(
      SIDES.map((x) => {
        // The R foot runs half a cycle behind the L foot, so one is in the air while the other is
        // on the ground.
        const u = (t + (x > 0 ? 0 : 0.5)) % 1;
        // Goes from 1 to -1 while the foot is on the ground and back to 1 in the air, which meets
        // without a jump at both ends.
        const k = u < 0.5 ? 1 - u * 4 : -1 + (u - 0.5) * 4;
        // The lift is 0 at u = 0.5 and at the cycle's end, and highest at u = 0.75, where the foot
        // is at 2 + 6 = 8.
        return [`foot${S(x)}`, [x * 4.5, 2 + (u < 0.5 ? 0 : Math.sin((u - 0.5) * TAU) * 6), k * 8]];
      }),
    );
  // The signs differ because the wings mirror each other; equal ones would tilt both the same way.
  const flap = (a: number): Record<string, Vec> => ({ wingL: [0, 0, -a], wingR: [0, 0, a] });
  const pose = (s: Stand) => rig.pose(s);
  // In the stand the third pose pecks with the neck at 55, and the fourth turns it aside by 30.
  // The walk's sines run twice per cycle, one nod for each step, and so close the loop when t
  // reaches 1.
  return {
    meshes: [
      sculpt({ bits, blend: 2, cell: 1.1 }, rig.names),
      sculpt({ bits: sharp, blend: 0.3, cell: 0.7 }, rig.names),
      ...tails.map((l) => loft(l, rig.names)),
    ],
    face: { at: [0, 47, 13], bone: rig.names.indexOf('head'), reach: 13 },
    rest: rig.rest,
    stand: [0, 1, 2, 3].map((i) =>
      pose({ turns: { neck: [i === 3 ? 30 : 0, [0, 10, 55, 0][i]!, 0], head: [0, [0, -8, 20, 0][i]!, 0] } }),
    ),
    walk: round(6, (t) =>
      pose({
        feet: step(t),
        turns: { neck: [0, Math.sin(t * TAU * 2) * 16, 0], tail: [0, Math.sin(t * TAU * 2) * 5, 0] },
      }),
    ),
    attack: [
      pose({ move: [0, 2, -3], turns: { neck: [0, -26, 0], ...flap(40) } }),
      pose({ move: [0, 12, 3], turns: { body: [0, -18, 0], neck: [0, -16, 0], ...flap(100) } }),
      pose({
        move: [0, 5, 11],
        turns: { body: [0, 14, 0], neck: [0, 62, 0], head: [0, -8, 0], ...flap(60) },
      }),
      pose({ move: [0, 0, 4], turns: { neck: [0, 20, 0], ...flap(15) } }),
    ],
    hurt: [pose({ move: [0, 3, -6], turns: { body: [10, -20, 0], neck: [20, -20, 0], ...flap(80) } })],
    die: [
      pose({ move: [0, 3, -4], turns: { neck: [0, -30, 0], ...flap(80) } }),
      pose({ move: [0, -8, 0], fall: [0, 0, 40], turns: { neck: [0, 30, 0], ...flap(40) } }),
      pose({
        move: [0, -18, 0],
        fall: [0, 0, 84],
        turns: { neck: [0, 50, 0], ...flap(30) },
        feet: { footL: [9, 6, 8], footR: [-1, 6, 9] },
      }),
    ],
    rates: { stand: 3 },
  };
}
