/** What people carry and wear on the head or back: weapons, shields, hair, hats, wings. */
import type { Stuff } from '../solid/Mesh';
import type { Loft, Rib } from '../solid/loft';
import type { Bit, Part } from '../solid/sculpt';
import { ball, block, carved, chain, cloth, limb, ring } from '../solid/shapes';
import { turn, type Vec } from '../solid/vec';
import { bit, both } from './body';
import { PEOPLE_BONES as B, type PeopleBone } from './people';

export interface GearPieces {
  parts?: Part[];
  lofts?: Loft[];
}

export interface GearColors {
  main: string;
  trim: string;
  glow?: string;
  /** Of wood or bone instead of steel. */
  dull?: boolean;
}

const wood: Stuff = { color: '#4a2f1d', gloss: 0.3 };
const steel = (color: string): Stuff => ({ color, gloss: 0.9, metal: 0.9 });
const gold = (color: string): Stuff => ({ color, gloss: 0.7, metal: 0.8 });
const light = (color: string, glow = 1.2): Stuff => ({ color, gloss: 0.8, glow });

/** Held things stand upright in the hand: y along them, z where the edge looks. */
const held = (bone: PeopleBone, parts: Loft[], shapes: Bit[] = []): GearPieces => ({
  lofts: parts.map((l) => ({ ...l, from: B[bone] })),
  ...(shapes.length && { parts: [{ cell: 1.3, blend: 0.6, bits: shapes }] }),
});

const rib = (y: number, width: number, depth: number, stuff: Stuff, z = 0): Rib => ({
  at: [0, y, z],
  width,
  depth,
  stuff,
});
const grip = (bone: PeopleBone, low: number, high: number, r = 1.7, stuff = wood): Loft => ({
  bone,
  ribs: [rib(low, r * 1.5, r * 1.5, stuff), rib(low + 1.5, r, r, stuff), rib(high, r, r, stuff)],
});
const edged = (bone: PeopleBone, ribs: Rib[]): Loft => ({ bone, ribs, sides: 4, across: [0, 0, 1] });
const onHand = (bone: PeopleBone, v: Vec): Vec => [B[bone][0] + v[0], B[bone][1] + v[1], B[bone][2] + v[2]];

function saber({ main, trim, glow }: GearColors): GearPieces {
  const blade = glow ? { ...steel(main), glow: 0.25 } : steel(main);
  const edge = glow ? light(glow, 0.8) : steel('#dfe6ee');
  return held(
    'itemR',
    [
      grip('itemR', -15, 8),
      edged('itemR', [
        rib(8, 4.6, 1.5, gold(trim)),
        rib(12, 5.2, 1.5, blade, 0.6),
        rib(34, 6.4, 1.4, blade, 0.4),
        rib(60, 8.2, 1.3, blade, 0.8),
        rib(78, 8.8, 1.2, edge, 1.6),
        rib(92, 5, 0.9, edge, 5),
        rib(101, 0.4, 0.3, edge, 10),
      ]),
      edged('itemR', [rib(14, 1.4, 2.2, gold(trim), -4.4), rib(72, 1.4, 1.9, gold(trim), -6.2)]),
    ],
    [bit('itemR', ball(onHand('itemR', [0, 9, 0]), [3.4, 2.2, 7.4]), gold(trim))],
  );
}

function sword({ main, trim, glow, dull }: GearColors): GearPieces {
  const blade = dull ? { color: main } : glow ? { ...steel(main), glow: 0.4 } : steel(main);
  const tip = dull ? blade : glow ? light(glow, 0.9) : steel('#e9eef2');
  return held(
    'itemR',
    [
      grip('itemR', -13, 7, 1.5),
      edged('itemR', [
        rib(7, 3.8, 1.4, blade),
        rib(70, 3.4, 1.2, tip),
        rib(84, 2.4, 0.9, tip),
        rib(92, 0.2, 0.2, tip),
      ]),
      {
        bone: 'itemR',
        ribs: [
          rib(-14, 0.8, 0.8, { color: trim }),
          rib(-24, 1.6, 1.6, { color: trim }, -3),
          rib(-36, 0.5, 0.5, { color: trim }, -8),
        ],
      },
    ],
    [bit('itemR', block(onHand('itemR', [0, 7.5, 0]), [2, 1.7, 7], 1.2), gold(trim))],
  );
}

function staff({ main, trim, glow = '#ff7a30' }: GearColors): GearPieces {
  const shaft: Stuff = { color: main, gloss: 0.4 };
  const at = onHand('itemR', [0, 62, 0]);
  return held(
    'itemR',
    [
      {
        bone: 'itemR',
        ribs: [
          rib(-64, 1.3, 1.3, gold(trim)),
          rib(-56, 1.7, 1.7, gold(trim)),
          rib(-55, 1.6, 1.6, shaft),
          rib(46, 1.9, 1.9, shaft),
        ],
      },
    ],
    [
      bit('itemR', ball(at, 5.4), light(glow, 1.6)),
      bit('itemR', ring(at, 10.5, 1.7, turn(0, 0, 90)), gold(trim)),
      bit('itemR', limb(onHand('itemR', [0, 44, 0]), onHand('itemR', [0, 53, 0]), 2.2, 3.4), gold(trim)),
      ...[-1, 1].map((z) =>
        bit(
          'itemR',
          chain(
            [
              [at[0], at[1] + 7, at[2] + z * 8],
              [at[0], at[1] + 15, at[2] + z * 11],
              [at[0], at[1] + 23, at[2] + z * 7],
            ],
            1.9,
            0.6,
          ),
          gold(trim),
        ),
      ),
    ],
  );
}

function shield({ main, trim }: GearColors): GearPieces {
  const [x, y, z] = B.itemL;
  const at: Vec = [x + 5, y - 2, z + 3];
  return {
    parts: [
      {
        cell: 1.5,
        blend: 0.8,
        bits: [
          bit(
            'foreL',
            carved(
              ball(at, [5, 20, 16], turn(0, 0, -40)),
              ball([at[0] - 5, at[1], at[2]], [6, 20, 16], turn(0, 0, -40)),
            ),
            steel(main),
            (_px, py, pz) => (Math.hypot((py - at[1]) / 1.2, pz - at[2]) > 11.5 ? gold(trim) : undefined),
          ),
          bit('foreL', ball([at[0] + 3.6, at[1] + 1, at[2]], [3.4, 5, 5]), gold(trim)),
        ],
      },
    ],
  };
}

/** Tied up for men, in a bun with pins and long down the back for women. */
function hair({ main, trim }: GearColors, sex: number): GearPieces {
  const lock: Stuff = { color: main, gloss: 0.5 };
  const pin = gold(trim);
  const fall = (_x: number, y: number): [PeopleBone, number][] => {
    const low = Math.min(1, Math.max(0, (150 - y) / 22));
    const far = Math.min(1, Math.max(0, (126 - y) / 24));
    return [
      ['head', 1 - low],
      ['hair', low * (1 - far)],
      ['hairEnd', low * far],
    ];
  };
  const bits =
    sex === 2
      ? [
          bit('head', ball([0, 173, -4.5], [5.6, 5.4, 5.4]), lock),
          ...both((x) => [
            bit('head', ball([x * 5.6, 172, -4.5], [3.6, 4.6, 4]), lock),
            bit('head', limb([x * 4, 170, -3], [x * 15, 174, -5], 1, 0.8), pin),
            bit('head', ball([x * 15, 174, -5], 1.7), pin),
            bit('head', limb([x * 9, 160, 3], [x * 10, 143, 5], 1.9, 1), lock),
          ]),
          bit(
            fall,
            chain(
              [
                [0, 162, -8],
                [0, 146, -12],
                [0, 124, -13],
                [0, 104, -13],
              ],
              7.2,
              3,
              0.6,
            ),
            lock,
          ),
          bit('head', ball([0, 168, 7.4], [3, 2.4, 1.6]), pin),
        ]
      : [
          bit('head', ball([0, 174.5, -3], [3.8, 4.6, 3.8]), lock),
          bit('head', ring([0, 171, -3], 3.2, 1.4), pin),
          bit('head', limb([-8, 173, -3], [8, 173, -3], 0.8), pin),
          bit(
            fall,
            chain(
              [
                [0, 160, -9],
                [0, 145, -11.5],
                [0, 130, -12],
              ],
              5.6,
              2.4,
              0.6,
            ),
            lock,
          ),
        ];
  return { parts: [{ cell: 1.2, blend: 1.2, bits }] };
}

function helmet({ main, trim, glow }: GearColors): GearPieces {
  const iron = steel(main);
  const edge = gold(trim);
  const shell = carved(ball([0, 163, -0.6], [11.2, 12, 12.2]), block([0, 154, 13], [6.6, 8.6, 9], 1));
  return {
    parts: [
      {
        cell: 1.25,
        blend: 0.9,
        bits: [
          bit('head', shell, iron, (x, y, z) =>
            Math.abs(x) < 1.3 || (z > 3 && y > 161 && y < 164.5) ? edge : undefined,
          ),
          ...both((x) => [
            bit('head', limb([x * 9, 166, 2], [x * 16, 175, -6], 2.4, 0.7), edge),
            bit('head', limb([x * 10, 158, -4], [x * 11.5, 149, -3], 2.6, 2), iron),
          ]),
          bit('head', limb([0, 173, 3], [0, 180, -1], 2, 1), edge),
          bit(
            'hair',
            chain(
              [
                [0, 180, -1],
                [0, 182, -9],
                [0, 172, -17],
                [0, 158, -19],
              ],
              2.8,
              1.2,
            ),
            { color: glow ?? '#8c1c12' },
          ),
        ],
      },
    ],
  };
}

/** The wide straw hat of wanderers. */
function straw({ main, trim }: GearColors): GearPieces {
  return {
    parts: [
      {
        cell: 1.3,
        blend: 0.5,
        bits: [
          bit(
            'head',
            cloth(
              [
                [178, 1.5, 1.5],
                [171, 11, 11],
                [164, 24, 24],
                [163, 24.5, 24.5],
              ],
              0.5,
              24,
            ),
            { color: main },
            (x, y, z) => (Math.floor(Math.hypot(x, z) / 3.4) % 2 ? { color: trim } : undefined),
          ),
        ],
      },
    ],
  };
}

/** Rows of feathers that fan out from the shoulder blades. */
function wings({ main, trim, glow }: GearColors): GearPieces {
  const feather: Stuff = glow ? { color: main, glow: 0.5, gloss: 0.4 } : { color: main, gloss: 0.3 };
  const tip: Stuff = glow ? light(glow, 1) : { color: trim, gloss: 0.4 };
  const lofts: Loft[] = [];
  for (const x of [1, -1])
    for (let row = 0; row < 2; row++)
      for (let i = 0; i < 7; i++) {
        const a = (-18 + i * 21) * (Math.PI / 180);
        const long = (row ? 34 : 62) * (1 - Math.abs(i - 2) * 0.08);
        const way: Vec = [x * Math.cos(a) * 0.95, Math.sin(a) * -1 + 0.55, -0.32];
        const root: Vec = [x * (6 + i * 1.2), 136 - i * 2, -11 - row * 1.2];
        const at = (t: number): Vec => [
          root[0] + way[0] * long * t,
          root[1] + way[1] * long * t + Math.sin(t * 3) * 4,
          root[2] + way[2] * long * t,
        ];
        lofts.push({
          bone: 'chest',
          sides: 4,
          across: [0.2, 1, 0],
          ribs: [
            { at: at(0), width: 1.6, depth: 0.8, stuff: feather },
            { at: at(0.35), width: 5.4, depth: 0.8, stuff: feather },
            { at: at(0.8), width: 4.6, depth: 0.6, stuff: row ? feather : tip },
            { at: at(1), width: 0.3, depth: 0.2, stuff: tip },
          ],
        });
      }
  return { lofts };
}

export const gearKinds = { saber, sword, staff, shield, hair, helmet, straw, wings };

export interface Gear {
  kind: keyof typeof gearKinds;
  sex?: number;
  colors: GearColors;
}

export const gearPieces = ({ kind, colors, sex = 1 }: Gear): GearPieces => gearKinds[kind](colors, sex);
