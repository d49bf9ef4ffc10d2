/** A spider as large as a dog. */
import { dice } from '../paint/noise';
import type { Stuff } from '../solid/Mesh';
import { bit, sculpt } from '../solid/sculpt';
import { ball, chain, limb } from '../solid/shapes';
import { leaves } from '../solid/surface';
import type { Vec } from '../solid/vec';
import { type Creature, type Look, round, TAU } from './Creature';
import { type Bone, Rig, type Stand } from './Rig';
import { SIDES, S } from './bits';

/**
 * Builds a spider whose legs all come from one computed list of roots, knees and feet, four to a
 * side. That list feeds the bones, the leg chains of the rig, the leg shapes, the walking steps
 * and the death poses, so moving a joint there changes all of them together. Poses combine turns
 * of named bones with target places for named feet. Body, eyes and hair are separate meshes on the
 * same rig.
 */
export function spider({ colors }: Look): Creature {
  const hull: Stuff = { color: colors.main!, gloss: 0.5 };
  const mark: Stuff = { color: colors.glow!, glow: 0.8 };
  const joint: Stuff = { color: colors.leg!, gloss: 0.4 };
  // Degrees from straight ahead: 28 is the front pair and 148 the rear one.
  const angles = [28, 66, 108, 148];
  const list = SIDES.flatMap((x) =>
    angles.map((a, i) => {
      const r = (a * Math.PI) / 180;
      // Sine gives x and cosine gives z, so 0 degrees would point forward; x mirrors the leg to
      // the other side.
      const out: Vec = [Math.sin(r) * x, 0, Math.cos(r)];
      // A point at distance far along the leg, with z moved by 4 to centre the legs under the body
      // ball. The front foot, at 60, lands near x 28, z 57.
      const at = (far: number, y: number): Vec => [out[0] * far, y, out[2] * far + 4];
      return { name: `${S(x)}${i}`, out, root: at(11, 24), knee: at(34, 46), foot: at(60, 1), x, i };
    }),
  );
  // Keep body and belly first and second: the face and the hair below refer to them by the numbers
  // 0 and 1, not by name. The pole of each leg points mostly up and slightly outward, matching
  // knees that stand higher than root and foot.
  const rig = new Rig(
    {
      body: { at: [0, 24, 0] },
      belly: { at: [0, 25, -9], parent: 'body' },
      fangs: { at: [0, 21, 17], parent: 'body' },
      ...Object.fromEntries(
        list.flatMap(({ name, root, knee, foot }): [string, Bone][] => [
          [`up${name}`, { at: root, parent: 'body' }],
          [`low${name}`, { at: knee, parent: `up${name}` }],
          [`foot${name}`, { at: foot, parent: `low${name}` }],
        ]),
      ),
    },
    list.map(({ name, out }) => ({
      upper: `up${name}`,
      lower: `low${name}`,
      foot: `foot${name}`,
      pole: [out[0] * 0.2, 1, out[2] * 0.2],
    })),
  );
  const bits = [
    bit('body', ball([0, 25, 4], [13, 9.5, 15]), hull),
    bit('belly', ball([0, 32, -28], [20, 18, 24]), hull, (x, y, z) => {
      // Keeps the mark to the top of the belly.
      if (y < 34) return undefined;
      // The width waves between 2.5 and 11.5 along the belly, which makes the two stripes draw
      // apart and close in.
      const w = 7 + Math.sin((z + 28) / 4.4) * 4.5;
      // Taking the absolute x mirrors the stripe. At z -28 the width is 7, so the stripe is
      // centred on 4.2 and covers about 2.3 to 6.1 on each side.
      return Math.abs(Math.abs(x) - w * 0.6) < 1.9 && Math.abs(z + 28) < 17 ? mark : undefined;
    }),
    ...list.flatMap(({ name, root, knee, foot }) => [
      bit(`up${name}`, limb(root, knee, 3.6, 2.7), hull),
      bit(`low${name}`, limb(knee, foot, 2.8, 0.8), joint, (_x, y) =>
        y > 34 || (y > 12 && y < 17) ? hull : undefined,
      ),
    ]),
    ...SIDES.map((x) =>
      bit(
        'fangs',
        chain(
          [
            [x * 4.4, 21, 17],
            [x * 5.4, 15, 22],
            [x * 2.6, 8, 21],
          ],
          2.6,
          0.6,
        ),
        joint,
      ),
    ),
  ];
  // Three eyes a side, each further out, higher, further back and smaller than the one before,
  // from 1.5 down to 1.1.
  const eyes = SIDES.flatMap((x) =>
    [0, 1, 2].map((i) =>
      bit('body', ball([x * (2.2 + i * 2.4), 28.5 + i * 1.2, 17.4 - i * 1.4], 1.5 - i * 0.2), mark),
    ),
  );
  // The inner function exists to give all 170 hairs one shared roll; a new dice for each hair
  // would start again from the same argument.
  const hair = leaves(
    ((roll) =>
      Array.from({ length: 170 }, () => {
        const a = roll() * 6.28;
        const h = roll();
        // Makes out a unit vector: a height of 0.6 gives 0.8 around. Heights are not negative, so
        // hair grows on the upper half only.
        const f = Math.sqrt(1 - h * h);
        const out: Vec = [Math.cos(a) * f, h, Math.sin(a) * f];
        // The centre is that of the belly ball and the radii are 1 smaller than its own, so the
        // roots start just under the surface.
        return {
          at: [out[0] * 19, 32 + out[1] * 17, -28 + out[2] * 23] as Vec,
          way: [out[0] * 6, out[1] * 6, out[2] * 6 - 3] as Vec,
          width: 1.2,
          face: out,
          stuff: joint,
        };
      }))(dice(4)),
  );
  const pose = (s: Stand) => rig.pose(s);
  const step = (t: number): Record<string, Vec> =>
    Object.fromEntries(
      list.map(({ name, foot, i, x }) => {
        // Neighbouring legs, and legs facing each other, are half a cycle apart, so one group
        // stands while the other steps. The extra 0.04 per pair keeps a group from moving in
        // lockstep.
        const u = (t + ((i + (x > 0 ? 0 : 1)) % 2) * 0.5 + i * 0.04) % 1;
        // In the first half the foot goes from 1 to -1 on the ground, pushing back; in the second
        // it returns to 1 while the sine lifts it by up to 12. Both halves meet at the same
        // values, so there is no jump.
        const k = u < 0.5 ? 1 - u * 4 : -1 + (u - 0.5) * 4;
        return [
          `foot${name}`,
          [foot[0], foot[1] + (u < 0.5 ? 0 : Math.sin((u - 0.5) * TAU) * 12), foot[2] + k * 13],
        ];
      }),
    );
  // Places the two front pairs for the attack; the second pair follows at 0.3 of the height and
  // 0.55 of the reach, so 56 and 44 give it 16.8 and 24.2.
  const front = (y: number, z: number): Record<string, Vec> => ({
    footL0: [20, y, z],
    footR0: [-20, y, z],
    footL1: [44, y * 0.3, z * 0.55],
    footR1: [-44, y * 0.3, z * 0.55],
  });
  // The hair is bound whole to bone 1, the belly, and sways with it. In the last death pose the
  // body is rolled 172 degrees, so the foot targets change the sign of x to stay on their own
  // side, and y 42 folds them above it.
  return {
    meshes: [
      sculpt({ bits, blend: 1.2, cell: 1.4 }, rig.names),
      sculpt({ bits: eyes, blend: 0.2, cell: 0.7 }, rig.names),
      { ...hair, bones: hair.bones.fill(1) },
    ],
    face: { at: [0, 26, 8], bone: 0, reach: 30 },
    rest: rig.rest,
    stand: [0, 1, 2, 3].map((i) =>
      pose({ move: [0, -i * 0.8, 0], turns: { belly: [0, i * 2, 0], fangs: [0, i * 5, 0] } }),
    ),
    walk: round(6, (t) =>
      pose({
        move: [0, Math.sin(t * TAU * 2), 0],
        feet: step(t),
        turns: { belly: [Math.sin(t * TAU) * 6, 0, 0] },
      }),
    ),
    attack: [
      pose({ move: [0, 2, -7], turns: { body: [0, -16, 0] }, feet: front(24, 46) }),
      pose({ move: [0, 8, -8], turns: { body: [0, -32, 0], fangs: [0, -24, 0] }, feet: front(56, 44) }),
      pose({ move: [0, -2, 16], turns: { body: [0, 12, 0], fangs: [0, 22, 0] }, feet: front(4, 80) }),
      pose({ move: [0, 0, 5], feet: front(2, 66) }),
    ],
    hurt: [pose({ move: [0, -7, -9], turns: { body: [12, -10, 0], fangs: [0, -20, 0] } })],
    die: [
      pose({ move: [0, -8, -4], turns: { body: [10, 0, 8] } }),
      pose({
        move: [0, -15, 0],
        turns: { body: [0, 4, 4] },
        feet: Object.fromEntries(
          list.map(({ name, foot }) => [`foot${name}`, [foot[0] * 0.8, 8, foot[2] * 0.8] as Vec]),
        ),
      }),
      pose({
        move: [0, -12, 0],
        fall: [0, 0, 0],
        turns: { body: [0, 0, 172] },
        feet: Object.fromEntries(
          list.map(({ name, foot }) => [`foot${name}`, [-foot[0] * 0.3, 42, foot[2] * 0.36] as Vec]),
        ),
      }),
    ],
  };
}
