/** How a four-legged beast stands, walks, bites and falls. */
import type { Vec } from '../../solid/vec';
import { type Creature, round, TAU } from '../Creature';
import type { Stand } from '../Rig';
import type { Frame } from './frame';

export function motionsOf({
  shape: { high, long },
  legs,
  rig,
}: Frame): Pick<Creature, 'stand' | 'walk' | 'attack' | 'hurt' | 'die'> {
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
  };
}
