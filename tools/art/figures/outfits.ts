/** What people wear: each cut builds the parts of one outfit from its colours. */
import type { Stuff } from '../solid/Mesh';
import type { Bit, Hold, Part } from '../solid/sculpt';
import { ball, block, carved, cloth, limb, ring, type Hem } from '../solid/shapes';
import { turn, type Vec } from '../solid/vec';
import { bit, bodyPart, both, type Face, headPart, type Sex, SKIN } from './body';
import { PEOPLE_BONES as B } from './people';

export interface Dress extends Face {
  cut: keyof typeof cuts;
  /** Main cloth, second cloth, plates, trim, leather. */
  colors: { main: string; under: string; plate?: string; trim: string; leather?: string; glow?: string };
  cape?: string;
  shoulders?: 'none' | 'plain' | 'horned' | 'winged';
  long?: boolean;
}

const smooth = (a: number, b: number, v: number): number => {
  const t = Math.min(1, Math.max(0, (v - a) / (b - a)));
  return t * t * (3 - 2 * t);
};

/** A skirt follows the hip above and the four hanging corners below. */
export const skirtHold = (x: number, y: number, z: number): Hold => {
  const low = smooth(102, 78, y);
  const left = smooth(-7, 7, x);
  const front = smooth(-7, 7, z);
  return [
    ['hip', 1 - low],
    ['skirtFL', low * left * front],
    ['skirtFR', low * (1 - left) * front],
    ['skirtBL', low * left * (1 - front)],
    ['skirtBR', low * (1 - left) * (1 - front)],
  ];
};

const capeHold = (_x: number, y: number): Hold => {
  const low = smooth(118, 66, y);
  const top = smooth(126, 140, y);
  return [
    ['chest', top],
    ['cape', (1 - top) * (1 - low)],
    ['capeEnd', (1 - top) * low],
  ];
};

function cape(color: string, trim: string, end = 34): Part {
  const stuff: Stuff = { color, gloss: 0.18 };
  const wall = cloth(
    [
      [141, 13, 10.5, -1],
      [132, 18, 13, -1],
      [96, 22, 15.5, -2],
      [end, 30, 21, -4],
    ],
    2.4,
    9,
    1.5,
  );
  const shape = carved(wall, block([0, 90, 44], [60, 80, 46], 0.5));
  return {
    cell: 1.7,
    blend: 0.5,
    bits: [
      bit(capeHold, shape, stuff, (_x, y) =>
        y < end + 4 ? { color: trim, metal: 0.5, gloss: 0.5 } : undefined,
      ),
    ],
  };
}

function skirt(hems: Hem[], stuff: Stuff, paint?: Bit['paint'], folds = 1.4): Bit {
  return bit(skirtHold, cloth(hems, folds, 12), stuff, paint);
}

/** Rows of small plates: dark gaps between rows, a bright edge below each. */
const lamellar =
  (plate: Stuff, trim: Stuff, row = 5): NonNullable<Bit['paint']> =>
  (_x, y) => {
    const f = (((y % row) + row) % row) / row;
    if (f < 0.2) return GAP;
    return f > 0.86 ? trim : plate;
  };

const GAP: Stuff = { color: '#1c1614' };

function plate(d: Dress): Part[] {
  const { main, under, plate: steel = '#565c68', trim: gold, leather = '#2c1c14' } = d.colors;
  const w = d.sex === 2 ? 0.86 : 1;
  const iron: Stuff = { color: steel, gloss: 0.6, metal: 0.75 };
  const edge: Stuff = { color: gold, gloss: 0.7, metal: 0.85 };
  const red: Stuff = { color: main };
  const rows = lamellar(iron, { color: '#9aa0a8', gloss: 0.8, metal: 0.8 });
  const parts: Part[] = [
    bodyPart(d.sex, d.skin ?? SKIN, [red, { color: under }, { color: leather, gloss: 0.35 }]),
    {
      cell: 1.5,
      blend: 1.2,
      bits: [
        bit('chest', ball([0, 126, 0.6], [17.6 * w, 13.5, 12 * w]), iron, (x, y, z) => {
          if (z > 3 && Math.hypot(x, y - 127) < 4.2) return edge;
          if (y > 135 || (z > 3 && Math.abs(Math.abs(x) - (139 - y) * 0.55) < 1.3)) return edge;
          return undefined;
        }),
        ...(d.sex === 2
          ? both((x) => [bit('chest', ball([x * 5.9, 125.5, 8.2], [5.9, 5.6, 4.9]), iron)])
          : []),
        bit('waist', ball([0, 108, 0], [14 * w, 9, 10 * w]), iron, rows),
        bit('hip', ring([0, 101, 0], 14.4 * w, 2.3, undefined, 0.76), { color: leather, gloss: 0.4 }),
        bit('hip', ball([0, 101, 11], [4.4, 4, 2.4]), edge),
      ],
    },
    {
      cell: 1.6,
      blend: 0.6,
      bits: [
        skirt(
          [
            [102, 14.5, 11],
            [86, 19, 16],
            [62, 23.5, 20],
          ],
          iron,
          (x, y, z) => {
            const gap = Math.abs(Math.atan2(z, x) * 4) % Math.PI;
            if (gap < 0.3 || gap > Math.PI - 0.3) return { color: main };
            return rows(x, y, z);
          },
          0.6,
        ),
        skirt(
          [
            [96, 14, 11],
            [74, 18, 16],
            [50, 20, 18],
          ],
          { color: main },
          (_x, y) => (y < 54 ? edge : undefined),
        ),
      ],
    },
    {
      cell: 1.4,
      blend: 0.8,
      bits: both((x, S) => {
        const [arm, fore, hand] = [B[`arm${S}`], B[`fore${S}`], B[`hand${S}`]] as [Vec, Vec, Vec];
        const at: Vec = [arm[0] + x * 4.5 * w, arm[1] - 0.5, 0];
        const lean = turn(0, 0, x * -42);
        const cap = carved(
          ball(at, [9.6, 8.2, 9.8], lean),
          ball([at[0] - x * 4, at[1] - 8, 0], [9, 8, 9], lean),
        );
        const low = carved(
          ball([at[0] + x * 5.5, at[1] - 6, 0], [8.8, 7.2, 8.8], lean),
          ball([at[0] + x * 1, at[1] - 13.5, 0], [8.6, 7.6, 8.6], lean),
        );
        const shell: Bit['paint'] = (px, py, pz) => {
          const across = Math.hypot(px - at[0] + x * 3, py - at[1] + 4, pz);
          return across > 11.4 && across < 13 ? edge : undefined;
        };
        const knee = B[`shin${S}`];
        const foot = B[`foot${S}`];
        return [
          ...(d.shoulders === 'none'
            ? []
            : [bit(`arm${S}`, cap, iron, shell), bit(`arm${S}`, low, iron, () => undefined)]),
          ...(d.shoulders === 'horned'
            ? [
                bit(`arm${S}`, limb([at[0], at[1] + 6, 0], [at[0] + x * 9, at[1] + 17, -2], 3, 0.7), edge),
                bit(
                  `arm${S}`,
                  limb([at[0] + x * 5, at[1] + 3, 0], [at[0] + x * 16, at[1] + 9, -2], 2.6, 0.7),
                  edge,
                ),
              ]
            : []),
          bit(
            `fore${S}`,
            limb(fore, [(fore[0] + hand[0] * 2) / 3, (fore[1] + hand[1] * 2) / 3, 0], 6, 5.2),
            iron,
            rows,
          ),
          bit(`shin${S}`, ball([knee[0], knee[1], 4], [5.2, 6.6, 5]), edge),
          bit(`shin${S}`, limb([knee[0], knee[1] - 6, 1.8], [foot[0], foot[1] + 8, 1.5], 6.4, 5), iron),
        ];
      }),
    },
  ];
  return parts;
}

/** Wide sleeves widen towards the hands and hang. */
const sleeves = (stuff: Stuff, trim: Stuff, wide: number, sex: Sex): Bit[] =>
  both((x, S) => {
    const [arm, fore, hand] = [B[`arm${S}`], B[`fore${S}`], B[`hand${S}`]] as [Vec, Vec, Vec];
    const k = sex === 2 ? 0.88 : 1;
    const end: Vec = [hand[0] - x * 1.5, hand[1] + 1.5, -1];
    const low: Vec = [end[0] - x * 2, end[1] - wide * 0.4, -wide * 0.55];
    return [
      bit(`arm${S}`, limb([arm[0] - x * 1.5, arm[1], 0], fore, 7.4 * k, 6.2 * k), stuff),
      bit(`fore${S}`, limb(fore, end, 6.4 * k, wide * 0.62), stuff, (px, py) => {
        const t = Math.hypot(px - fore[0], py - fore[1]);
        return t > 20.5 ? trim : undefined;
      }),
      bit(
        `fore${S}`,
        limb([(fore[0] + end[0]) / 2, (fore[1] + end[1]) / 2, -3], low, 4.5 * k, wide * 0.6),
        stuff,
        (px, py) => (Math.hypot(px - fore[0], py - fore[1]) > 21.5 ? trim : undefined),
      ),
    ];
  });

/** The collar crosses over the chest, left over right, as robes are worn. */
const collar =
  (trim: Stuff, inner: Stuff): NonNullable<Bit['paint']> =>
  (x, y, z) => {
    if (z < 1) return y > 136.5 ? trim : undefined;
    const over = x - (y - 116) * 0.42 + 1;
    const below = -x - (y - 116) * 0.42 + 1;
    if (Math.abs(over) < 1.9) return trim;
    if (over < 0 && Math.abs(below) < 1.9) return trim;
    if (over < 0 && below < 0) return inner;
    return undefined;
  };

function robe(d: Dress): Part[] {
  const { main, under, trim: rim, plate: second = under, leather = '#241a18' } = d.colors;
  const w = d.sex === 2 ? 0.86 : 1;
  const stuff: Stuff = { color: main, gloss: 0.22 };
  const trim: Stuff = { color: rim, gloss: 0.5, metal: 0.45 };
  const inner: Stuff = { color: under };
  const sash: Stuff = { color: second, gloss: 0.3 };
  const end = d.long === false ? 34 : 7;
  return [
    bodyPart(d.sex, d.skin ?? SKIN, [inner, inner, { color: leather, gloss: 0.3 }], d.long !== false),
    {
      cell: 1.5,
      blend: 2.4,
      bits: [
        bit('chest', ball([0, 126, 0.5], [18 * w, 14.6, 12 * w]), stuff, collar(trim, inner)),
        ...(d.sex === 2
          ? both((x) => [
              bit('chest', ball([x * 5.8, 125.5, 7.6], [5.8, 5.6, 4.9]), stuff, collar(trim, inner)),
            ])
          : []),
        bit('waist', ball([0, 108, 0], [13.8 * w, 11, 10 * w]), stuff, collar(trim, inner)),
        ...sleeves(stuff, trim, d.sex === 2 ? 11 : 12.5, d.sex),
      ],
    },
    {
      cell: 1.4,
      blend: 1,
      bits: [
        bit('waist', limb([0, 99.5, 0], [0, 106.5, 0], 13.9 * w, 13.3 * w, 0.76), sash, (_x, y) =>
          y > 106 || y < 98.6 ? trim : undefined,
        ),
        bit('hip', ball([0, 102, 11], [3.2, 3.6, 2]), trim),
        bit('skirtFL', limb([2.4, 100, 12.5], [4, 66, 19], 1.8, 2.6), sash, (_x, y) =>
          y < 69 ? trim : undefined,
        ),
      ],
    },
    {
      cell: 1.7,
      blend: 0.6,
      bits: [
        skirt(
          [
            [104, 14 * w, 10.8 * w],
            [88, 17.5, 14],
            [50, 22.5, 19.5],
            [end, 27, 24.5],
          ],
          stuff,
          (x, y, z) => {
            if (y < end + 5) return trim;
            if (z > 0 && Math.abs(x) < 8.2) return Math.abs(x) > 6.4 ? trim : sash;
            return undefined;
          },
          1.9,
        ),
      ],
    },
    ...(d.shoulders && d.shoulders !== 'none'
      ? [
          {
            cell: 1.4,
            blend: 1.2,
            bits: both((x, S) => {
              const arm = B[`arm${S}`];
              const at: Vec = [arm[0] + x * 2.5 * w, arm[1] + 1.5, 0];
              return [
                bit(`arm${S}`, ball(at, [10, 5.4, 10], turn(0, 0, x * -24)), sash, (px, _y, pz) =>
                  Math.hypot(px - at[0], pz) > 7.6 ? trim : undefined,
                ),
                ...(d.shoulders === 'winged'
                  ? [0, 1, 2].map((i) =>
                      bit(
                        `arm${S}`,
                        limb(
                          [at[0] + x * 5, at[1] + 2, -i * 3],
                          [at[0] + x * (15 - i * 2), at[1] + 8 + i * 5, -i * 4 - 2],
                          2.2,
                          0.8,
                        ),
                        trim,
                      ),
                    )
                  : []),
              ];
            }),
          } satisfies Part,
        ]
      : []),
  ];
}

/** Short jacket, trousers and cloth shoes: beginners, villagers. */
function plain(d: Dress): Part[] {
  const { main, under, trim: rim, leather = '#3a281b' } = d.colors;
  const w = d.sex === 2 ? 0.86 : 1;
  const stuff: Stuff = { color: main };
  const trim: Stuff = { color: rim };
  const inner: Stuff = { color: under };
  const end = d.long ? 20 : 70;
  return [
    bodyPart(d.sex, d.skin ?? SKIN, [stuff, inner, { color: leather }], d.long),
    {
      cell: 1.5,
      blend: 2.4,
      bits: [
        bit('chest', ball([0, 126, 0.5], [17.4 * w, 14.4, 11.4 * w]), stuff, collar(trim, inner)),
        ...(d.sex === 2 ? both((x) => [bit('chest', ball([x * 5.8, 125, 7], [5.6, 5.4, 4.7]), stuff)]) : []),
        bit('waist', ball([0, 108, 0], [13.4 * w, 11, 9.6 * w]), stuff, collar(trim, inner)),
        ...both((x, S) => {
          const [arm, fore, hand] = [B[`arm${S}`], B[`fore${S}`], B[`hand${S}`]] as [Vec, Vec, Vec];
          return [
            bit(`arm${S}`, limb([arm[0] - x * 1.5, arm[1], 0], fore, 7.1, 6), stuff),
            bit(`fore${S}`, limb(fore, [(fore[0] + hand[0]) / 2, (fore[1] + hand[1]) / 2, 0], 6, 5.8), stuff),
            bit(`fore${S}`, limb([(fore[0] + hand[0]) / 2, (fore[1] + hand[1]) / 2, 0], hand, 4.4, 4), {
              color: leather,
            }),
          ];
        }),
      ],
    },
    {
      cell: 1.6,
      blend: 0.6,
      bits: [
        bit('waist', limb([0, 100, 0], [0, 104, 0], 13.9 * w, 13.5 * w, 0.76), {
          color: leather,
          gloss: 0.3,
        }),
        skirt(
          [
            [103, 13.6 * w, 10.4 * w],
            [88, 17, 13.6],
            [end, d.long ? 24 : 19.5, d.long ? 21 : 16.5],
          ],
          stuff,
          (x, y, z) => (y < end + 3 || (z > 0 && Math.abs(x - 3) < 1.4) ? trim : undefined),
          1.2,
        ),
      ],
    },
  ];
}

export const cuts = { plate, robe, plain };

/** All parts of a dressed person but what is in the hands and on the head. */
export function dressed(d: Dress): Part[] {
  return [headPart(d), ...cuts[d.cut](d), ...(d.cape ? [cape(d.cape, d.colors.trim)] : [])];
}
