/** What monsters share that stand on the skeleton of people: the dead, trees, golems and lords. */
import { type Gear, gearPieces } from '../figures/gear';
import { Action, PEOPLE_MOTIONS } from '../figures/motions';
import { BONE_NAMES, BONE_REST, poseOf, type Stance } from '../figures/people';
import type { Mesh } from '../solid/Mesh';
import { type Loft, loft } from '../solid/loft';
import { bit, type Part, sculpt } from '../solid/sculpt';
import { ball, limb } from '../solid/shapes';
import type { Vec } from '../solid/vec';
import type { Creature } from './Creature';

/**
 * Lays the change over a copy of the stance before poseOf turns it into a pose, so a creature
 * names only the fields it wants different and keeps the motion of the rest.
 */
const tune = (change: (s: Stance) => Partial<Stance>) => (s: Stance) => poseOf({ ...s, ...change(s) });

/**
 * Parts and lofts find their bones by name through BONE_NAMES. The meshes in more go in as they
 * are, so their bone numbers must already follow that same order.
 */
export function upright(
  parts: Part[],
  lofts: Loft[] = [],
  change: (s: Stance) => Partial<Stance> = () => ({}),
  { more = [], reach = 19 }: { more?: Mesh[]; reach?: number } = {},
): Creature {
  // The change bends only standing and walking; attack, hurt and die take the stances of people
  // unaltered.
  const poses = (action: number) => PEOPLE_MOTIONS[action]!.stances.map(tune(change));
  return {
    meshes: [...parts.map((p) => sculpt(p, BONE_NAMES)), ...lofts.map((l) => loft(l, BONE_NAMES)), ...more],
    rest: BONE_REST,
    stand: poses(Action.stand),
    walk: poses(Action.walk),
    attack: PEOPLE_MOTIONS[Action.attack]!.stances.map(poseOf),
    hurt: [poseOf(PEOPLE_MOTIONS[Action.hurt]!.stances[0]!)],
    die: PEOPLE_MOTIONS[Action.die]!.stances.map(poseOf),
    hit: 3,
    face: { at: [0, 158, 4], bone: BONE_NAMES.indexOf('head'), reach },
  };
}

/**
 * A piece may bring parts, lofts or both; a list it lacks counts as empty.
 */
export const gearOf = (list: Gear[]): { parts: Part[]; lofts: Loft[] } => {
  const pieces = list.map(gearPieces);
  return { parts: pieces.flatMap((p) => p.parts ?? []), lofts: pieces.flatMap((p) => p.lofts ?? []) };
};

/**
 * The point at is the top of the hanger: the glowing ball has its middle 18 below it and the lower
 * cap ends 27 below.
 */
export const lantern = (at: Vec, bone: string, glow: string): Part => ({
  cell: 1.2,
  blend: 0.4,
  bits: [
    bit(bone, limb(at, [at[0], at[1] - 10, at[2]], 0.9), { color: '#2a2522', metal: 0.5 }),
    bit(bone, ball([at[0], at[1] - 18, at[2]], [7, 8, 7]), { color: glow, glow: 1.5 }),
    bit(bone, limb([at[0], at[1] - 9.5, at[2]], [at[0], at[1] - 11, at[2]], 5), {
      color: '#3a2e22',
      metal: 0.5,
    }),
    bit(bone, limb([at[0], at[1] - 25, at[2]], [at[0], at[1] - 27, at[2]], 5), {
      color: '#3a2e22',
      metal: 0.5,
    }),
  ],
});
