/** Four-legged beasts: wolves, boars, squirrels. */
import { noise } from '../paint/noise';
import type { Stuff } from '../solid/Mesh';
import { loft } from '../solid/loft';
import { bit, type Bit, sculpt } from '../solid/sculpt';
import { ball, chain, limb } from '../solid/shapes';
import type { Vec } from '../solid/vec';
import { type Creature, type Look, round, TAU } from './Creature';
import { Rig, type Stand } from './Rig';
import type { BeastShape } from './beastShapes';

export function beast(s: BeastShape, { colors }: Look): Creature {
  const fur: Stuff = { color: colors.main!, gloss: 0.12 };
  const back: Stuff = { color: colors.back! };
  const light: Stuff = { color: colors.belly! };
  const dark: Stuff = { color: '#16100e', gloss: 0.5 };
  const eye: Stuff = { color: colors.eye ?? '#ffb02e', glow: 0.9 };
  const tusk: Stuff = { color: '#d8cdb0', gloss: 0.5 };
  const { high, long, wide } = s;
  const legs = (['FL', 'FR', 'BL', 'BR'] as const).map((name) => {
    const x = (name[1] === 'L' ? 1 : -1) * wide;
    const front = name[0] === 'F';
    const z = front ? long : -long;
    const knee: Vec = front ? [x, high * 0.46, z - 3] : [x, high * 0.5, z - 8];
    return { name, x, z, front, knee, foot: [x, 4, front ? z + 1 : z - 3] as Vec };
  });
  const rig = new Rig(
    {
      rump: { at: [0, high, -long] },
      chest: { at: [0, high, 0], parent: 'rump' },
      neck: { at: [0, high + 4, long], parent: 'chest' },
      head: { at: s.neck, parent: 'neck' },
      jaw: { at: [0, s.head[1] - s.skull * 0.3, s.head[2]], parent: 'head' },
      tail: { at: s.tail[0]!, parent: 'rump' },
      tailEnd: { at: s.tail[1]!, parent: 'tail' },
      ...Object.fromEntries(
        legs.flatMap(({ name, x, z, front, knee, foot }) => [
          [`up${name}`, { at: [x, high - 4, z] as Vec, parent: front ? 'chest' : 'rump' }],
          [`low${name}`, { at: knee, parent: `up${name}` }],
          [`foot${name}`, { at: foot, parent: `low${name}` }],
        ]),
      ),
    },
    legs.map(({ name, front }) => ({
      upper: `up${name}`,
      lower: `low${name}`,
      foot: `foot${name}`,
      pole: front ? [0, 0, 1] : [0, 0.2, 1],
    })),
  );

  const coat: Bit['paint'] = (x, y, z) => {
    const low = y < high - s.chest[1] * 0.5;
    if (!s.stripes) return y > high + s.chest[1] * 0.45 ? back : low ? light : undefined;
    const wave = Math.sin(z * 0.45 + Math.abs(x) * 0.18 + noise(x / 9 + 50, z / 9 + 50) * 3);
    return wave > 0.45 ? back : low ? light : undefined;
  };
  const [, hy, hz] = s.head;
  const r = s.skull;
  const nose: Vec = [0, hy - r * 0.42, hz + r * 0.5 + s.snout];
  const bits: Bit[] = [
    bit('chest', ball([0, high + 2, long * 0.75], s.chest), fur, coat),
    bit('chest', ball([0, high, 0], s.belly), fur, coat),
    bit('rump', ball([0, high + 1, -long * 0.9], s.rump), fur, coat),
    bit('neck', limb([0, high + 4, long], s.neck, s.chest[0] * 0.82, r * 0.95), fur, coat),
    bit(
      'head',
      ball(s.head, [r, r * 0.95, r * 1.1]),
      fur,
      s.stripes ? coat : (_x, y) => (y > hy + r * 0.3 ? back : undefined),
    ),
    bit('head', limb([0, hy - r * 0.25, hz + r * 0.4], nose, r * 0.62, r * 0.42), fur),
    bit('head', ball([0, nose[1] + r * 0.16, nose[2] + r * 0.25], r * 0.26), dark),
    bit(
      'jaw',
      limb([0, hy - r * 0.75, hz + r * 0.2], [0, nose[1] - r * 0.45, nose[2] - r * 0.4], r * 0.42, r * 0.26),
      light,
    ),
    bit(
      'tail',
      limb(s.tail[0]!, s.tail[1]!, s.tailThick[0]),
      s.stripes ? fur : back,
      s.stripes ? coat : undefined,
    ),
    bit('tailEnd', chain(s.tail.slice(1), s.tailThick[0], s.tailThick[1]), back, (_x, y, z) =>
      Math.hypot(y - s.tail.at(-1)![1], z - s.tail.at(-1)![2]) < 9 ? light : undefined,
    ),
    ...legs.flatMap(({ name, x, z, front, knee, foot }) => [
      bit(`up${name}`, limb([x, high - 2, z], knee, s.leg * (front ? 1.55 : 1.9), s.leg), fur),
      bit(`low${name}`, limb(knee, foot, s.leg, s.leg * 0.72), fur),
      bit(
        `foot${name}`,
        ball([foot[0], 3, foot[2] + 2.4], [s.leg * 0.95, 3.4, s.leg * 1.4]),
        s.tusks ? dark : light,
      ),
    ]),
  ];
  const sharp: Bit[] = [1, -1].flatMap((x) => [
    bit('head', ball([x * r * 0.62, hy + r * 0.16, hz + r * 0.72], r * 0.2), eye),
    ...(s.ears
      ? [
          bit(
            'head',
            limb(
              [x * r * 0.55, hy + r * 0.6, hz - r * 0.2],
              [x * r * 0.95, hy + r * 0.5 + s.ears, hz - r * 0.5],
              r * 0.3,
              0.8,
            ),
            back,
          ),
        ]
      : []),
    ...(s.tusks
      ? [
          bit(
            'head',
            chain(
              [
                [x * r * 0.4, nose[1] - 2, nose[2] - 4],
                [x * r * 0.95, nose[1] + 1, nose[2] + 2],
                [x * r * 1.05, nose[1] + s.tusks, nose[2] + 3],
              ],
              2.3,
              0.5,
            ),
            tusk,
          ),
        ]
      : []),
  ]);
  const meshes = [
    sculpt({ bits, blend: high * 0.07, cell: high < 30 ? 1.2 : 1.7 }, rig.names),
    sculpt({ bits: sharp, blend: 0.4, cell: high < 30 ? 0.9 : 1.2 }, rig.names),
  ];
  if (s.mane)
    for (let i = 0; i < 15; i++) {
      const t = i / 14;
      const neck = t > 0.62;
      const z = neck ? long + (t - 0.62) * 2.6 * (s.neck[2] - long) : -long * 0.6 + t * 2.4 * long;
      const y = neck
        ? high + s.chest[1] * 0.8 + (t - 0.62) * 2.6 * (s.neck[1] - high - 2)
        : high + s.chest[1] * 0.86;
      const x = (i % 3) - 1;
      meshes.push(
        loft(
          {
            bone: neck ? 'neck' : 'chest',
            sides: 4,
            ribs: [
              { at: [x * 3, y - 4, z], width: 3.4, depth: 4, stuff: back },
              { at: [x * 4.5, y + 8 + (i % 2) * 3, z - 9], width: 0.3, depth: 0.3, stuff: fur },
            ],
          },
          rig.names,
        ),
      );
    }
  if (s.armour) {
    const iron: Stuff = { color: '#3d3f46', gloss: 0.7, metal: 0.8 };
    const gold: Stuff = { color: '#a8853e', gloss: 0.6, metal: 0.7 };
    const plates: Bit[] = [-0.75, 0, 0.8].map((k) =>
      bit(
        'chest',
        ball([0, high + 9, long * k], [s.chest[0] * 1.06, s.chest[1] * 0.98, 12]),
        iron,
        (x, y, z) => (Math.abs(z - long * k) > 8.5 || y < high + 2 ? gold : undefined),
      ),
    );
    plates.push(
      bit('head', ball([0, hy + 5, hz], [r * 0.95, r * 0.8, r * 1.05]), iron, (x) =>
        Math.abs(x) < 2 ? gold : undefined,
      ),
    );
    for (const k of [-0.75, 0, 0.8])
      for (const x of [-1, 0, 1])
        plates.push(
          bit(
            'chest',
            limb(
              [x * 13, high + 26 - Math.abs(x) * 5, long * k],
              [x * 20, high + 46 - Math.abs(x) * 9, long * k - 3],
              3.4,
              0.6,
            ),
            gold,
          ),
        );
    meshes.push(sculpt({ bits: plates, blend: 0.6, cell: 1.6 }, rig.names));
  }

  if (s.saddle) {
    const cloth: Stuff = { color: colors.saddle ?? '#6a1c16' };
    const trim: Stuff = { color: '#b98a3e', gloss: 0.5, metal: 0.5 };
    const leather: Stuff = { color: '#2c1a10', gloss: 0.4 };
    const [w, h] = s.belly;
    const seat: Bit[] = [
      bit('chest', ball([0, high + 2, -2], [w * 1.13, h * 1.1, 20]), cloth, (_x, y, z) => {
        if (y < high - 11) return trim;
        return Math.abs(z + 2) > 15.5 ? trim : undefined;
      }),
      bit('chest', ball([0, high + h + 1, -3], [9, 4.5, 13]), leather),
      bit('chest', ball([0, high + h + 5, 10], [4, 5, 3]), trim),
      bit('chest', ball([0, high + h + 4, -16], [8, 5, 3]), leather),
    ];
    meshes.push(sculpt({ bits: seat, blend: 1, cell: 1.6 }, rig.names));
  }
  if (s.antlers) {
    const glow: Stuff = { color: colors.eye ?? '#ffb02e', glow: 0.8 };
    const horns = [1, -1].flatMap((x): Bit[] => [
      bit(
        'head',
        chain(
          [
            [x * 4, hy + 9, hz - 4],
            [x * 9, hy + 22, hz - 12],
            [x * 12, hy + 36, hz - 10],
          ],
          2.4,
          0.8,
        ),
        glow,
      ),
      bit('head', limb([x * 9, hy + 22, hz - 12], [x * 17, hy + 29, hz - 18], 1.6, 0.5), glow),
    ]);
    meshes.push(sculpt({ bits: horns, blend: 0.5, cell: 1.3 }, rig.names));
  }

  const foot = (name: string): Vec => legs.find((l) => l.name === name)!.foot;
  const stepping = (
    t: number,
    stride: number,
    lift: number,
    phases: Record<string, number>,
  ): Record<string, Vec> =>
    Object.fromEntries(
      Object.entries(phases).map(([name, phase]) => {
        const u = (t + phase) % 1;
        const f = foot(name);
        const ground = u < 0.5;
        const k = ground ? 1 - u * 4 : -1 + (u - 0.5) * 4;
        return [
          `foot${name}`,
          [f[0], f[1] + (ground ? 0 : Math.sin((u - 0.5) * TAU) * lift), f[2] + k * stride] as Vec,
        ];
      }),
    );
  const pose = (stand: Stand) => rig.pose(stand);
  const sway = high * 0.02;
  const down: Stand = {
    move: [0, -high * 0.55, 0],
    fall: [0, 0, 78],
    turns: { neck: [0, 20, 0], head: [0, 14, 0], jaw: [0, 22, 0], tail: [0, -30, 0] },
    feet: Object.fromEntries(
      legs.map(({ name, foot: f, front }) => [
        `foot${name}`,
        [f[0] * 2, f[1] + 6, f[2] + (front ? 16 : -10)] as Vec,
      ]),
    ),
  };
  return {
    meshes,
    rest: rig.rest,
    stand: [0, 1, 2, 3].map((i) => {
      const b = (1 - Math.cos((i / 3) * Math.PI)) / 2;
      return pose({
        move: [0, -b * sway, 0],
        turns: { neck: [0, b * 7, 0], head: [0, -b * 4, 0], tail: [b * 16 - 8, 0, 0] },
      });
    }),
    walk: round(6, (t) =>
      pose({
        move: [0, Math.abs(Math.sin(t * TAU)) * high * 0.045, 0],
        turns: {
          neck: [0, Math.sin(t * TAU * 2) * 6, 0],
          tail: [Math.sin(t * TAU) * 18, -10, 0],
          chest: [0, 0, Math.sin(t * TAU) * 3],
        },
        feet: stepping(t, high * 0.32, high * 0.2, { FL: 0, BR: 0.08, FR: 0.5, BL: 0.58 }),
      }),
    ),
    attack: (<Stand[]>[
      {
        move: [0, -high * 0.14, -high * 0.14],
        turns: { neck: [0, 18, 0], head: [0, -6, 0], jaw: [0, 8, 0] },
      },
      {
        move: [0, -high * 0.2, -high * 0.22],
        turns: { rump: [0, 4, 0], neck: [0, 24, 0], head: [0, -14, 0], jaw: [0, 18, 0] },
      },
      {
        move: [0, high * 0.24, high * 0.3],
        turns: { rump: [0, -20, 0], neck: [0, -14, 0], head: [0, 4, 0], jaw: [0, 38, 0] },
        feet: {
          footFL: [foot('FL')[0], high * 0.6, long + high * 0.5],
          footFR: [foot('FR')[0], high * 0.5, long + high * 0.45],
        },
      },
      {
        move: [0, high * 0.04, high * 0.46],
        turns: { rump: [0, 4, 0], neck: [8, 16, 0], head: [0, -4, 0], jaw: [0, 6, 0] },
        feet: {
          footFL: [foot('FL')[0], 4, long + high * 0.6],
          footFR: [foot('FR')[0], 4, long + high * 0.4],
        },
      },
      { move: [0, -high * 0.04, high * 0.2], turns: { neck: [-8, 8, 0] } },
    ]).map(pose),
    hurt: [
      pose({
        move: [0, -high * 0.1, -high * 0.16],
        turns: { rump: [6, -6, 0], neck: [22, -18, 10], head: [10, -10, 0], jaw: [0, 26, 0] },
      }),
    ],
    die: [
      pose({ move: [0, -high * 0.1, -high * 0.1], turns: { neck: [20, -16, 0], jaw: [0, 26, 0] } }),
      pose({ move: [0, -high * 0.28, 0], fall: [0, 0, 24], turns: { neck: [0, 20, 0], jaw: [0, 20, 0] } }),
      pose({ ...down, fall: [0, 0, 62] }),
      pose(down),
    ],
    hit: 3,
    face: { at: [0, hy, hz + s.snout * 0.4], bone: rig.names.indexOf('head'), reach: r * 2.3 },
  };
}
