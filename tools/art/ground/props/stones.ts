/** Stones, bones and crystals. */
import { clouds, dice } from '../../paint/noise';
import type { Mesh, Stuff } from '../../solid/Mesh';
import { loft } from '../../solid/loft';
import type { Bit } from '../../solid/sculpt';
import { ball, block, carved, chain, limb } from '../../solid/shapes';
import { box, surface } from '../../solid/surface';
import { turn, type Vec } from '../../solid/vec';
import type { LookName } from '../textures';
import { ALL, bit, melt, bone, rocks, rounded, rough } from './build';

/**
 * The first lump has a fixed size, so each boulder keeps a solid core; the two beside it vary.
 * `seed + i` gives the lumps different roughness, and the green patches grow above 17, where the
 * noise passes 0.52.
 */
export function boulder(name: LookName, seed: number): Mesh[] {
  const roll = dice(seed * 19 + 4);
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
 * The pieces stack without gaps: base to 14, shaft from 14 to 174, cap from 174 to 186. Ribs 2
 * apart make the steep steps between shaft and bands.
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
 * The seed picks a tilt of -4, 0 or 4, so seed 1 stands upright. The foot reaches 2 below ground,
 * inside the mound. Dark strokes show on the front alone, where `y % 12` is above 4: from 28 to
 * 36, for instance.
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

export function bones(): Mesh[] {
  // Lays one bone flat on the ground. `x` and `z` are its middle and `l` is half its length, so 13
  // gives a shaft of 26, with a knob at both ends.
  const long = (x: number, z: number, a: number, l: number): Bit[] => {
    const [dx, dz] = [Math.cos(a) * l, Math.sin(a) * l];
    return [
      bit(limb([x - dx, 3, z - dz], [x + dx, 3, z + dz], 1.9), bone),
      bit(ball([x - dx, 3.4, z - dz], 3.2), bone),
      bit(ball([x + dx, 3.4, z + dz], 3.2), bone),
    ];
  };
  // The cell of 1.4 is finer than the default 2, which would be coarse for shafts less than 4
  // thick.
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

export function caveMouth(name: LookName): Mesh[] {
  const lumps: Bit[] = [];
  // A fixed seed: the mouth has one shape, and the look changes just its colour.
  const roll = dice(77);
  // Counts to 12 inclusive, so 13 lumps span the half circle with one on the ground at both ends
  // and the seventh on top.
  for (let i = 0; i <= 12; i++) {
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
      // A half disc behind the arch, 14 back. Its rim of 150 by 145 runs close to the middles of
      // the lumps, so they cover its edge.
      at: (u, v) => [Math.cos(u * Math.PI) * 150 * v, Math.sin(u * Math.PI) * 145 * v, -14],
      stuff: dark,
    }),
  ];
}

export function skull(name: LookName): Mesh[] {
  const hole: Stuff = { color: '#120c0a' };
  // The two side balls sit at 30 to the left and right and 58 up. The painter below uses the same
  // numbers to darken the hollows, so move both together.
  const head = carved(
    ball([0, 62, 0], [78, 62, 66]),
    ball([-30, 58, 62], [20, 20, 30]),
    ball([30, 58, 62], [20, 20, 30]),
    ball([0, 34, 66], [9, 14, 20]),
  );
  // Eight teeth from -35 to 35. Those at the ends stand further back, 39.5 against 48.5 in the
  // middle, to follow the curve of the jaw.
  const teeth = Array.from({ length: 8 }, (_, i) =>
    bit(block([-35 + i * 10, 9, 50 - Math.abs(i - 3.5) * 3], [4, 10, 5], 2), bone),
  );
  // Horns are added for the scorched look alone, and blend into the head because they are in the
  // same list.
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
  // The last pair serves the looks not named here.
  const [deep, bright] =
    name === 'scorched'
      ? ['#8c1f12', '#ff8a4a']
      : name === 'cave'
        ? ['#1c5a8c', '#8adcff']
        : ['#4a2a7a', '#c49aff'];
  const low: Stuff = { color: deep, gloss: 0.9, glow: 0.5 };
  const high: Stuff = { color: bright, gloss: 0.9, glow: 0.75 };
  const roll = dice(12);
  // Uses a boulder as the base, squashed to 0.6 in height and spread by 1.6. Positions lie flat as
  // x, y, z, so every third number from the second is a height.
  return [
    ...boulder(name, 5).map((m) => ({
      ...m,
      place: m.place.map((v, i) => (i % 3 === 1 ? v * 0.6 : v * 1.6)),
    })),
    ...Array.from({ length: 9 }, (_, i) => {
      // Steps of 2.4 radians, about 137 degrees, spread the crystals around without lining them
      // up.
      const a = i * 2.4;
      // The first crystal stands in the middle at full height, and its lean is zero because `x`
      // and `z` are.
      const r = i ? 16 + roll() * 26 : 0;
      const tall = i ? 60 + roll() * 80 : 210;
      const w = i ? 8 + roll() * 6 : 19;
      const [x, z] = [Math.cos(a) * r, Math.sin(a) * r * 0.6];
      const lean = [x * 0.7, z * 0.7] as const;
      // Place along the crystal's axis. The lean goes outwards, so a tip stands 1.7 times as far
      // from the middle as its foot.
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
