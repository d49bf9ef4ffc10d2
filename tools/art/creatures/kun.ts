/** A whale of the clouds: it rows through the air and bears a load on its back. */
import type { Stuff } from '../solid/Mesh';
import { bit, sculpt } from '../solid/sculpt';
import { ball, limb } from '../solid/shapes';
import { turn, type Vec } from '../solid/vec';
import { type Creature, type Look, round, TAU } from './Creature';
import { Rig, type Stand } from './Rig';
import { SIDES, S } from './bits';

/**
 * Builds a flying whale with a covered load on its back, along with the poses that move it.
 * Sculpted bits are tied by name to the bones of one rig, and the poses turn those same bones.
 * Standing and walking share one swimming cycle and differ in how far it reaches, while attack,
 * hurt and death are set by hand and reuse the fin stroke.
 */
export function kun({ colors }: Look): Creature {
  const hide: Stuff = { color: colors.main!, gloss: 0.35 };
  const belly: Stuff = { color: colors.belly! };
  const cover: Stuff = { color: colors.cover! };
  const trim: Stuff = { color: colors.trim! };
  const light: Stuff = { color: colors.glow!, glow: 1.3 };
  // Tail and fluke form a chain from the body, so a bend in the tail also carries the fluke. The
  // left fin lies on +x.
  const rig = new Rig({
    body: { at: [0, 84, 0] },
    tail: { at: [0, 86, -38], parent: 'body' },
    fluke: { at: [0, 88, -88], parent: 'tail' },
    finL: { at: [24, 76, 14], parent: 'body' },
    finR: { at: [-24, 76, 14], parent: 'body' },
  });
  // The belly reaches down to 55 and the hide only to 60, so the pale colour shows underneath.
  const bits = [
    bit('body', ball([0, 86, 6], [31, 26, 54]), hide),
    bit('body', ball([0, 84, 46], [26, 22, 30]), hide),
    bit('body', ball([0, 73, 22], [27, 18, 50]), belly),
    bit('tail', limb([0, 87, -34], [0, 89, -90], 20, 6), hide),
    ...SIDES.flatMap((x) => [
      bit('fluke', ball([x * 19, 90, -104], [23, 3.2, 11], turn(x * 28)), hide),
      bit(`fin${S(x)}`, ball([x * 52, 73, 4], [36, 3.4, 14], turn(x * 18)), hide),
    ]),
  ];
  const details = SIDES.flatMap((x) => [
    bit('body', ball([x * 23, 88, 56], 3.4), light),
    ...[34, 16, -2, -20].map((z, i) => bit('body', ball([x * (29.5 - i * 0.6), 88, z], [2, 2.6, 4]), light)),
  ]);
  // The bundles start below the top of the back and so rest in it. They are sculpted apart from
  // the hide, whose blend of 5 would melt them into the body.
  const load = [
    bit('body', ball([0, 114, 14], [19, 13, 15]), cover),
    bit('body', ball([2, 113, -10], [18, 12, 14]), cover),
    ...[14, -10].map((z) => bit('body', ball([0, 113, z], [20, 14, 2.4]), trim)),
  ];
  // The fins mirror each other, so they need opposite signs to beat together: 30 gives finL -30
  // and finR 30.
  const row = (a: number): Record<string, Vec> => ({ finL: [0, 0, -a], finR: [0, 0, a] });
  const pose = (stand: Stand) => rig.pose(stand);
  // The swing travels backward: the tail lags the body by 1 radian and the fluke by 1.8. A reach
  // of 12 swings the tail by 6 and the fluke by 12. Everything repeats after t = 1, so the cycle
  // closes.
  const fly = (reach: number) =>
    round(6, (t) =>
      pose({
        move: [0, Math.sin(t * TAU) * 4, 0],
        turns: {
          body: [0, Math.cos(t * TAU) * 3, 0],
          tail: [0, Math.cos(t * TAU - 1) * reach * 0.5, 0],
          fluke: [0, Math.cos(t * TAU - 1.8) * reach, 0],
          ...row(Math.cos(t * TAU) * reach),
        },
      }),
    );
  // In death the body rolls through 30 and 60 to 86 while it sinks to -56 and the fins go slack.
  return {
    meshes: [
      sculpt({ bits, blend: 5, cell: 2 }, rig.names),
      sculpt({ bits: load, blend: 1, cell: 1.6 }, rig.names),
      sculpt({ bits: details, blend: 0.2, cell: 1 }, rig.names),
    ],
    face: { at: [0, 84, 44], bone: rig.names.indexOf('body'), reach: 44 },
    rest: rig.rest,
    stand: fly(12),
    walk: fly(22),
    attack: [pose({ turns: row(30) }), pose({ turns: row(-20) })],
    hurt: [pose({ move: [0, 4, -8], turns: { body: [8, -12, 10], ...row(30) } })],
    die: [
      pose({ move: [0, -14, 0], turns: { body: [0, 10, 30], ...row(30) } }),
      pose({ move: [0, -40, 0], turns: { body: [0, 8, 60], ...row(10) } }),
      pose({ move: [0, -56, 0], turns: { body: [0, 0, 86], ...row(0) } }),
    ],
    rates: { stand: 5, walk: 7 },
  };
}
