/** A flowering herb. */
import { dice } from '../paint/noise';
import type { Stuff } from '../solid/Mesh';
import { leaves } from '../solid/surface';
import type { Vec } from '../solid/vec';
import type { Creature, Look } from './Creature';
import { Rig } from './Rig';

/** A plant that waits to be picked. */
export function herb({ colors }: Look): Creature {
  // With a single bone the whole plant tilts as one piece.
  const rig = new Rig({ root: { at: [0, 0, 0] } });
  const roll = dice(6);
  const greens: Stuff[] = ['#2f5a24', '#4c7a2e', '#7a9c3a'].map((color) => ({ color, gloss: 0.3 }));
  const bloom: Stuff = { color: colors.main!, glow: 0.5 };
  const list = Array.from({ length: 46 }, (_, i) => {
    // A step of 2.4 radians is close to the golden angle, so leaves don't stack above one another.
    // As i rises to 45, the outward reach shrinks from 22 to 8.5 and the upward one grows from 8
    // to 30.5: low leaves spread, high ones stand.
    const a = i * 2.4;
    return {
      at: [Math.cos(a) * 4, 1 + i * 0.4, Math.sin(a) * 4] as Vec,
      way: [Math.cos(a) * (22 - i * 0.3), 8 + i * 0.5, Math.sin(a) * (22 - i * 0.3)] as Vec,
      width: 7,
      face: [Math.cos(a) * 0.3, 1, Math.sin(a) * 0.3] as Vec,
      stuff: greens[Math.floor(roll() * 3)]!,
    };
  });
  const flowers = [0, 1, 2, 3, 4].flatMap((k) => {
    // Five blooms circle the stem, as 1.26 is about a fifth of a turn, at heights 30, 37, 44, 30
    // and 37. Their petals share this point and fan out by the same step.
    const at: Vec = [Math.cos(k * 1.26) * 11, 30 + (k % 3) * 7, Math.sin(k * 1.26) * 9];
    return [0, 1, 2, 3, 4].map((p) => ({
      at,
      way: [Math.cos(p * 1.26) * 6, 2, Math.sin(p * 1.26) * 6] as Vec,
      width: 5,
      face: [0, 1, 0.4] as Vec,
      stuff: bloom,
    }));
  });
  const still = [rig.pose({})];
  // The last component runs -2, -0.5, 1, 2.5. The ends don't meet, which works because
  // drawCreature plays standing poses back and forth.
  const sway = [0, 1, 2, 3].map((i) => rig.pose({ turns: { root: [0, i, i * 1.5 - 2] } }));
  return {
    meshes: [leaves([...list, ...flowers])],
    face: { at: [0, 22, 0], bone: 0, reach: 26 },
    rest: rig.rest,
    stand: sway,
    walk: still,
    attack: still,
    hurt: [rig.pose({ turns: { root: [0, 0, 12] } })],
    die: [rig.pose({ turns: { root: [0, 0, 40] } }), rig.pose({ turns: { root: [0, 0, 78] } })],
    rates: { stand: 3 },
  };
}
