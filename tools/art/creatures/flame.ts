/** A spirit of embers. */
import { clouds } from '../paint/noise';
import type { Stuff } from '../solid/Mesh';
import { type Loft, loft, type Rib } from '../solid/loft';
import { bit, type Bit, sculpt } from '../solid/sculpt';
import { ball, chain } from '../solid/shapes';
import { turn, type Vec } from '../solid/vec';
import { type Creature, type Look, round, TAU } from './Creature';
import { type Bone, Rig, type Stand } from './Rig';
import { SIDES } from './bits';

/** A lump of coal that still glows inside and burns on top. */
export function flame({ colors }: Look): Creature {
  const [deep, glow, hot]: Stuff[] = [
    { color: colors.main!, glow: 0.5 },
    { color: colors.glow!, glow: 0.7 },
    { color: colors.hot!, glow: 0.9 },
  ] as [Stuff, Stuff, Stuff];
  // The tongues root at this height, 12 above the centre of the coal and still inside it, so their
  // lower ends stay hidden.
  const BASE = 50;
  const coal: Stuff = { color: '#2a1a16', gloss: 0.2 };
  // The loop below adds two bones per tongue to this record, so it must run before the Rig is
  // built. The body goes in first, and the face further down refers to it as bone 0.
  const bones: Record<string, Bone> = { body: { at: [0, 38, 0] } };
  const tongues = Array.from({ length: 17 }, (_, i) => {
    // The first ten tongues form an outer ring and the other seven a taller tuft in the middle.
    // Angle 0 points along +z, where the face is, so the ring runs from 1.15 to TAU - 1.15 and
    // leaves a gap there.
    const ring = i < 10;
    // None stands before the face.
    const a = ring ? 1.15 + (i / 9) * (TAU - 2.3) : (i / 7) * TAU;
    const r = ring ? 15 : 5;
    // The remainder varies the height in steps of 7: ring tongues are 34, 41 or 48 tall, inner
    // ones 62, 69 or 76.
    const tall = (ring ? 34 : 62) + (i % 3) * 7;
    // Each tongue bends at two joints, one at its root and one halfway up. The upper bone hangs
    // from the lower, so a turn at the root carries the tip along.
    bones[`f${i}`] = { at: [Math.sin(a) * r, BASE, Math.cos(a) * r], parent: 'body' };
    bones[`t${i}`] = {
      at: [Math.sin(a) * r * 1.1, BASE + tall * 0.5, Math.cos(a) * r * 1.1],
      parent: `f${i}`,
    };
    return { a, r, tall, i };
  });
  const rig = new Rig(bones);
  const lofts = tongues.flatMap(({ a, r, tall, i }): Loft[] => {
    const side = i % 2 ? 1 : -1;
    // Here k scales the distance from the middle and y is the height above BASE. The sine bends
    // the tongue up to 3 sideways, with neighbours mirrored by side and shifted by i so that they
    // don't match.
    const at = (k: number, y: number): Vec => [
      Math.sin(a) * r * k + Math.sin((y / tall) * 4 + i) * 3 * side,
      BASE + y,
      Math.cos(a) * r * k,
    ];
    const w = i < 10 ? 7.5 : 8.5;
    const rib = (p: Vec, width: number, stuff: Stuff): Rib => ({ at: p, width, depth: width, stuff });
    // The two halves overlap to hide the joint: the lower ends at 0.52 of the height and the upper
    // starts at 0.5 with nearly the same width. Past the joint k falls from 1.1 to 0.8, which
    // draws the tip inward.
    return [
      {
        bone: `f${i}`,
        sides: 7,
        ribs: [
          rib(at(0.7, -10), 3, deep!),
          rib(at(1, 2), w, deep!),
          rib(at(1.12, tall * 0.28), w * 0.95, glow!),
          rib(at(1.1, tall * 0.52), w * 0.66, glow!),
        ],
      },
      {
        bone: `t${i}`,
        sides: 7,
        ribs: [
          rib(at(1.1, tall * 0.5), w * 0.68, glow!),
          rib(at(1.04, tall * 0.74), w * 0.4, hot!),
          rib(at(0.9, tall * 0.94), w * 0.17, hot!),
          rib(at(0.8, tall * 1.12), 0.3, hot!),
        ],
      },
    ];
  });
  // Cracks run where the noise passes through 0.5. A value of 0.51 is 0.01 away and glows, while
  // 0.53 is 0.03 away and returns undefined, which leaves the coal as it is.
  const cracked: NonNullable<Bit['paint']> = (x, y, z) => {
    const crack = Math.abs(clouds(x / 11 + 70, y / 11 + z / 13 + 40, 2, 5) - 0.5);
    return crack < 0.022 ? deep : undefined;
  };
  const bits = [
    bit('body', ball([0, 38, 0], [22, 20, 21]), coal, cracked),
    ...SIDES.map((x) =>
      bit(
        'body',
        chain(
          [
            [x * 20, 38, 2],
            [x * 32, 31, 10],
            [x * 34, 40, 19],
          ],
          6.4,
          2.6,
        ),
        coal,
        cracked,
      ),
    ),
  ];
  // Eyes and mouth stay apart from the coal because they are sculpted with a smaller cell and less
  // blend, which keeps their edges crisp.
  const face = [
    ...SIDES.map((x) => bit('body', ball([x * 8.6, 42, 19.4], [6, 4.4, 3.8], turn(0, 0, x * 24)), hot!)),
    bit(
      'body',
      chain(
        [
          [-7, 31, 19],
          [0, 28.5, 20.6],
          [7, 31, 19],
        ],
        1.7,
        1.7,
      ),
      hot!,
    ),
  ];
  // Here t counts whole cycles, so 0 and 1 give the same turns and a loop closes. The tip follows
  // the root 0.2 of a cycle late and swings about twice as far. Only the swing grows with wild;
  // the leans of -5 and -7 stay. At t = 0, f0 gets [0, -5, 9].
  const lick = (t: number, wild = 1): Record<string, Vec> =>
    Object.fromEntries(
      tongues.flatMap(({ i }): [string, Vec][] => [
        [
          `f${i}`,
          [0, Math.sin((t + i * 0.37) * TAU) * 8 * wild - 5, Math.cos((t + i * 0.21) * TAU) * 9 * wild],
        ],
        [
          `t${i}`,
          [
            0,
            Math.sin((t + i * 0.37 - 0.2) * TAU) * 18 * wild - 7,
            Math.cos((t + i * 0.21 - 0.2) * TAU) * 20 * wild,
          ],
        ],
      ]),
    );
  const pose = (s: Stand) => rig.pose(s);
  const float = round(6, (t) => pose({ move: [0, 8 + Math.sin(t * TAU) * 3, 0], turns: lick(t) }));
  // Shifts each tongue bone by -14 on the component where walking turns the body by +14, so the
  // flames trail against the body's lean.
  const blown = (t: number): Record<string, Vec> =>
    Object.fromEntries(Object.entries(lick(t)).map(([k, v]): [string, Vec] => [k, [v[0], v[1] - 14, v[2]]]));
  // The attack draws back for two poses, then lunges to z 26 on the third. Dying sinks from -2.4
  // to -18 as k grows, while the body tips over and the flames thrash harder.
  return {
    meshes: [
      ...lofts.map((l) => loft(l, rig.names)),
      sculpt({ bits, blend: 1, cell: 1.4 }, rig.names),
      sculpt({ bits: face, blend: 0.3, cell: 0.9 }, rig.names),
    ],
    face: { at: [0, 46, 8], bone: 0, reach: 34 },
    rest: rig.rest,
    stand: float,
    walk: round(6, (t) =>
      pose({ move: [0, 10 + Math.sin(t * TAU) * 4, 0], turns: { body: [0, 14, 0], ...blown(t) } }),
    ),
    attack: [
      pose({ move: [0, 2, -8], turns: { body: [0, -12, 0], ...lick(0.2, 0.5) } }),
      pose({ move: [0, 20, -6], turns: { body: [0, -26, 0], ...lick(0.4, 1.6) } }),
      pose({ move: [0, 10, 26], turns: { body: [0, 30, 0], ...lick(0.6, 1.9) } }),
      pose({ move: [0, 8, 10], turns: { body: [0, 10, 0], ...lick(0.8, 1.2) } }),
    ],
    hurt: [pose({ move: [0, 6, -12], turns: { body: [14, -22, 0], ...lick(0.5, 2.2) } })],
    die: [0.4, 0.75, 1].map((k) =>
      pose({ move: [0, 8 - 26 * k, 0], turns: { body: [40 * k, 0, 30 * k], ...lick(k, 3 * k) } }),
    ),
    rates: { stand: 9, walk: 10 },
  };
}
