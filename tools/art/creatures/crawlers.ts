/** Creatures of other builds: birds, snakes, spiders, bats, spirits and plants. */
import { clouds, dice } from '../paint/noise';
import type { Mesh, Stuff } from '../solid/Mesh';
import { type Loft, loft, type Rib } from '../solid/loft';
import { type Bit, sculpt } from '../solid/sculpt';
import { ball, chain, limb, type Shape } from '../solid/shapes';
import { leaves } from '../solid/surface';
import { turn, type Vec } from '../solid/vec';
import { type Creature, type Look, round, TAU } from './Creature';
import { type Bone, type Leg, Rig, type Stand } from './Rig';

/**
 * Builds creatures whose bodies differ too much to share one frame, so every builder keeps its own
 * bones, solids and poses together. Control runs the same way in each: colours become stuffs,
 * bones become a rig, meshes are laid over the bones in the rest pose, and the rig is then posed
 * for every motion. Bones and solids are placed by separate numbers that must agree, so moving a
 * joint means moving what covers it. Meshes made of leaves get their bones by number instead of by
 * name where they need one.
 */
const bit = (bone: string, shape: Shape, stuff: Stuff, paint?: Bit['paint']): Bit => ({
  bone,
  shape,
  stuff,
  ...(paint && { paint }),
});
/**
 * Multiplying an x by these mirrors a part, so it is written once for both sides.
 */
const SIDES = [1, -1] as const;
/**
 * Ties the sign to the name: positive x is L. Bones and solids both go through here, which keeps
 * their names equal.
 */
const S = (x: 1 | -1): 'L' | 'R' => (x === 1 ? 'L' : 'R');

/**
 * The bones are laid out first, and the feet then serve as targets for the leg chains, while neck,
 * tail and wings are turned directly. The look must have main and back colours; the reds and the
 * horn are fixed.
 */
export function chicken({ colors }: Look): Creature {
  const plume: Stuff = { color: colors.main! };
  const back: Stuff = { color: colors.back! };
  const red: Stuff = { color: '#b8241a' };
  const horn: Stuff = { color: '#c8922a', gloss: 0.4 };
  const legs: Leg[] = SIDES.map((x) => ({
    upper: `up${S(x)}`,
    lower: `low${S(x)}`,
    foot: `foot${S(x)}`,
    pole: [0, 0, -1],
  }));
  // Legs are chained from body to foot, so lowering the body in a pose moves the hips while the
  // feet can be given places of their own.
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
  // The paints darken the top of the body above 32 and the neck below 42, so that both meet in the
  // back's colour. The paler head sits above them.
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
  // Uses a blend of 0.3 and cells of 0.7 against 2 and 1.1 for the body, since an eye is only 1 in
  // size.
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
  // Five separate feathers on the tail bone. The outer ones droop: at i = 2 the middle rib is at
  // 42 and the tip at 36, against 46 and 44 in the centre.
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
  // Gives the foot targets for a moment t of the walk. They repeat when t grows by 1, so the cycle
  // can loop.
  const step = (t: number): Record<string, Vec> =>
    Object.fromEntries(
      SIDES.map((x) => {
        // For t = 0.25 the L foot is halfway through its time on the ground and the R foot, at
        // 0.75, at the top of its swing.
        const u = (t + (x > 0 ? 0 : 0.5)) % 1;
        // On the ground the foot slides backwards at an even pace, which looks like standing still
        // once the bird itself moves forwards.
        const k = u < 0.5 ? 1 - u * 4 : -1 + (u - 0.5) * 4;
        return [`foot${S(x)}`, [x * 4.5, 2 + (u < 0.5 ? 0 : Math.sin((u - 0.5) * TAU) * 6), k * 8]];
      }),
    );
  const flap = (a: number): Record<string, Vec> => ({ wingL: [0, 0, -a], wingR: [0, 0, a] });
  const pose = (s: Stand) => rig.pose(s);
  // The attack draws back, leaps with the wings wide, strikes at z 11 with the neck down at 62,
  // and settles. In the last death pose the feet get fixed targets of their own, since the body
  // lies on its side.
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

/** A chain of bones that winds along the ground, its head raised. */
export function snake({ colors }: Look): Creature {
  // Main, back, belly and eye colours are all required of the look.
  const skin: Stuff = { color: colors.main!, gloss: 0.5 };
  const back: Stuff = { color: colors.back!, gloss: 0.5 };
  const belly: Stuff = { color: colors.belly!, gloss: 0.4 };
  const count = 12;
  const long = 9.5;
  const bones: Record<string, Bone> = {};
  // The first link has i = 0, and spreading 0 adds nothing, so it gets no parent and becomes the
  // root. The others run backwards from it, down to z 26 - 11 * 9.5 = -78.5.
  for (let i = 0; i < count; i++)
    bones[`b${i}`] = { at: [0, 5, 26 - i * long], ...(i && { parent: `b${i - 1}` }) };
  // The neck also hangs on the root but runs forwards, so winding the body behind it doesn't drag
  // the head along. These must be added before the rig is built.
  Object.assign(bones, {
    n1: { at: [0, 6, 30], parent: 'b0' },
    n2: { at: [0, 6, 41], parent: 'n1' },
    n3: { at: [0, 6, 52], parent: 'n2' },
    head: { at: [0, 6, 62], parent: 'n3' },
    jaw: { at: [0, 4.5, 63], parent: 'head' },
  } satisfies Record<string, Bone>);
  const rig = new Rig(bones);
  // Adding 400 keeps the remainder positive along the whole snake. Without it z = -80 would give
  // -2, which is less than 5, and paint the tail solid; with it 320 % 13 = 8 leaves plain skin.
  const rings: Bit['paint'] = (_x, y, z) => (y < 3 ? belly : (z + 400) % 13 < 5 ? back : undefined);
  // For links 0 to 11 the sine's argument stays between 0.33 and 0.98 of pi, so the base of the
  // power is positive; a negative one would give NaN. The thickest point, nearly 6.4, is at link
  // 8.
  const thick = (i: number) => 6.4 * Math.sin(Math.PI * (0.28 + 0.7 * (1 - i / count))) ** 0.7;
  const bits: Bit[] = [];
  // Each link starts with the thickness at which the one before ended. The last breaks the rule to
  // form the tail: it sinks to y 3 and tapers to 0.8.
  for (let i = 0; i < count; i++)
    bits.push(
      bit(
        `b${i}`,
        limb(
          [0, 5, 26 - i * long],
          [0, i === count - 1 ? 3 : 5, 26 - (i + 1) * long],
          thick(i),
          i === count - 1 ? 0.8 : thick(i + 1),
        ),
        skin,
        rings,
      ),
    );
  // The first neck piece starts at z 26, where the root link starts as well, so that the two
  // overlap and blend.
  bits.push(
    bit('n1', limb([0, 6, 26], [0, 6, 41], 6, 6.4), skin, rings),
    bit('n2', limb([0, 6, 41], [0, 6, 52], 6.4, 6), skin, rings),
    bit('n3', limb([0, 6, 52], [0, 6, 63], 5.8, 4.6), skin, rings),
    bit('head', ball([0, 7.5, 69], [6.6, 4.2, 9]), skin, (_x, y) => (y > 10 ? back : undefined)),
    bit('jaw', ball([0, 4, 69], [5.4, 2, 8]), belly),
  );
  // Fangs hang on the head but the tongue on the jaw, so opening the mouth takes the tongue down
  // with it.
  const sharp = [
    ...SIDES.flatMap((x) => [
      bit('head', ball([x * 4.6, 9.6, 72], 1.5), { color: colors.eye!, glow: 1.2 }),
      bit('head', limb([x * 2.4, 4, 76], [x * 2.4, 0.5, 76.5], 0.7, 0.25), { color: '#efe6d0' }),
    ]),
    bit('jaw', limb([0, 4.8, 76], [0, 4.4, 86], 0.7, 0.4), { color: '#b01e2a', glow: 0.2 }),
  ];
  // Bends the neck up and then back, so that the head stays about level. With up = 60 the turns
  // are -60, -45, 36 and 63, which add up to just -6. A strike straightens the middle and leaves
  // 0.4 of itself as a forward tilt.
  const raise = (up: number, strike = 0): Record<string, Vec> => ({
    n1: [0, -up, 0],
    n2: [0, -up * 0.75 + strike, 0],
    n3: [0, up * 0.6 + strike * 0.4, 0],
    head: [0, up * 1.05 - strike, 0],
  });
  // A wave of turns running down the body: each link lags the one before by 1 / 6.5 of a cycle, so
  // the twelve hold nearly two waves. The root swings by only 0.4, because both body and neck hang
  // on it.
  const wind = (t: number, wide: number): Record<string, Vec> =>
    Object.fromEntries(
      Array.from({ length: count }, (_, i) => [
        `b${i}`,
        [Math.cos((t - i / 6.5) * TAU) * wide * (i ? 1 : 0.4), 0, 0],
      ]),
    );
  // One frozen moment of the wave with a wide swing, used as the coiled resting shape.
  const curl = wind(0.15, 46);
  // Every pose goes through here and is shifted forwards by 34 on top of its own move, which
  // counts as zero when left out.
  const pose = ({ move: [x, y, z] = [0, 0, 0], ...s }: Stand) => rig.pose({ ...s, move: [x, y, z + 34] });
  // Later keys win in the turns, so an n2 or n1 written after raise replaces the value raise gave.
  // Keep the spreads first, or the sideways sway of the neck is lost.
  return {
    meshes: [
      sculpt({ bits, blend: 1.4, cell: 1.3 }, rig.names),
      sculpt({ bits: sharp, blend: 0.2, cell: 0.6 }, rig.names),
    ],
    face: { at: [0, 7, 67], bone: rig.names.indexOf('head'), reach: 15 },
    rest: rig.rest,
    stand: [0, 1, 2, 3].map((i) =>
      pose({
        turns: { ...curl, ...raise(58 + i * 2), n2: [i * 5 - 7, -44, 0], jaw: [0, i === 3 ? 14 : 0, 0] },
      }),
    ),
    walk: round(6, (t) => pose({ turns: { ...wind(t, 42), ...raise(34) } })),
    attack: [
      pose({ turns: { ...curl, ...raise(74), jaw: [0, 12, 0] } }),
      pose({ move: [0, 0, -7], turns: { ...curl, ...raise(84), jaw: [0, 30, 0] } }),
      pose({ move: [0, 0, 20], turns: { ...wind(0.3, 16), ...raise(24, 8), jaw: [0, 44, 0] } }),
      pose({ move: [0, 0, 8], turns: { ...curl, ...raise(44), jaw: [0, 6, 0] } }),
    ],
    hurt: [pose({ move: [0, 0, -8], turns: { ...curl, ...raise(72), n2: [34, -40, 0], jaw: [0, 34, 0] } })],
    die: [
      pose({ turns: { ...curl, ...raise(60), n2: [40, -30, 0], jaw: [0, 34, 0] } }),
      pose({ turns: { ...wind(0.3, 24), ...raise(26), n1: [20, -20, 40] } }),
      pose({ turns: { ...wind(0.4, 20), n1: [24, 0, 90], n2: [20, 0, 40], jaw: [0, 24, 0] } }),
    ],
  };
}

/**
 * Eight legs are described once in a list, which then feeds bones, leg chains, solids and foot
 * targets alike. Changing an entry there therefore changes all of them together.
 */
export function spider({ colors }: Look): Creature {
  const hull: Stuff = { color: colors.main!, gloss: 0.5 };
  const mark: Stuff = { color: colors.glow!, glow: 0.8 };
  const joint: Stuff = { color: colors.leg!, gloss: 0.4 };
  // Degrees from straight ahead, front leg to rear.
  const angles = [28, 66, 108, 148];
  const list = SIDES.flatMap((x) =>
    angles.map((a, i) => {
      const r = (a * Math.PI) / 180;
      // A direction of length 1 on the ground. Sine gives the side and cosine the front, so 0
      // degrees would point along z.
      const out: Vec = [Math.sin(r) * x, 0, Math.cos(r)];
      // Distances are measured from z 4, the middle of the body. The front L foot, at 28 degrees
      // and 60 out, lands at x 28.2 and z 53 + 4 = 57.
      const at = (far: number, y: number): Vec => [out[0] * far, y, out[2] * far + 4];
      // The knee at 46 stands well above root and foot, which gives the arched legs.
      return { name: `${S(x)}${i}`, out, root: at(11, 24), knee: at(34, 46), foot: at(60, 1), x, i };
    }),
  );
  // The order of the first two bones matters: the face refers to bone 0 and the hair to bone 1,
  // meaning body and belly. The poles point mostly up and slightly outwards to keep the knees
  // raised.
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
      if (y < 34) return undefined;
      // Swings between 2.5 and 11.5 along the belly and sets how far the marking stands from the
      // middle.
      const w = 7 + Math.sin((z + 28) / 4.4) * 4.5;
      // Draws two mirrored wavy lines, 3.8 wide, on the upper belly. At z -28 w is 7, so a line is
      // centred on 4.2 and covers x from 2.3 to 6.1.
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
  // Three eyes a side, each further out, higher, further back and smaller than the last: from size
  // 1.5 at x 2.2 to 1.1 at x 7.
  const eyes = SIDES.flatMap((x) =>
    [0, 1, 2].map((i) =>
      bit('body', ball([x * (2.2 + i * 2.4), 28.5 + i * 1.2, 17.4 - i * 1.4], 1.5 - i * 0.2), mark),
    ),
  );
  // The roller is made once and shared by all 170 hairs, so adding a roll for one hair shifts the
  // values of those after it.
  const hair = leaves(
    ((roll) =>
      Array.from({ length: 170 }, () => {
        const a = roll() * 6.28;
        // The roll serves as a height on a half ball of radius 1. It must not exceed 1, or the
        // root below turns into NaN.
        const h = roll();
        const f = Math.sqrt(1 - h * h);
        // Has length 1 because f is the radius at height h. The hairs start 1 inside the belly,
        // whose sizes are 20, 18 and 24 against 19, 17 and 23 here, so no gap shows at their
        // roots.
        const out: Vec = [Math.cos(a) * f, h, Math.sin(a) * f];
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
        // Neighbours on a side, and the two legs of a pair, are half a cycle apart; the 0.04
        // staggers the rows a little. L0 to L3 get 0, 0.54, 0.08 and 0.62, and R0 to R3 get 0.5,
        // 0.04, 0.58 and 0.12.
        const u = (t + ((i + (x > 0 ? 0 : 1)) % 2) * 0.5 + i * 0.04) % 1;
        // From 1 down to -1 on the ground, then up again in the air: a foot travels 13 to each
        // side of its rest place.
        const k = u < 0.5 ? 1 - u * 4 : -1 + (u - 0.5) * 4;
        return [
          `foot${name}`,
          [foot[0], foot[1] + (u < 0.5 ? 0 : Math.sin((u - 0.5) * TAU) * 12), foot[2] + k * 13],
        ];
      }),
    );
  // Targets for the two front pairs in an attack. The second pair follows weakly: front(56, 44)
  // raises the first to 56 but the second just to 16.8.
  const front = (y: number, z: number): Record<string, Vec> => ({
    footL0: [20, y, z],
    footR0: [-20, y, z],
    footL1: [44, y * 0.3, z * 0.55],
    footR1: [-44, y * 0.3, z * 0.55],
  });
  // In the last death pose the body is rolled by 172, nearly onto its back, so the feet get the
  // opposite sign in x to stay on their own side, and a height of 42 to stick up in the air.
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

/**
 * Fur and head are sculpted, but the wings are built from thin rods and single sheets, because a
 * skin without thickness can't be made of solids. The look needs main, wing and eye colours.
 */
export function bat({ colors }: Look): Creature {
  const fur: Stuff = { color: colors.main! };
  const skin: Stuff = { color: colors.wing!, gloss: 0.3 };
  // The outer wing bones hang on the inner ones, so a tip's turn comes on top of its wing's.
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
  const sharp = SIDES.flatMap((x) => [
    bit('head', ball([x * 3, 105.5, 11.4], 1.7), { color: colors.eye!, glow: 1.6 }),
    bit('head', limb([x * 1.5, 99.6, 13], [x * 1.5, 96.6, 13.4], 0.6, 0.2), { color: '#efe6d0' }),
  ]);
  const wings = SIDES.flatMap((x) => {
    // A rod that tapers from 1.6 to 0.7. It follows one bone only, so both of its ends must belong
    // to the same part of the wing.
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
    // Spans skin between a hub and a row of border points. Each pair of neighbours gives one mesh
    // of two triangles, so an edge of one hub and four points gives three meshes.
    const sheet = (bone: string, edge: Vec[]): Mesh[] => {
      const [hub, ...rest] = edge;
      // Dropping the first point pairs each p with the one before it: rest[i] is its predecessor,
      // not p itself.
      return rest.slice(1).map((p, i) => {
        const q = rest[i]!;
        // The middle of the border is pulled 16 percent towards the hub, which gives the scalloped
        // rim. Between x 76 and 62 with the hub at 34 it moves from 69 to 69 - 35 * 0.16 = 63.4.
        // It is also raised by 3.
        const middle: Vec = [
          (p[0] + q[0]) / 2 + (hub![0] - (p[0] + q[0]) / 2) * 0.16,
          (p[1] + q[1]) / 2 + 3,
          (p[2] + q[2]) / 2 + (hub![2] - (p[2] + q[2]) / 2) * 0.16,
        ];
        // The two leaves have neither length nor width and so start as points on the hub; they
        // only supply the mesh's layout, and their corners are moved next.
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
        // Relies on leaves laying out four corners for each leaf, the first of them at its base.
        // Corners 0 and 4 stay on the hub; the rest are overwritten.
        [q, middle, middle, p].forEach((v, k) => {
          // For k = 0 to 3 this gives corners 1, 2, 5 and 6. They are multiplied by 3 because each
          // takes three numbers.
          const at = (k < 2 ? 0 : 4) + (k % 2 ? 2 : 1);
          m.place.set(v, at * 3);
          // The fourth corner is laid on the third, which folds the leaf into a triangle.
          if (k % 2) m.place.set(v, (at + 1) * 3);
        });
        // Every corner of a sheet follows the one named bone, so the sheet turns stiffly with it.
        return { ...m, bones: m.bones.fill(rig.names.indexOf(bone)) };
      });
    };
    // The inner and outer sheets share the line from the wrist to x 34, the same x as the tip
    // bone's joint. Keeping the fold there stops a wide gap from opening when the tip bends.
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
  // Left and right get opposite signs to mirror each other. Without a second value the tips turn
  // by 0.7 of the wings.
  const flap = (a: number, b = a * 0.7): Record<string, Vec> => ({
    wingL: [0, 0, -a],
    wingR: [0, 0, a],
    tipL: [0, 0, -b],
    tipR: [0, 0, b],
  });
  const pose = (s: Stand) => rig.pose(s);
  // The tips lag the wings by 0.9 radians, which makes the beat look supple, while the body bobs
  // by 7 against it. All terms repeat after t = 1.
  const fly = round(6, (t) =>
    pose({
      move: [0, -Math.cos(t * TAU + 0.9) * 7, 0],
      turns: { body: [0, 16, 0], ...flap(Math.cos(t * TAU) * 46, Math.cos(t * TAU - 0.9) * 34) },
    }),
  );
  // Stand and walk share the same poses and differ in their rate, 10 against 12. Dying drops the
  // body by 84 from its rest height of 92, close to the ground.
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

/** A lump of coal that still glows inside and burns on top. */
export function flame({ colors }: Look): Creature {
  // From dark to bright: the roots of the fire use the first, its middle the second, and tips,
  // eyes and mouth the last.
  const [deep, glow, hot]: Stuff[] = [
    { color: colors.main!, glow: 0.5 },
    { color: colors.glow!, glow: 0.7 },
    { color: colors.hot!, glow: 0.9 },
  ] as [Stuff, Stuff, Stuff];
  const BASE = 50;
  const coal: Stuff = { color: '#2a1a16', gloss: 0.2 };
  const bones: Record<string, Bone> = { body: { at: [0, 38, 0] } };
  // Besides describing the tongues this loop adds two bones for each to the record above, so the
  // rig must not be built before it has run.
  const tongues = Array.from({ length: 17 }, (_, i) => {
    const ring = i < 10;
    // None stands before the face.
    const a = ring ? 1.15 + (i / 9) * (TAU - 2.3) : (i / 7) * TAU;
    // Tongues 0 to 9 form an open ring at 15 that leaves 1.15 radians free on both sides of the
    // front. Tongues 10 to 16 stand evenly around the middle at 5.
    const r = ring ? 15 : 5;
    // Ring tongues are 34, 41 or 48 tall and inner ones 62, 69 or 76, so the fire peaks in the
    // middle.
    const tall = (ring ? 34 : 62) + (i % 3) * 7;
    bones[`f${i}`] = { at: [Math.sin(a) * r, BASE, Math.cos(a) * r], parent: 'body' };
    // The second bone sits at half height and hangs on the first, letting the tip whip further
    // than the root.
    bones[`t${i}`] = {
      at: [Math.sin(a) * r * 1.1, BASE + tall * 0.5, Math.cos(a) * r * 1.1],
      parent: `f${i}`,
    };
    return { a, r, tall, i };
  });
  const rig = new Rig(bones);
  const lofts = tongues.flatMap(({ a, r, tall, i }): Loft[] => {
    const side = i % 2 ? 1 : -1;
    // A point at height y of this tongue. The factor k widens or narrows its distance from the
    // middle, and the sine snakes it by up to 3 along x, to alternating sides.
    const at = (k: number, y: number): Vec => [
      Math.sin(a) * r * k + Math.sin((y / tall) * 4 + i) * 3 * side,
      BASE + y,
      Math.cos(a) * r * k,
    ];
    const w = i < 10 ? 7.5 : 8.5;
    const rib = (p: Vec, width: number, stuff: Stuff): Rib => ({ at: p, width, depth: width, stuff });
    // The lower half runs to 0.52 of the height and the upper starts at 0.5, so they overlap and
    // hide the joint as it bends. The roots begin at y 50 - 10 = 40, inside the coal, whose top is
    // at 58.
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
  const cracked: NonNullable<Bit['paint']> = (x, y, z) => {
    // Noise crosses 0.5 along winding lines, so painting just the values within 0.022 of it leaves
    // thin glowing cracks.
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
  // The eyes are tilted by 24 in opposite directions, and the mouth dips from 31 at its corners to
  // 28.5 in the middle.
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
  // The upper bones repeat the motion of the lower ones 0.2 of a cycle later and about twice as
  // strongly, so a flicker runs up each tongue. The factor wild scales the swing but not the
  // steady lean of -5 and -7.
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
  // Adds 14 to the backward lean of both bones of a tongue. As the upper hangs on the lower, its
  // tip leans twice, as if by the wind of moving.
  const blown = (t: number): Record<string, Vec> =>
    Object.fromEntries(Object.entries(lick(t)).map(([k, v]): [string, Vec] => [k, [v[0], v[1] - 14, v[2]]]));
  // While dying, k drives everything at once: the lump sinks from 8 - 26 * 0.4 = -2.4 to -18, tips
  // over, and flickers up to three times as wildly.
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

/** A plant that waits to be picked. */
export function herb({ colors }: Look): Creature {
  // One bone carries the whole plant, so every motion is just a tilt about its foot.
  const rig = new Rig({ root: { at: [0, 0, 0] } });
  const roll = dice(6);
  // Picked by Math.floor(roll() * 3), which needs a roll below 1 to stay within the three greens.
  const greens: Stuff[] = ['#2f5a24', '#4c7a2e', '#7a9c3a'].map((color) => ({ color, gloss: 0.3 }));
  const bloom: Stuff = { color: colors.main!, glow: 0.5 };
  const list = Array.from({ length: 46 }, (_, i) => {
    // Steps of 2.4 radians are close to the golden angle, so leaves following each other don't
    // line up.
    const a = i * 2.4;
    // Later leaves start higher and stand steeper: the first reaches 22 outwards and 8 up, the
    // last 8.5 outwards and 30.5 up.
    return {
      at: [Math.cos(a) * 4, 1 + i * 0.4, Math.sin(a) * 4] as Vec,
      way: [Math.cos(a) * (22 - i * 0.3), 8 + i * 0.5, Math.sin(a) * (22 - i * 0.3)] as Vec,
      width: 7,
      face: [Math.cos(a) * 0.3, 1, Math.sin(a) * 0.3] as Vec,
      stuff: greens[Math.floor(roll() * 3)]!,
    };
  });
  // Five blooms of five petals each. The step of 1.26 is about a fifth of a full turn, for the
  // blooms around the stem and for the petals around a bloom.
  const flowers = [0, 1, 2, 3, 4].flatMap((k) => {
    // Heights run 30, 37, 44, 30 and 37, so the blooms don't form a flat ring.
    const at: Vec = [Math.cos(k * 1.26) * 11, 30 + (k % 3) * 7, Math.sin(k * 1.26) * 9];
    return [0, 1, 2, 3, 4].map((p) => ({
      at,
      way: [Math.cos(p * 1.26) * 6, 2, Math.sin(p * 1.26) * 6] as Vec,
      width: 5,
      face: [0, 1, 0.4] as Vec,
      stuff: bloom,
    }));
  });
  const still = [rig.pose({})];
  // A slight rocking, from -2 to 2.5 in the last turn.
  const sway = [0, 1, 2, 3].map((i) => rig.pose({ turns: { root: [0, i, i * 1.5 - 2] } }));
  // Walk and attack hold the rest pose, as the plant does neither. Being picked lays it over by 40
  // and then 78.
  return {
    meshes: [leaves([...list, ...flowers])],
    face: { at: [0, 22, 0], bone: 0, reach: 26 },
    rest: rig.rest,
    stand: sway,
    walk: still,
    attack: still,
    hurt: [rig.pose({ turns: { root: [0, 0, 12] } })],
    die: [rig.pose({ turns: { root: [0, 0, 40] } }), rig.pose({ turns: { root: [0, 0, 78] } })],
    rates: { stand: 3 },
  };
}
