/** A locked chest. */
import type { Stuff } from '../solid/Mesh';
import { bit, sculpt } from '../solid/sculpt';
import { ball, block } from '../solid/shapes';
import type { Creature, Look } from './Creature';
import { Rig } from './Rig';

/** Where the boards meet the lid, and its hinge behind them. */
const [RIM, BACK] = [26, -18];

/** It waits to be opened: then the lid goes up. */
export function chest({ colors }: Look): Creature {
  // The lid's bone sits on the hinge line, so turning it swings the lid about the rear edge rather
  // than its middle.
  const rig = new Rig({ root: { at: [0, 0, 0] }, lid: { at: [0, RIM, BACK], parent: 'root' } });
  const wood: Stuff = { color: colors.main!, gloss: 0.2 };
  const gap: Stuff = { color: colors.deep! };
  const metal: Stuff = { color: colors.trim!, gloss: 0.7, metal: 0.6 };
  // Paints a gap 1.4 high at every ninth unit, for example from 9 to 10.4 and from 18 to 19.4.
  const boards = (_x: number, y: number): Stuff | undefined => (y % 9 < 1.4 ? gap : undefined);
  const bands = [-24, 0, 24];
  const bits = [
    bit('root', block([0, RIM / 2, 0], [34, RIM / 2, 20], 2), wood, boards),
    ...bands.map((x) => bit('root', block([x, RIM / 2, 0], [3, RIM / 2 + 0.5, 21.5], 1), metal)),
    bit('lid', block([0, RIM + 7, 0], [35, 9, 21], 8), wood, boards),
    ...bands.map((x) => bit('lid', block([x, RIM + 7, 0], [3, 10.5, 22.5], 8), metal)),
    bit('root', block([0, RIM - 2, 22], [6, 7, 2.5], 1.5), metal),
    bit('root', ball([0, RIM - 3, 24.5], 2), gap),
  ];
  // Stand, walk and attack share this one array, so a change made to it in place would show in all
  // three.
  const still = [rig.pose({})];
  // The angle is negated so that callers give a positive opening: a hit lifts the lid by 12, and
  // dying opens it in steps of 30, 70 and 95.
  const open = (angle: number) => rig.pose({ turns: { lid: [0, -angle, 0] } });
  return {
    meshes: [sculpt({ bits, blend: 0.3, cell: 1.6 }, rig.names)],
    face: { at: [0, 20, 0], bone: 0, reach: 34 },
    rest: rig.rest,
    stand: still,
    walk: still,
    attack: still,
    hurt: [open(12)],
    die: [open(30), open(70), open(95)],
  };
}
