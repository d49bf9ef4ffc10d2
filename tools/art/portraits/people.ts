/** Dressed people as large pictures, for portraits and the scenes of the login page. */
import { type Gear, gearPieces } from '../figures/gear';
import { dressed, type Dress } from '../figures/outfits';
import { BONE_NAMES, BONE_REST, poseOf, STAND, type Stance } from '../figures/people';
import { loft } from '../solid/loft';
import { type Drawn, type Picture, type View } from '../solid/scene';
import { render } from '../solid/render';
import { type Part, sculpt } from '../solid/sculpt';

/**
 * Builds the meshes of a dressed person once and renders them in any stance and view.
 * `personMeshes` joins dress and gear, and its result can be passed to `shootPerson` again and
 * again, as for animations.
 */
export interface Person {
  dress: Dress;
  gear?: Gear[];
}

/** Surfaces this much finer than in the game. */
const FINER = 0.5;

export function personMeshes({ dress, gear = [] }: Person): Drawn[] {
  const pieces = gear.map(gearPieces);
  // The dress must come first: the part at index 0 keeps its own cell, while later ones get half,
  // so the default of 1.5 becomes 0.75.
  const parts: Part[] = [...dressed({ ...dress, fine: true }), ...pieces.flatMap((p) => p.parts ?? [])];
  return [
    ...parts.map((part, i) => ({
      mesh: sculpt(i ? { ...part, cell: (part.cell ?? 1.5) * FINER } : part, BONE_NAMES),
    })),
    ...pieces.flatMap((p) => p.lofts ?? []).map((l) => ({ mesh: loft(l, BONE_NAMES) })),
  ];
}

/**
 * An entry in `stance` replaces the whole entry of STAND; entries left out stay as in standing.
 */
export const shootPerson = (drawn: Drawn[], stance: Partial<Stance>, view: View): Picture =>
  render({ drawn, rest: BONE_REST, pose: poseOf({ ...STAND, ...stance }) }, view);
