/** What people leave standing about: lights, fences, tents, stalls, carts, wells. */
import { dice } from '../../paint/noise';
import type { Mesh, Stuff } from '../../solid/Mesh';
import { loft } from '../../solid/loft';
import { ball, limb, ring } from '../../solid/shapes';
import { box, surface } from '../../solid/surface';
import { turn } from '../../solid/vec';
import type { LookName } from '../textures';
import { ALL, bit, melt, wood, woodDark, stone, iron, flame, rounded } from './build';
import { lampion } from './walls';
import { plainHouse, roof } from './roofs';

/**
 * The arm runs from x -8 to 32, as box takes a middle and half sizes, so its underside lies at
 * 139.4. The lampion's top is 1.5 times its radius above its middle, 118 + 18 = 136, which leaves
 * it hanging just below the arm. Change the radius and the hanging height together.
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
 * The rails reach 36 to either side, 2 past the middles of the outer posts. They sit at z 3 with a
 * half depth of 1.6, so they are partly sunk into the front of the posts and leave no gap.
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

/** Its flames sway; the sixth picture leads back to the first. */
export const brazier = (_look: LookName, seed: number): Mesh[] => [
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
    // The first flame stands in the middle with radius 0; the other four stand round it, 1.3
    // radians apart.
    const a = i * 1.3;
    const r = i ? 9 : 0;
    // Taking away the sine at rest makes the sway 0 for every flame at seed 1. Each further seed
    // adds a sixth of a turn, so seed 7 would equal seed 1. The term i * 2.1 keeps the flames out
    // of step with each other.
    const sway = Math.sin(i * 2.1 + ((seed - 1) * Math.PI) / 3) - Math.sin(i * 2.1);
    // The lowest rib ignores the sway, so a flame stays rooted while its tip moves furthest. For
    // the middle flame at seed 2 the sway is about 0.87, which carries the tip 2.6 sideways and
    // 6.9 up.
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
          {
            at: [Math.cos(a) * r * 0.8 + 2 + sway * 1.5, 66 + i + sway * 3, Math.sin(a) * r],
            width: 5,
            depth: 5,
            stuff: flame,
          },
          {
            at: [Math.cos(a) * r * 0.4 + sway * 3, 82 - i * 3 + (i ? 0 : 12) + sway * 8, Math.sin(a) * r],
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

/**
 * The cloth peaks at 168, while the pole starts at 150 and ends at 188, so 20 of it shows above
 * the cloth and carries the pennant.
 */
export function tent(): Mesh[] {
  const cloth: Stuff = { color: '#7d6a4a' };
  const stripe: Stuff = { color: '#6a2a1c' };
  const dark: Stuff = { color: '#17110d' };
  return [
    surface({
      counts: [90, 40],
      // Here u goes once round, starting at the front, and v goes from the peak to the hem. The
      // radius grows to 20 in the first quarter, then flares to 128 at the ground; both formulas
      // give 20 at v 0.25, so the cloth has no step. Ten whole folds fit the turn, which lets u 0
      // and u 1 meet.
      at: (u, v) => {
        const a = u * Math.PI * 2;
        const r = v < 0.25 ? v * 4 * 20 : 20 + ((v - 0.25) / 0.75) ** 0.8 * 108;
        const fold = 1 + Math.cos(a * 10) * 0.025 * v;
        return [Math.sin(a) * r * fold, 168 * (1 - v ** 0.9), Math.cos(a) * r * 0.58 * fold];
      },
      stuff: (u, v) => {
        // Distance from the front line, counted the same way on both sides of the seam at u 0.
        const front = Math.min(u, 1 - u);
        // The opening widens downwards, from about 0.022 of a turn on each side at v 0.35 to 0.045
        // at the hem. It has to be tested before the edging, whose wider range includes it.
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

/**
 * The cloth slopes from 158 at the back to the front, which is why the back posts are 150 high and
 * the front ones 124: at z -30 and 30 the cloth is near 152 and 128. Changing the slope means
 * changing the posts too.
 */
export function stall(seed: number): Mesh[] {
  const stripes: Stuff[] = [
    [{ color: '#7a2418' }, { color: '#b5a583' }],
    [{ color: '#2c4a56' }, { color: '#b5a583' }],
    [{ color: '#5a5a24' }, { color: '#b5a583' }],
  ][seed % 3]!;
  // All the fruit draws from this one stream, two rolls apiece, so an extra roll anywhere shifts
  // the colors of whatever follows.
  const goods = dice(seed + 40);
  // The number of entries is tied to the factor 4 used when a fruit is picked.
  const fruit: Stuff[] = [
    { color: '#a8401e' },
    { color: '#c28a2a' },
    { color: '#5f7a2a' },
    { color: '#7a4a6a' },
  ];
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
      // Past v 0.86 the cloth drops more steeply and forms a hanging edge, 12.6 lower at the end.
      // The cosine makes 11 waves across the width, one for each stripe.
      at: (u, v) => [
        (u - 0.5) * 226,
        158 - v * 40 - (v > 0.86 ? (v - 0.86) * 90 : 0) + Math.cos(u * 22 * Math.PI) * 1.2,
        -44 + v * 100,
      ],
      // With 11 stripes the first and the last get the same color.
      stuff: (u) => stripes[Math.floor(u * 11) % 2]!,
    }),
  ];
}

/**
 * A single wheel is built, at z 26, just outside the bed, whose side is at z 22. The sacks reach
 * below the top of the bed at 53, so they seem to lie in it.
 */
export function cart(): Mesh[] {
  const wheel = (x: number): Mesh[] =>
    melt(
      [
        bit(ring([x, 25, 26], 21, 3.4, turn(0, 90)), woodDark),
        bit(ball([x, 25, 27], 5), iron),
        ...[0, 1, 2, 3].map((i) => {
          // Each bar passes through the hub from rim to rim, so four bars 45 degrees apart make
          // eight spokes.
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
    // The first 0.3 of v is the flat rim, from radius 30 out to 42 at height 34; the rest is the
    // outer wall down to the ground. Both parts meet at radius 42. The water below is a disc of
    // radius 31, slightly wider than the hole, so its border stays hidden.
    at: (u, v) => {
      const a = u * Math.PI * 2;
      const r = v < 0.3 ? 30 + v * 40 : 42;
      return [Math.sin(a) * r, v < 0.3 ? 34 : 34 * (1 - (v - 0.3) / 0.7), Math.cos(a) * r];
    },
    // Twelve stones go round in each course, and every other course is shifted by half a stone.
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
