/** A tombstone. */
import type { Stuff } from '../solid/Mesh';
import { bit, sculpt } from '../solid/sculpt';
import { ball, block } from '../solid/shapes';
import { turn } from '../solid/vec';
import type { Creature, Look } from './Creature';
import { Rig } from './Rig';

/** A leaning stone on its mound, with a line of writing. */
export function tombstone({ colors }: Look): Creature {
  const rig = new Rig({ root: { at: [0, 0, 0] } });
  const stone: Stuff = { color: colors.main!, gloss: 0.15 };
  const writing: Stuff = { color: colors.deep! };
  // The front face of the block lies at z 0, so z > -1 keeps the writing off sides and back. The
  // remainder makes rows 7 high with gaps of 4: y 40 gives 7 and is written, y 35 gives 2 and is
  // bare.
  const carved = (x: number, y: number, z: number): Stuff | undefined =>
    z > -1 && Math.abs(x) < 5 && y > 26 && y < 62 && y % 11 > 4 ? writing : undefined;
  // One pose in one array serves all five motions, so a change to it would show in each.
  const still = [rig.pose({})];
  return {
    meshes: [
      sculpt(
        {
          bits: [
            bit('root', ball([0, 0, 12], [32, 9, 22]), { color: colors.back! }),
            bit('root', block([0, 38, -6], [17, 38, 6], 5, turn(0, 0, -4)), stone, carved),
          ],
          blend: 0.4,
          cell: 1.6,
        },
        rig.names,
      ),
    ],
    face: { at: [0, 40, 0], bone: 0, reach: 34 },
    rest: rig.rest,
    stand: still,
    walk: still,
    attack: still,
    hurt: still,
    die: still,
  };
}
