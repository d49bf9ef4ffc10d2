/** Monsters that walk upright, on the skeleton of people: the dead, trees, golems and their lords. */
import { both } from '../figures/body';
import { type Gear, gearPieces } from '../figures/gear';
import { Action, PEOPLE_MOTIONS } from '../figures/motions';
import { dressed } from '../figures/outfits';
import { BONE_NAMES, BONE_REST, PEOPLE_BONES as B, poseOf, type Stance } from '../figures/people';
import { clouds, dice } from '../paint/noise';
import type { Mesh, Stuff } from '../solid/Mesh';
import { type Loft, loft } from '../solid/loft';
import { type Bit, type Part, sculpt } from '../solid/sculpt';
import { ball, block, chain, limb, ring, type Shape } from '../solid/shapes';
import { leaves } from '../solid/surface';
import { turn, type Vec } from '../solid/vec';
import type { Creature, Look } from './Creature';

/**
 * Builds monsters as shapes hung on the bones of people and lets them move with the motions of
 * people. Each builder gathers parts, from plain shapes or from a dressed body, adds gear if it
 * carries some, and passes everything to one shared function that makes the meshes and poses.
 * Shapes are placed in the same space as the shared joint table, so each must sit near the bone it
 * names. Paint functions return undefined to keep the stuff of the shape itself.
 */
const bit = (bone: Bit['bone'], shape: Shape, stuff: Stuff, paint?: Bit['paint']): Bit => ({
  bone,
  shape,
  stuff,
  ...(paint && { paint }),
});

/**
 * Wraps a change so that it is laid over a copy of the stance before posing; the shared stance is
 * not altered. The merge is shallow: a returned vector replaces the old one whole, so a change
 * that wants to keep y and z has to copy them.
 */
const tune = (change: (s: Stance) => Partial<Stance>) => (s: Stance) => poseOf({ ...s, ...change(s) });

/**
 * Turns parts, lofts and ready meshes into a creature. Parts and lofts name their bones, which are
 * looked up in the people list, while meshes in more must already carry bone numbers from that
 * list.
 */
function upright(
  parts: Part[],
  lofts: Loft[] = [],
  change: (s: Stance) => Partial<Stance> = () => ({}),
  { more = [], reach = 19 }: { more?: Mesh[]; reach?: number } = {},
): Creature {
  // Used for standing and walking only, so these are the motions that a change can affect.
  const poses = (action: number) => PEOPLE_MOTIONS[action]!.stances.map(tune(change));
  // Attack, hurt and death take the stances of people untouched: an arm that holds a lantern still
  // while walking is free to move in an attack. Hurt uses just the first stance of its motion.
  return {
    meshes: [...parts.map((p) => sculpt(p, BONE_NAMES)), ...lofts.map((l) => loft(l, BONE_NAMES)), ...more],
    rest: BONE_REST,
    stand: poses(Action.stand),
    walk: poses(Action.walk),
    attack: PEOPLE_MOTIONS[Action.attack]!.stances.map(poseOf),
    hurt: [poseOf(PEOPLE_MOTIONS[Action.hurt]!.stances[0]!)],
    die: PEOPLE_MOTIONS[Action.die]!.stances.map(poseOf),
    hit: 3,
    face: { at: [0, 158, 4], bone: BONE_NAMES.indexOf('head'), reach },
  };
}

/**
 * Merges the pieces of several items into one pair of lists in the order given. An item may lack
 * parts or lofts, and then counts as empty there.
 */
const gearOf = (list: Gear[]): { parts: Part[]; lofts: Loft[] } => {
  const pieces = list.map(gearPieces);
  return { parts: pieces.flatMap((p) => p.parts ?? []), lofts: pieces.flatMap((p) => p.lofts ?? []) };
};

/**
 * Hangs down from the given point, which is its top: a rod of 10, a cap, a glowing ball centred 18
 * below and a base that ends 27 below. All bits share one bone, so the lantern moves stiffly with
 * the hand.
 */
const lantern = (at: Vec, bone: string, glow: string): Part => ({
  cell: 1.2,
  blend: 0.4,
  bits: [
    bit(bone, limb(at, [at[0], at[1] - 10, at[2]], 0.9), { color: '#2a2522', metal: 0.5 }),
    bit(bone, ball([at[0], at[1] - 18, at[2]], [7, 8, 7]), { color: glow, glow: 1.5 }),
    bit(bone, limb([at[0], at[1] - 9.5, at[2]], [at[0], at[1] - 11, at[2]], 5), {
      color: '#3a2e22',
      metal: 0.5,
    }),
    bit(bone, limb([at[0], at[1] - 25, at[2]], [at[0], at[1] - 27, at[2]], 5), {
      color: '#3a2e22',
      metal: 0.5,
    }),
  ],
});

/**
 * Draws limbs from joint to joint of the people table, so the sculpted bones end where the rig
 * bends.
 */
export function skeleton({ colors }: Look): Creature {
  const bone: Stuff = { color: colors.main!, gloss: 0.2 };
  const dark: Stuff = { color: '#0d0a09' };
  // Each eye sits in front of its dark socket: the socket ball reaches z 9.8 and the eye 10.9, so
  // the glow stands out by about 1.
  const eye: Stuff = { color: colors.glow!, glow: 1.6 };
  const rag: Stuff = { color: colors.cloth! };
  // The strips of rag hang on the four skirt bones rather than on the hips, so they can move apart
  // from them; their lower ends lie between y 62 and 74 for a torn edge.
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
  // The sword brings its own parts and lofts, which are joined to the body below; the name p
  // avoids a clash with the parts above.
  const { parts: p, lofts } = gearOf([{ kind: 'sword', colors: { main: '#5d5a50', trim: '#4a3a26' } }]);
  return upright([...parts, ...p], lofts, () => ({ handL: [8, -26, 30], elbowL: [0.8, -0.6, -0.4] }));
}

/**
 * Dresses a plain body in the look's colours and adds moss and glowing eyes. Leather takes the
 * skin colour, so what dressed draws in leather blends in with the skin.
 */
export function zombie({ colors }: Look): Creature {
  const parts = dressed({
    sex: 1,
    cut: 'plain',
    skin: colors.main!,
    hair: '#2a2a22',
    long: true,
    colors: { main: colors.cloth!, under: '#23281f', trim: '#1a1a14', leather: colors.main! },
  });
  const moss: Stuff = { color: '#3f5a2a' };
  // The moss is uneven on purpose of shape: one patch on the left of the chest, one on the right
  // upper arm and one off the middle of the head. Only the eyes are mirrored.
  const drips: Part = {
    cell: 1.5,
    blend: 1.5,
    bits: [
      bit('chest', ball([9, 137, 4], [9, 4, 8]), moss),
      bit('head', ball([-3, 169, -1], [7, 4, 7]), moss),
      bit('armR', ball([-22, 132, 2], [7, 4, 6]), moss),
      ...both((x) => [bit('head', ball([x * 3.6, 159.6, 9.2], 1.5), { color: '#c8ff8a', glow: 1.3 })]),
    ],
  };
  // Both arms stay stretched forward at z 42 and 40. A tenth of the usual forward swing becomes a
  // rise or fall, with opposite signs: a swing of 20 puts the right hand at y 4, and the same
  // value on the left gives -8. Of the chest only the first value still follows the motion.
  return upright([...parts, drips], [], (s) => ({
    handR: [-2, 2 + s.handR[2] * 0.1, 42],
    handL: [-4, -6 - s.handL[2] * 0.1, 40],
    elbowR: [1, -0.6, 0],
    elbowL: [1, -0.6, 0],
    head: [8, 18, 12],
    chest: [s.chest[0], 12, 6],
  }));
}

/** Bark all over, roots for feet, a crown of withered leaves. */
export function treeDemon({ colors }: Look): Creature {
  const wood: Stuff = { color: colors.main! };
  const deep: Stuff = { color: colors.deep! };
  const eye: Stuff = { color: colors.glow!, glow: 1.7 };
  // The slow scale in y draws the noise out along the trunk; where it passes 0.54 the bark is
  // dark.
  const grain: Bit['paint'] = (x, y, z) =>
    clouds(x * 0.35 + z * 0.35 + 90, y * 0.07 + 20, 3, 7) > 0.54 ? deep : undefined;
  // The order of draws matters: twigs are rolled first and the crown after them, from the same
  // dice.
  const roll = dice(8);
  const twigs: Bit[] = Array.from({ length: 9 }, (_, i) => {
    const a = (i / 9) * 6.28;
    // The ring is slightly flattened, 9 in x against 8 in z; the points of the chain multiply it
    // by about 0.6, 1.8 and 2.5, so twigs lean outward.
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
  // The wood is one part with a large blend of 5, while the eyes have their own with 0.3 and a
  // finer cell, which keeps such small shapes from being smoothed into the bark.
  const parts: Part[] = [
    {
      cell: 1.7,
      blend: 5,
      bits: [
        bit('hip', limb([0, 84, 0], [0, 104, 0], 15, 14), wood, grain),
        bit('chest', ball([0, 126, 0], [21, 21, 15]), wood, grain),
        bit('head', limb([0, 140, 2], [0, 168, 0], 13, 11), wood, (x, y, z) => {
          // The mouth belongs to the front only, within 8 of the middle and around y 149. At x 4
          // it reaches 3.6 up and down, more than the 2.4 at the centre.
          if (z > 4 && Math.abs(y - 149) < 2.4 + Math.abs(x) * 0.3 && Math.abs(x) < 8)
            return { color: '#150d08' };
          return grain(x, y, z);
        }),
        ...both((x, S) => [
          bit(`arm${S}`, limb([x * 17, 138, 0], B[`fore${S}`], 8.5, 6), wood, grain),
          bit(`fore${S}`, limb(B[`fore${S}`], B[`hand${S}`], 6.5, 7.5), wood, grain),
          ...[-1, 0, 1].map((k) => {
            // The middle finger for k 0 ends at z 3 and the others at -6 and 12, so the claw as a
            // whole leans forward.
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
  // Leaf colours come out in about equal shares if the rolls are even, since 0 to 1 is cut into
  // three equal steps.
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
  // The crown is passed as a ready mesh, so its bone numbers are set here by hand. The reach of 34
  // replaces the default 19.
  return upright(parts, [], () => ({}), { more: [{ ...crown, bones: crown.bones.fill(head) }], reach: 34 });
}

/** Boulders held together by fire. */
export function golem({ colors }: Look): Creature {
  const rock: Stuff = { color: colors.main! };
  const glow: Stuff = { color: colors.glow!, glow: 1.5 };
  // Paints cracks where the noise passes through its middle value. The narrow test must come
  // first: 0.51 is 0.01 away and glows, 0.53 is 0.03 away and gives the dim rim, and 0.6 stays
  // rock.
  const skin: NonNullable<Bit['paint']> = (x, y, z) => {
    const crack = Math.abs(clouds(x / 14 + z / 17 + 70, y / 14 + 40, 2, 5) - 0.5);
    return crack < 0.022 ? glow : crack < 0.05 ? { color: '#3a130a', glow: 0.3 } : undefined;
  };
  // Roughens a shape without changing its kind, by wrapping its distance function and copying the
  // other fields as they are.
  const lump = (shape: Shape): Shape => ({
    ...shape,
    // Noise above 0.5 adds to the distance and dents the surface, noise below it swells it: 0.7
    // gives +1.8 and 0.3 gives -1.8. It is read by position in space and not per shape, so
    // touching boulders share the same bumps where they meet.
    distance: (x, y, z) =>
      shape.distance(x, y, z) + (clouds((x + z) / 13 + 60, (y - z * 0.5) / 13 + 60, 2, 3) - 0.5) * 9,
  });
  // Only some boulders get the cracked skin; head, hands, thighs and feet are bare rock. The eyes
  // are kept out of lump and in a finer part, so they stay smooth.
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
  // Hands get a fixed x, whereas 4 is added to the x of the feet and their sideways motion
  // remains. The attack keeps the hands of people, since changes are not applied there.
  return upright(parts, [], (s) => ({
    handR: [16, s.handR[1], s.handR[2]],
    handL: [16, s.handL[1], s.handL[2]],
    footR: [s.footR[0] + 4, s.footR[1], s.footR[2]],
    footL: [s.footL[0] + 4, s.footL[1], s.footL[2]],
  }));
}

/** A dead general in old armour who carries the last light. */
export function general({ colors }: Look): Creature {
  // The cape colour is given apart from the colour set, though both cloths use the same value of
  // the look.
  const parts = dressed({
    sex: 1,
    cut: 'plate',
    shoulders: 'horned',
    skin: colors.skin!,
    hair: '#1a1a1a',
    cape: colors.cloth!,
    colors: {
      main: colors.cloth!,
      under: '#15161a',
      trim: colors.trim!,
      plate: colors.main!,
      leather: '#15110f',
    },
  });
  // Saber and helmet take trim and glow from the look so that they match the armour; just the
  // blade colour is fixed.
  const { parts: gear, lofts } = gearOf([
    { kind: 'saber', colors: { main: '#3f5a5c', trim: colors.trim!, glow: colors.glow! } },
    { kind: 'helmet', colors: { main: colors.main!, trim: colors.trim!, glow: colors.glow! } },
  ]);
  const eyes: Part = {
    cell: 1,
    blend: 0.3,
    bits: both((x) => [
      bit('head', ball([x * 3.6, 159.6, 9.6], [2, 1.5, 1.6]), { color: colors.glow!, glow: 2 }),
    ]),
  };
  // The lantern arm is fixed for standing and walking. Its position is built from the left hand
  // joint and tied to that same bone; changing one without the other would leave it floating.
  return upright(
    [...parts, ...gear, eyes, lantern([B.handL[0] + 2, B.handL[1] - 5, 2], 'handL', colors.glow!)],
    lofts,
    () => ({ handL: [10, -24, 30], elbowL: [0.8, -0.6, -0.4] }),
  );
}

/** The king of embers: horned, winged with fire, molten under his armour. */
export function emberKing({ colors }: Look): Creature {
  // Glow of the look, shared by the horn tips and the outer part of the wings, so one colour
  // changes both.
  const fire: Stuff = { color: colors.glow!, glow: 1.5 };
  const hot: Stuff = { color: '#ffd070', glow: 1.6 };
  const parts = dressed({
    sex: 1,
    cut: 'plate',
    shoulders: 'horned',
    skin: '#5a1a0c',
    hair: '#ff7a1e',
    colors: {
      main: '#c23a0e',
      under: '#2a0f0a',
      trim: colors.trim!,
      plate: colors.main!,
      leather: '#1c0d0a',
    },
  });
  // The eyes, chest spot and metal ring share this part with the horns and so its cell and blend.
  // The ring lies at y 168, where the horns start.
  const horns: Part = {
    cell: 1.4,
    blend: 0.8,
    bits: [
      ...both((x) => [
        bit(
          'head',
          chain(
            [
              [x * 6, 168, 0],
              [x * 19, 176, -3],
              [x * 25, 192, 2],
              [x * 20, 208, 8],
            ],
            4.2,
            0.8,
          ),
          { color: '#1d1412', gloss: 0.6 },
          (_x, y) => (y > 196 ? fire : undefined),
        ),
        bit('head', ball([x * 3.6, 159.6, 9.6], [2.2, 1.5, 1.8]), hot),
      ]),
      bit('chest', ball([0, 127, 11], [5, 6, 4]), hot),
      bit('head', ring([0, 168, 0], 9.4, 1.8), { color: colors.trim!, metal: 0.7, gloss: 0.6 }),
    ],
  };
  const flames: Loft[] = [];
  // The outer loop mirrors the wing through x, giving twelve flames in all, and each one is a loft
  // of its own bound to the chest.
  for (const x of [1, -1])
    for (let i = 0; i < 6; i++) {
      // Steps of 24 degrees from -30 to 90. At 90 the cosine is practically 0, so the last flame
      // hardly moves sideways at all.
      const a = ((-30 + i * 24) * Math.PI) / 180;
      const long = 92 - Math.abs(i - 2) * 13;
      // For the first flame the y part is 0.65 + 0.5 = 1.15, and for the last 0.65 - 1 = -0.35;
      // the constant z leans all of them backward.
      const way: Vec = [x * Math.cos(a), 0.65 - Math.sin(a), -0.4];
      // Roots start 8 to 13 from the middle and step down by 3 before the wave is added. The wave
      // is not zero at the root: for i 1 it already lifts it by about 5.
      const at = (t: number): Vec => [
        x * (8 + i) + way[0] * long * t,
        136 - i * 3 + way[1] * long * t + Math.sin(t * 5 + i) * 6,
        -12 + way[2] * long * t,
      ];
      // Widest at 0.3 of the way and almost nothing at the tip, while the glow rises from none at
      // the root to its strongest at the end.
      flames.push({
        bone: 'chest',
        sides: 4,
        across: [0.2, 1, 0],
        ribs: [
          { at: at(0), width: 3, depth: 2, stuff: { color: '#3a1410' } },
          { at: at(0.3), width: 10, depth: 1.6, stuff: { color: '#a82a0c', glow: 0.9 } },
          { at: at(0.7), width: 8, depth: 1.2, stuff: fire },
          { at: at(1), width: 0.4, depth: 0.3, stuff: hot },
        ],
      });
    }
  const { parts: gear, lofts } = gearOf([
    { kind: 'saber', colors: { main: '#5a2a1c', trim: colors.trim!, glow: colors.glow! } },
  ]);
  // Flames and the saber's lofts go in as one list. The hands keep the height and forward swing of
  // the motion, with x fixed at 14 and 16 while standing and walking.
  return upright([...parts, horns, ...gear], [...flames, ...lofts], (s) => ({
    handR: [14, s.handR[1], s.handR[2]],
    handL: [16, s.handL[1], s.handL[2]],
  }));
}
