/** A bat on skin wings. */
import type { Mesh, Stuff } from '../solid/Mesh';
import { loft } from '../solid/loft';
import { bit, sculpt } from '../solid/sculpt';
import { ball, limb } from '../solid/shapes';
import { leaves } from '../solid/surface';
import type { Vec } from '../solid/vec';
import { type Creature, type Look, round, TAU } from './Creature';
import { Rig, type Stand } from './Rig';
import { SIDES, S } from './bits';

/**
 * Everything is modelled at rest in the same coordinates as the rig, and each part names the bone
 * that carries it. Body and head are sculpted, while the wings are thin lofts and flat sheets.
 */
export function bat({ colors }: Look): Creature {
  const fur: Stuff = { color: colors.main! };
  const skin: Stuff = { color: colors.wing!, gloss: 0.3 };
  // Parents come first because Rig.pose() reads a parent's turn while walking the bones in this
  // order. There are no legs, so no foot is pulled to the ground.
  const rig = new Rig({
    body: { at: [0, 92, 0] },
    head: { at: [0, 100, 6], parent: 'body' },
    wingL: { at: [6, 96, 0], parent: 'body' },
    wingR: { at: [-6, 96, 0], parent: 'body' },
    tipL: { at: [34, 98, 0], parent: 'wingL' },
    tipR: { at: [-34, 98, 0], parent: 'wingR' },
  });
  const bits = [
    bit('body', ball([0, 92, 0], [8.5, 11, 8]), fur),
    bit('head', ball([0, 104, 5], [7.4, 7, 7.4]), fur),
    bit('head', ball([0, 101.5, 11], [3.4, 3, 3]), skin),
    ...SIDES.flatMap((x) => [
      bit('head', limb([x * 4, 109, 4], [x * 8, 121, 2], 3.4, 0.9), skin),
      bit('body', limb([x * 3, 83, 0], [x * 4, 75, 2], 1.6, 0.8), skin),
    ]),
  ];
  // Kept apart from the fur for a finer sculpt: the teeth start at 0.6, half the cell of 1.2 used
  // for the body.
  const sharp = SIDES.flatMap((x) => [
    bit('head', ball([x * 3, 105.5, 11.4], 1.7), { color: colors.eye!, glow: 1.6 }),
    bit('head', limb([x * 1.5, 99.6, 13], [x * 1.5, 96.6, 13.4], 0.6, 0.2), { color: '#efe6d0' }),
  ]);
  const wings = SIDES.flatMap((x) => {
    const finger = (bone: string, from: Vec, to: Vec): Mesh =>
      loft(
        {
          bone,
          sides: 5,
          ribs: [
            { at: from, width: 1.6, depth: 1.6, stuff: fur },
            { at: to, width: 0.7, depth: 0.7, stuff: fur },
          ],
        },
        rig.names,
      );
    // Spans skin as a fan: the first point is the hub, and each pair of neighbours after it gets
    // one piece. Four points give two pieces, five give three.
    const sheet = (bone: string, edge: Vec[]): Mesh[] => {
      const [hub, ...rest] = edge;
      return rest.slice(1).map((p, i) => {
        const q = rest[i]!;
        // Pulls the middle of the edge 16% towards the hub and lifts it by 3, so the skin curves
        // in between the fingers. From (76, 96, -4) to (62, 92, -26) with the hub at (34, 100, 4),
        // the midpoint (69, 94, -15) becomes (63.4, 97, -11.96).
        const middle: Vec = [
          (p[0] + q[0]) / 2 + (hub![0] - (p[0] + q[0]) / 2) * 0.16,
          (p[1] + q[1]) / 2 + 3,
          (p[2] + q[2]) / 2 + (hub![2] - (p[2] + q[2]) / 2) * 0.16,
        ];
        // Both leaves start with no width or length, all corners on the hub; the real corners are
        // written over them next.
        const m = leaves(
          [
            [q, middle],
            [middle, p],
          ].map(([a, b]) => ({
            at: hub!,
            way: [0, 0, 0] as Vec,
            width: 0,
            face: [0, 1, 0.2] as Vec,
            stuff: skin,
            a,
            b,
          })),
        );
        // Relies on four corners a leaf, three numbers each. Corners 0 and 4 stay on the hub, q
        // goes to 1, the middle to 2, 3 and 5, p to 6 and 7. The doubled last corner makes each
        // leaf a triangle.
        [q, middle, middle, p].forEach((v, k) => {
          const at = (k < 2 ? 0 : 4) + (k % 2 ? 2 : 1);
          m.place.set(v, at * 3);
          if (k % 2) m.place.set(v, (at + 1) * 3);
        });
        // The whole piece follows a single bone, given by its index in the rig's names.
        return { ...m, bones: m.bones.fill(rig.names.indexOf(bone)) };
      });
    };
    const [root, wrist] = [[x * 5, 97, 0] as Vec, [x * 34, 100, 4] as Vec];
    return [
      finger(`wing${S(x)}`, root, wrist),
      finger(`tip${S(x)}`, wrist, [x * 76, 96, -4]),
      finger(`tip${S(x)}`, wrist, [x * 62, 92, -26]),
      finger(`wing${S(x)}`, wrist, [x * 34, 90, -34]),
      ...sheet(`tip${S(x)}`, [wrist, [x * 76, 96, -4], [x * 62, 92, -26], [x * 34, 90, -34]]),
      ...sheet(`wing${S(x)}`, [wrist, [x * 34, 90, -34], [x * 16, 88, -24], [x * 5, 88, -8], root]),
    ];
  });
  // Mirrored signs move both wings alike. The tips turn on top of their wings: flap(58) gives them
  // 40.6 more, 98.6 against the body.
  const flap = (a: number, b = a * 0.7): Record<string, Vec> => ({
    wingL: [0, 0, -a],
    wingR: [0, 0, a],
    tipL: [0, 0, -b],
    tipR: [0, 0, b],
  });
  const pose = (s: Stand) => rig.pose(s);
  // The tips trail the wings by 0.9 of a radian, which makes the beat look soft. At t = 0 the
  // wings stand at 46, the tips at about 21, and the body is about 4.4 below its middle height.
  const fly = round(6, (t) =>
    pose({
      move: [0, -Math.cos(t * TAU + 0.9) * 7, 0],
      turns: { body: [0, 16, 0], ...flap(Math.cos(t * TAU) * 46, Math.cos(t * TAU - 0.9) * 34) },
    }),
  );
  // Standing and walking share the six poses of flight and differ in rate: a beat lasts 0.6
  // seconds at 10 and 0.5 at 12. Dying lowers the body from 92 to 8, about its own half depth, so
  // it comes to lie on the ground.
  return {
    meshes: [
      sculpt({ bits, blend: 1.6, cell: 1.2 }, rig.names),
      sculpt({ bits: sharp, blend: 0.2, cell: 0.6 }, rig.names),
      ...wings,
    ],
    face: { at: [0, 104, 6], bone: rig.names.indexOf('head'), reach: 18 },
    rest: rig.rest,
    stand: fly,
    walk: fly,
    attack: [
      pose({ move: [0, 12, -12], turns: { body: [0, -24, 0], ...flap(58) } }),
      pose({ move: [0, 10, -6], turns: { body: [0, -10, 0], ...flap(66) } }),
      pose({ move: [0, -22, 24], turns: { body: [0, 44, 0], head: [0, -30, 0], ...flap(-34) } }),
      pose({ move: [0, -6, 9], turns: { body: [0, 14, 0], ...flap(10) } }),
    ],
    hurt: [pose({ move: [0, 6, -14], turns: { body: [16, -36, 0], ...flap(60) } })],
    die: [
      pose({ move: [0, -10, 0], turns: { body: [30, -30, 20], ...flap(60) } }),
      pose({ move: [0, -52, 0], turns: { body: [60, -50, 30], ...flap(70) } }),
      pose({ move: [0, -84, 0], turns: { body: [80, -84, 0], ...flap(12, 10) } }),
    ],
    rates: { stand: 10, walk: 12 },
  };
}
