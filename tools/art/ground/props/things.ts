/** Smaller things that stand about: stones, lights, market stalls, monuments. */
import { dressed } from '../../figures/outfits';
import { BONE_NAMES, BONE_REST, poseOf, STAND } from '../../figures/people';
import { gearPieces } from '../../figures/gear';
import { clouds, dice } from '../../paint/noise';
import { look, LOOK, type Mesh, type Stuff } from '../../solid/Mesh';
import { loft } from '../../solid/loft';
import { place } from '../../solid/render';
import { type Bit, sculpt } from '../../solid/sculpt';
import { ball, block, carved, chain, limb, ring, type Shape } from '../../solid/shapes';
import { box, surface } from '../../solid/surface';
import { still, turn, type Vec } from '../../solid/vec';
import type { LookName } from '../textures';
import { lampion, plainHouse, roof, terrace } from './houses';

const ALL = ['all'];
/**
 * `bone` must match the name in `ALL`, because `melt` hands that list to `sculpt` together with
 * these bits.
 */
const bit = (shape: Shape, stuff: Stuff, paint?: Bit['paint']): Bit => ({
  bone: 'all',
  shape,
  stuff,
  ...(paint && { paint }),
});
/**
 * All bits go into one sculpt, where `blend` and `cell` hold for the whole list. Pieces that need
 * other values go in a separate call, as the cart's wheel and sacks do.
 */
const melt = (bits: Bit[], blend = 2, cell = 2): Mesh[] => [sculpt({ bits, blend, cell }, ALL)];

const wood: Stuff = { color: '#5a3d25', gloss: 0.15 };
const woodDark: Stuff = { color: '#35231a' };
const stone: Stuff = { color: '#77726a', gloss: 0.1 };
const iron: Stuff = { color: '#2f3036', gloss: 0.5, metal: 0.4 };
const bone: Stuff = { color: '#b5a98c', gloss: 0.15 };
const flame: Stuff = { color: '#ff9a2e', glow: 1.6 };
const rocks: Record<LookName, Stuff> = {
  town: { color: '#757064' },
  meadow: { color: '#7b7768' },
  cave: { color: '#4a4754' },
  scorched: { color: '#4d403a' },
};

/**
 * Ribs are listed from the bottom up. Two ribs at almost the same height make a step or a nearly
 * flat lid, as on the well's water.
 */
const rounded = (at: Vec, ribs: [y: number, r: number, stuff: Stuff][], sides = 12): Mesh =>
  loft(
    {
      bone: 'all',
      sides,
      ribs: ribs.map(([y, r, stuff]) => ({ at: [at[0], at[1] + y, at[2]], width: r, depth: r, stuff })),
    },
    ALL,
  );

/** A shape with a rough surface. */
const rough = (shape: Shape, by: number, seed: number, fine = 9): Shape => ({
  ...shape,
  // The noise takes two coordinates, so `z` is mixed into both; otherwise the roughness would run
  // in straight streaks from front to back.
  distance: (x, y, z) =>
    shape.distance(x, y, z) +
    (clouds((x + z * 0.7) / fine + 50, (y + z * 0.4) / fine + 50, 3, seed) - 0.5) * by,
});

export function boulder(name: LookName, seed: number): Mesh[] {
  // Rolls are taken in the order they are written, so moving one changes every boulder made from
  // the same seed.
  const roll = dice(seed * 19 + 4);
  // Cave and scorched stones get no green patches. In the other looks these depend on `x` and `z`
  // and need a height above 17, so they lie on the upper part.
  const lumps = [0, 1, 2].map((i) =>
    bit(
      rough(
        ball(
          [(roll() - 0.5) * 30, 7 + roll() * 8, (roll() - 0.5) * 24],
          [i ? 15 + roll() * 8 : 28, i ? 12 + roll() * 6 : 24, i ? 14 : 22],
          turn(roll() * 90, 0, roll() * 30),
        ),
        13,
        seed + i,
        11,
      ),
      rocks[name],
      (x, y, z) =>
        name !== 'cave' && name !== 'scorched' && y > 17 && clouds(x / 12 + 40, z / 12 + 40, 2, seed) > 0.52
          ? { color: '#54602c' }
          : undefined,
    ),
  );
  return melt(lumps, 3, 1.8);
}

/**
 * The lowest rib of the shaft starts at 14, just where the base box, 7 up and 7 down from its
 * middle, ends. A change to the base height moves everything above it.
 */
export const pillar = (name: LookName): Mesh[] => {
  const s = rocks[name];
  const band: Stuff = { color: name === 'cave' ? '#6a5a34' : '#7a2418', gloss: 0.3 };
  return [
    ...box([0, 7, 0], [25, 7, 25], s),
    rounded(
      [0, 14, 0],
      [
        [0, 21, s],
        [6, 21, s],
        [8, 16, s],
        [60, 15.5, s],
        [62, 17, band],
        [72, 17, band],
        [74, 15.5, s],
        [150, 15, s],
        [152, 19, band],
        [160, 22, s],
      ],
    ),
    ...box([0, 180, 0], [25, 6, 25], s),
  ];
};

/**
 * The arm reaches from -8 to 32, so it passes through the post and sticks out on one side. The
 * lamp hangs near its end, at 26, placed 24 lower than the arm.
 */
export const lantern = (): Mesh[] => [
  rounded(
    [0, 0, 0],
    [
      [0, 11, stone],
      [8, 11, stone],
      [9, 5, woodDark],
      [150, 4, woodDark],
    ],
    8,
  ),
  ...box([12, 142, 0], [20, 2.6, 2.6], woodDark),
  ...lampion([26, 118, 2], 12),
];

/**
 * The rails run from -36 to 36, just past the outer posts at 34. They lie 1.4 to 4.6 forward,
 * partly sunk into the posts, so no gap shows.
 */
export const fence = (): Mesh[] => [
  ...[-34, 0, 34].map((x) =>
    rounded(
      [x, 0, 0],
      [
        [0, 4.5, woodDark],
        [46, 4, wood],
        [50, 1, wood],
      ],
      6,
    ),
  ),
  ...[16, 34].flatMap((y) => box([0, y, 3], [36, 2.6, 1.6], wood)),
];

/**
 * The mound is a flattened ball centred on the ground, so its lower half is hidden. Stone and
 * mound go into one `melt`, which joins them softly.
 */
export const gravestone = (name: LookName, seed: number): Mesh[] =>
  melt([
    bit(ball([0, 0, 14], [34, 9, 24]), { color: name === 'cave' ? '#2a2826' : '#4b4029' }),
    bit(
      rough(block([0, 34, -6], [16, 36, 5], 4, turn(0, 0, (seed % 3) * 4 - 4)), 3, seed),
      rocks[name],
      (x, y, z) =>
        z > -3 && Math.abs(x) < 5 && y > 20 && y < 58 && y % 12 > 4 ? { color: '#2a2622' } : undefined,
    ),
  ]);

/**
 * Legs stand at 13 to each side and 9 to the front and back. They end at 40 while the bowl begins
 * at 36, so the two overlap. The glowing ribs start 1 above the rim and rise towards the middle.
 */
export const brazier = (): Mesh[] => [
  ...[-1, 1].flatMap((x) =>
    [0, 1].map((z) =>
      rounded(
        [x * 13, 0, z * 18 - 9],
        [
          [0, 2, iron],
          [40, 2, iron],
        ],
        6,
      ),
    ),
  ),
  rounded(
    [0, 36, 0],
    [
      [0, 10, iron],
      [6, 17, iron],
      [16, 21, iron],
      [17, 19, flame],
      [22, 14, flame],
    ],
  ),
  ...[0, 1, 2, 3, 4].map((i) => {
    // Flames are 1.3 radians apart, with the first in the middle.
    const a = i * 1.3;
    const r = i ? 9 : 0;
    // Each flame is a loft of three ribs that leans and narrows to a tip. The first reaches 94;
    // later tips drop by 3, down to 70, where the fifth meets the height of its own middle rib. A
    // sixth would fold over, with its tip at 67 and its middle at 71.
    return loft(
      {
        bone: 'all',
        sides: 6,
        ribs: [
          {
            at: [Math.cos(a) * r, 54, Math.sin(a) * r],
            width: 7,
            depth: 7,
            stuff: { color: '#ff6a14', glow: 1.5 },
          },
          { at: [Math.cos(a) * r * 0.8 + 2, 66 + i, Math.sin(a) * r], width: 5, depth: 5, stuff: flame },
          {
            at: [Math.cos(a) * r * 0.4, 82 - i * 3 + (i ? 0 : 12), Math.sin(a) * r],
            width: 0.6,
            depth: 0.6,
            stuff: { color: '#ffe08a', glow: 2 },
          },
        ],
      },
      ALL,
    );
  }),
];

export function bones(): Mesh[] {
  // The angle turns the bone in the ground plane. The knobs lie 0.4 higher than the shaft and are
  // thicker, 3.2 against 1.9.
  const long = (x: number, z: number, a: number, l: number): Bit[] => {
    const [dx, dz] = [Math.cos(a) * l, Math.sin(a) * l];
    return [
      bit(limb([x - dx, 3, z - dz], [x + dx, 3, z + dz], 1.9), bone),
      bit(ball([x - dx, 3.4, z - dz], 3.2), bone),
      bit(ball([x + dx, 3.4, z + dz], 3.2), bone),
    ];
  };
  // Dark spots are painted where `x` is about 3 to either side of the ball's middle at -6, on the
  // front and above 5. Move them with the ball.
  return melt(
    [
      ...long(-12, 6, 0.4, 13),
      ...long(8, 14, -0.7, 11),
      ...long(14, -8, 1.2, 10),
      bit(ball([-6, 8, -9], [8, 8, 9]), bone, (x, y, z) =>
        z > -4 && y > 5 && Math.abs(Math.abs(x + 6) - 3) < 1.8 ? { color: '#1a1512' } : undefined,
      ),
    ],
    1,
    1.4,
  );
}

export function tent(): Mesh[] {
  const cloth: Stuff = { color: '#7d6a4a' };
  const stripe: Stuff = { color: '#6a2a1c' };
  const dark: Stuff = { color: '#17110d' };
  return [
    surface({
      counts: [90, 40],
      // `v` runs from the peak at 168 down to the ground.
      at: (u, v) => {
        const a = u * Math.PI * 2;
        // The cloth spreads fast to 20 in the first quarter, then out to 128. Both formulas give
        // 20 at 0.25, so the surface has no break there.
        const r = v < 0.25 ? v * 4 * 20 : 20 + ((v - 0.25) / 0.75) ** 0.8 * 108;
        // Ten folds, flat at the peak and 2.5 hundredths of the radius deep at the hem.
        const fold = 1 + Math.cos(a * 10) * 0.025 * v;
        return [Math.sin(a) * r * fold, 168 * (1 - v ** 0.9), Math.cos(a) * r * 0.58 * fold];
      },
      stuff: (u, v) => {
        // Distance around from the front seam, where `u` is 0 or 1; both sides of the seam count
        // alike, so the opening is centred.
        const front = Math.min(u, 1 - u);
        // The opening widens downwards, from about 0.022 of the circle on either side to 0.045 at
        // the ground. It must be tested before the border, whose wider limit takes in the same
        // points.
        if (v > 0.35 && front < 0.035 * v + 0.01) return dark;
        if (v > 0.35 && front < 0.035 * v + 0.022) return stripe;
        return v > 0.9 || (v > 0.3 && v < 0.36) ? stripe : cloth;
      },
    }),
    rounded(
      [0, 150, 0],
      [
        [0, 2, wood],
        [38, 2, wood],
      ],
      6,
    ),
    ...box([12, 182, 0], [12, 7, 0.6], stripe),
  ];
}

export function stall(seed: number): Mesh[] {
  // Growths repeat after three seeds; the seed must be a whole number, not negative.
  const stripes: Stuff[] = [
    [{ color: '#7a2418' }, { color: '#b5a583' }],
    [{ color: '#2c4a56' }, { color: '#b5a583' }],
    [{ color: '#5a5a24' }, { color: '#b5a583' }],
  ][seed % 3]!;
  // A separate stream for the goods, so stalls with the same stripes still show different fruit.
  const goods = dice(seed + 40);
  const fruit: Stuff[] = [
    { color: '#a8401e' },
    { color: '#c28a2a' },
    { color: '#5f7a2a' },
    { color: '#7a4a6a' },
  ];
  // Back posts end at 150 and front posts at 124, a few units under the sloping cloth. The 500 in
  // the counter's painter keeps `x` positive: a negative remainder is below 2 and would turn the
  // left half dark. The fruit stands in two rows of eleven at 50, sunk 2 into the counter's top.
  return [
    ...[-98, 98].flatMap((x) =>
      [-30, 30].map((z) =>
        rounded(
          [x, 0, z],
          [
            [0, 3.4, woodDark],
            [z < 0 ? 150 : 124, 3, woodDark],
          ],
          6,
        ),
      ),
    ),
    ...box(
      [0, 26, 12],
      [96, 26, 24],
      (x, _y, side) => (side === 'top' || (x + 500) % 24 < 2 ? woodDark : wood),
      3,
    ),
    ...Array.from({ length: 22 }, (_, i) =>
      rounded(
        [-84 + (i % 11) * 17, 50, i < 11 ? 4 : 22],
        [
          [0, 6.5, fruit[Math.floor(goods() * 4)]!],
          [5, 6.5, fruit[Math.floor(goods() * 4)]!],
          [8, 2, wood],
        ],
        7,
      ),
    ),
    surface({
      counts: [66, 18],
      // The cloth falls by 40 from back to front, and past 0.86 hangs down by up to 12.6 more, as
      // a valance. Eleven waves cross it, one to a stripe, so keep the 22 here at twice the 11 of
      // the painter.
      at: (u, v) => [
        (u - 0.5) * 226,
        158 - v * 40 - (v > 0.86 ? (v - 0.86) * 90 : 0) + Math.cos(u * 22 * Math.PI) * 1.2,
        -44 + v * 100,
      ],
      stuff: (u) => stripes[Math.floor(u * 11) % 2]!,
    }),
  ];
}

export function cart(): Mesh[] {
  // Rim, hub and spokes are melted together with a small blend of 0.6, so that the thin spokes
  // don't swell where they meet.
  const wheel = (x: number): Mesh[] =>
    melt(
      [
        bit(ring([x, 25, 26], 21, 3.4, turn(0, 90)), woodDark),
        bit(ball([x, 25, 27], 5), iron),
        ...[0, 1, 2, 3].map((i) => {
          // Each limb crosses the whole wheel, so four of them, 45 degrees apart, make eight
          // spokes. They reach 20 out, into the rim at 21.
          const a = (i * Math.PI) / 4;
          return bit(
            limb(
              [x - Math.cos(a) * 20, 25 - Math.sin(a) * 20, 26],
              [x + Math.cos(a) * 20, 25 + Math.sin(a) * 20, 26],
              1.8,
            ),
            wood,
          );
        }),
      ],
      0.6,
      1.8,
    );
  const sack: Stuff = { color: '#9a8458' };
  // The 50 in the plank painter keeps `y` positive, as the box spans -11 to 11; without it the
  // lower half would be dark. The sacks' undersides lie at 42 to 44, below the top edge at 53, so
  // they seem to rest inside.
  return [
    ...wheel(-22),
    ...box([0, 42, 0], [62, 11, 22], (_x, y) => ((y + 50) % 8 < 1.6 ? woodDark : wood), 2.6),
    ...box([84, 40, 12], [26, 2.6, 2.6], woodDark),
    ...melt(
      [
        bit(ball([-30, 58, 0], [20, 15, 16]), sack),
        bit(ball([4, 60, -2], [19, 18, 16]), sack),
        bit(ball([34, 57, 2], [17, 13, 15]), sack),
      ],
      1,
    ),
  ];
}

export const well = (): Mesh[] => [
  surface({
    counts: [60, 12],
    // The first 0.3 of `v` is the flat top of the wall, from radius 30 to 42; the rest runs down
    // the outside to the ground. Both parts give 42 at 0.3, so they join.
    at: (u, v) => {
      const a = u * Math.PI * 2;
      const r = v < 0.3 ? 30 + v * 40 : 42;
      return [Math.sin(a) * r, v < 0.3 ? 34 : 34 * (1 - (v - 0.3) / 0.7), Math.cos(a) * r];
    },
    // Twelve stones to a course and five courses along `v`. Each course is shifted by half a
    // stone, as in laid masonry, and the dark lines are the joints.
    stuff: (u, v) =>
      (u * 12 + Math.floor(v * 5) * 0.5) % 1 < 0.09 || (v * 5) % 1 < 0.14 ? { color: '#3a362f' } : stone,
  }),
  rounded(
    [0, 0, 0],
    [
      [20, 31, { color: '#0e1a20' }],
      [21, 0.5, { color: '#16303a', gloss: 0.9 }],
    ],
    16,
  ),
  ...[-40, 40].map((x) =>
    rounded(
      [x, 0, 0],
      [
        [0, 4, woodDark],
        [104, 3.6, woodDark],
      ],
      6,
    ),
  ),
  ...box([0, 88, 0], [38, 2.6, 2.6], wood),
  ...roof({ at: [0, 104, 0], width: 126, depth: 80, height: 34, ridge: 32, colors: plainHouse, lift: 8 }),
];

/** A warrior of stone on a base. */
export function statue(name: LookName): Mesh[] {
  const figure = dressed({
    sex: 1,
    cut: 'plate',
    shoulders: 'horned',
    cape: '#888888',
    colors: { main: '#888888', under: '#888888', trim: '#aaaaaa' },
  });
  const gear = ['saber', 'helmet'] as const;
  // Gear comes as sculpted parts, lofts or both, so the two kinds are gathered apart below and
  // built in their own ways.
  const pieces = gear.map((kind) => gearPieces({ kind, colors: { main: '#999999', trim: '#aaaaaa' } }));
  const meshes = [
    ...[...figure, ...pieces.flatMap((p) => p.parts ?? [])].map((part) => sculpt(part, BONE_NAMES)),
    ...pieces.flatMap((p) => p.lofts ?? []).map((l) => loft(l, BONE_NAMES)),
  ];
  // Just the hands, elbows and weapon are changed; the rest of the stance comes from `STAND`.
  const pose = poseOf({
    ...STAND,
    handR: [-8, -24, 24],
    handL: [-8, -26, 26],
    itemR: [0.1, -1, 0.1],
    edgeR: [0, 0, 1],
    elbowR: [1, -0.2, 0],
    elbowL: [1, -0.2, 0],
  });
  const grey = look(rocks[name]);
  const cast = meshes.map((mesh): Mesh => {
    // Moves the vertices from the rest pose to this one. It must come before the bones are
    // replaced below, since it works from the mesh's own binding.
    const { places, normals } = place({ mesh }, { drawn: [], rest: BONE_REST, pose }, still);
    const looks = new Float32Array(mesh.look.length);
    for (let i = 0; i < looks.length; i += LOOK) {
      // Shade runs from 0.75 for black to 1.23, so dark armour still shows as stone and bright
      // trim does not burn out.
      const shade = 0.75 + 0.8 * Math.min(0.6, (mesh.look[i]! + mesh.look[i + 1]! + mesh.look[i + 2]!) / 3);
      for (let c = 0; c < LOOK; c++) looks[i + c] = c < 3 ? grey[c]! * shade : c === 3 ? 0.15 : 0;
    }
    const count = places.length / 3;
    // Scales by 1.12 and stands the figure on the plinth, whose top is at 50. New arrays for bones
    // and weights cut the tie to the figure's skeleton, which the finished prop does not use.
    return {
      ...mesh,
      place: places.map((v, i) => v * 1.12 + (i % 3 === 1 ? 50 : 0)),
      normal: normals,
      look: looks,
      bones: new Uint8Array(count * 4),
      weights: new Float32Array(count * 4).map((_, i) => (i % 4 ? 0 : 1)),
    };
  });
  return [...terrace(132, 126, 16), ...box([0, 33, 0], [42, 17, 38], stone), ...cast];
}

export function altar(name: LookName): Mesh[] {
  const s = rocks[name];
  const glow: Stuff = name === 'scorched' ? { color: '#ff5a1e', glow: 1.4 } : { color: '#4ac8e8', glow: 1.3 };
  const trim: Stuff = { color: '#8a6c30', metal: 0.5, gloss: 0.5 };
  // The second slab starts at 15, 1 inside the first, and ends at 29, where the bowl begins. The
  // bowl's glowing rib lies 1 above its rim and is narrower, so it fills the opening like a lid.
  return [
    ...box([0, 8, 0], [140, 8, 70], s, 5),
    ...box([0, 22, -2], [112, 7, 54], s, 5),
    surface({
      counts: [90, 26],
      // The factor of a full turn closes the disc; 44 by 40 makes it slightly oval, and the -2
      // centres it on the upper slab.
      at: (u, v) => [Math.sin(u * 6.283) * v * 44, 29.4, Math.cos(u * 6.283) * v * 40 - 2],
      stuff: (u, v) =>
        Math.abs(v - 0.9) < 0.05 || Math.abs(v - 0.62) < 0.04 || (v > 0.62 && v < 0.9 && (u * 16) % 1 < 0.22)
          ? glow
          : s,
    }),
    rounded(
      [0, 29, -2],
      [
        [0, 9, trim],
        [10, 6, trim],
        [22, 20, trim],
        [36, 24, trim],
        [40, 26, trim],
        [41, 22, glow],
      ],
      14,
    ),
    ...[-118, 118].map((x) =>
      rounded(
        [x, 16, 40],
        [
          [0, 9, s],
          [40, 7, s],
          [42, 10, trim],
          [48, 8, glow],
          [64, 0.5, glow],
        ],
        8,
      ),
    ),
  ];
}

export function caveMouth(name: LookName): Mesh[] {
  const lumps: Bit[] = [];
  const roll = dice(77);
  for (let i = 0; i <= 12; i++) {
    // Goes from right to left over the arch. The seventh lump, at half a turn's half, stands
    // highest, at 142.
    const a = (i / 12) * Math.PI;
    lumps.push(
      bit(
        rough(
          ball(
            [Math.cos(a) * 152, Math.sin(a) * 138 + 4, (roll() - 0.5) * 16],
            [46 + roll() * 16, 42 + roll() * 14, 40],
          ),
          22,
          i,
          18,
        ),
        rocks[name],
        (x, y) => (y > 100 && clouds(x / 20 + 60, y / 20, 2, 3) > 0.5 ? { color: '#4b5a2a' } : undefined),
      ),
    );
  }
  const dark: Stuff = { color: '#050406' };
  return [
    ...melt(lumps, 9, 4),
    surface({
      counts: [24, 2],
      // At `v` 0 the whole row falls on one point on the ground, and the fan opens from there, so
      // two steps are enough for a flat shape.
      at: (u, v) => [Math.cos(u * Math.PI) * 150 * v, Math.sin(u * Math.PI) * 145 * v, -14],
      stuff: dark,
    }),
  ];
}

export function skull(name: LookName): Mesh[] {
  const hole: Stuff = { color: '#120c0a' };
  // The first ball is the head and the other three are the hollows; all three reach past its
  // front.
  const head = carved(
    ball([0, 62, 0], [78, 62, 66]),
    ball([-30, 58, 62], [20, 20, 30]),
    ball([30, 58, 62], [20, 20, 30]),
    ball([0, 34, 66], [9, 14, 20]),
  );
  // Spaced 10 apart and 8 wide, so narrow gaps stay between the teeth. Their lower ends reach 1
  // below the ground.
  const teeth = Array.from({ length: 8 }, (_, i) =>
    bit(block([-35 + i * 10, 9, 50 - Math.abs(i - 3.5) * 3], [4, 10, 5], 2), bone),
  );
  // The eye paint stops at a depth of 52 and starts at 22, so it stays in the hollows and off the
  // back of the head.
  return melt(
    [
      bit(rough(head, 5, 3, 16), bone, (x, y, z) =>
        z > 22 && Math.abs(Math.abs(x) - 30) < 17 && Math.abs(y - 58) < 17 && z < 52 ? hole : undefined,
      ),
      bit(block([0, 24, 34], [44, 16, 24], 10), bone),
      ...teeth,
      ...(name === 'scorched'
        ? [-1, 1].map((x) =>
            bit(
              chain(
                [
                  [x * 60, 92, 0],
                  [x * 104, 122, 0],
                  [x * 112, 164, 6],
                ],
                16,
                3,
              ),
              { color: '#3a302a' },
            ),
          )
        : []),
    ],
    3,
    2.6,
  );
}

export function crystal(name: LookName): Mesh[] {
  const [deep, bright] =
    name === 'scorched'
      ? ['#8c1f12', '#ff8a4a']
      : name === 'cave'
        ? ['#1c5a8c', '#8adcff']
        : ['#4a2a7a', '#c49aff'];
  const low: Stuff = { color: deep, gloss: 0.9, glow: 0.5 };
  const high: Stuff = { color: bright, gloss: 0.9, glow: 0.75 };
  // Fixed, like the boulder's 5, so this prop has one growth and ignores the seed.
  const roll = dice(12);
  return [
    ...boulder(name, 5).map((m) => ({
      ...m,
      place: m.place.map((v, i) => (i % 3 === 1 ? v * 0.6 : v * 1.6)),
    })),
    ...Array.from({ length: 9 }, (_, i) => {
      // The loop's number also sets the colour: odd crystals keep the deep tone up to their
      // shoulder and brighten just at the tip.
      const a = i * 2.4;
      const r = i ? 16 + roll() * 26 : 0;
      const tall = i ? 60 + roll() * 80 : 210;
      const w = i ? 8 + roll() * 6 : 19;
      const [x, z] = [Math.cos(a) * r, Math.sin(a) * r * 0.6];
      const lean = [x * 0.7, z * 0.7] as const;
      // `t` is the share of the height: 0.7 is the widest place, and from there the crystal closes
      // to its point. Depth is squeezed to 0.6, so the cluster is wider than it is deep.
      const at = (t: number): Vec => [x + lean[0] * t, tall * t, z + lean[1] * t];
      return loft(
        {
          bone: 'all',
          sides: 5,
          ribs: [
            { at: at(0), width: w * 0.8, depth: w * 0.8, stuff: low },
            { at: at(0.7), width: w, depth: w, stuff: i % 2 ? low : high },
            { at: at(1), width: 0.5, depth: 0.5, stuff: high },
          ],
        },
        ALL,
      );
    }),
  ];
}
