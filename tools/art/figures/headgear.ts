/** Hair, helmets and hats. */
import { bit } from '../solid/sculpt';
import type { Stuff } from '../solid/Mesh';
import { ball, block, carved, chain, cloth, limb, ring } from '../solid/shapes';
import { both } from './body';
import { type GearPieces, type GearColors, steel, gold } from './metals';
import type { PeopleBone } from './people';

/** Tied up for men, in a bun with pins and long down the back for women. */
export function hair({ main, trim }: GearColors, sex: number): GearPieces {
  const lock: Stuff = { color: main, gloss: 0.5 };
  const pin = gold(trim);
  // Weights that spread the long strand over three bones by height alone; they add up to 1 at
  // every height. At y 139 head and hair get 0.5 each, at y 114 hair and hairEnd get 0.5 each.
  const fall = (_x: number, y: number): [PeopleBone, number][] => {
    // Runs from 0 at y 150 to 1 at y 128, and is clamped so that no weight falls below 0 or passes
    // 1.
    const low = Math.min(1, Math.max(0, (150 - y) / 22));
    // Starts only at y 126, where low has already reached 1, so head and hairEnd never pull at the
    // same point.
    const far = Math.min(1, Math.max(0, (126 - y) / 24));
    return [
      ['head', 1 - low],
      ['hair', low * (1 - far)],
      ['hairEnd', low * far],
    ];
  };
  // Any sex other than 2 takes the second set. Its strand ends at y 130, where far is still 0, so
  // that centre line follows head and hair alone, while the longer one at y 104 hangs almost
  // wholly on hairEnd.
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

export function helmet({ main, trim, glow }: GearColors): GearPieces {
  const iron = steel(main);
  const edge = gold(trim);
  // The block sits low and in front of the ball's middle, so the opening is at the face and the
  // back stays closed.
  const shell = carved(ball([0, 163, -0.6], [11.2, 12, 12.2]), block([0, 154, 13], [6.6, 8.6, 9], 1));
  // The plume starts at the very point where the gold spike ends, [0, 180, -1], so move both
  // together. It hangs on the hair bone and swings with the wind, while the rest is fixed to the
  // head. Here glow only gives the plume its colour.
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
export function straw({ main, trim }: GearColors): GearPieces {
  // Rings 3.4 wide, counted from the axis, alternate between the two colours: radius 5 falls in
  // ring 1 and takes trim, radius 8 in ring 2 and stays main. The rim at 24.5 falls in ring 7, so
  // the hat ends in trim.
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
